/*
 * Lists the takeout stores and opens the ordering page of the one pressed. The rows come from the
 * app's state by way of `takeoutStores`, while the stores query only tells `FetchedList` how the
 * fetching goes. A press runs the function from `useOpenStore`, which builds the headers for that
 * store and picks a route from the host's and the route's settings. Orders handed over by another
 * page take a different path, through the focus effect in `useTakeoutOrder`.
 */
import { type NavigationProp, type RouteProp, useIsFocused, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

import { ProfileEvents } from '#/action/profileEvents';
import { getAndMapLastOrderToTakeSchedules } from '#/action/shopping/shippingActions';
import { CheckLoginWrapper, type GatedScreenProps } from '#/app/gate/CheckLoginWrapper';
import { type MainNavigation } from '#/app/gate/shell';
import { useStoresQuery } from '#/app/gate/useStoresQuery';
import { useConnectionCheck } from '#/core/connectionCheck';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import type { StoreRecord } from '#/database/records/store';
import { R } from '#/resource/registry';
import { useMemberQuery } from '#/store/queries';
import { firstAccount, firstAccountId } from '#/store/selectors/membership';
import { FetchedList } from '#/uikit/lists/FetchedList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { RequiredApiLoadingView } from '#/uikit/page/RequiredApiLoadingView';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { clearHandOver } from '../shop/handOver';
import { defaultHeaders } from '../shop/shopArguments';
import { TakeoutStoreRow } from './TakeoutStoreRow';
import { takeoutStores } from './takeoutStores';
import { useTakeoutOrder } from './useTakeoutOrder';

export interface TakeoutHost {
  /**
   * Opens the ordering page when it goes above the tabs. The other cases use the list's own
   * navigation.
   */
  rootNavigation: MainNavigation;
  /** The ordering page opens in the tab, not above it. */
  showTabBar?: boolean;
}

/**
 * Defined outside the component, so the list gets the same function on each draw.
 */
const keyOf = ({ id }: StoreRecord) => id;

/**
 * Moves the stores of the member's last orders to the top, each time the list comes to the front. It is a component of
 * its own because `useIsFocused` would redraw the whole list with each change of tabs.
 */
function LastOrders({ shoppingType }: { shoppingType: string }) {
  const dispatch = useAppDispatch();
  const accountId = useAppSelector(firstAccountId);
  const retailerId = useAppSelector((state) => firstAccount(state)?.retailer.id) ?? '';
  // Each shopping type has its own entry under this key. Without an account id nothing is fetched,
  // and without focus the component does not follow the query.
  useMemberQuery({
    queryKey: ['lastOrders', accountId, retailerId, shoppingType],
    queryFn: async () => {
      const schedule = {
        retailerId,
        shoppingTypeIntegrationKey: shoppingType,
        fulfillmentType: 'TAKE_OUT' as const,
        retrieveLastOrderDatePerStoreOfAccountId: accountId,
      };
      // The query keeps nothing of the action's outcome. It returns null because React Query
      // treats undefined as a failure.
      await dispatch(getAndMapLastOrderToTakeSchedules(schedule));
      return null;
    },
    enabled: Boolean(accountId),
    subscribed: useIsFocused(),
  });
  return null;
}

/** Opens a store's ordering page, in the tab or above it as the host wants. */
function useOpenStore(shoppingType: string, { rootNavigation, showTabBar }: TakeoutHost) {
  const navigation = useNavigation<NavigationProp<Routes>>();
  const parameters = useRoute<RouteProp<Routes, 'StoresView'>>().params;
  // The state is read at the moment of the press instead of being selected. A change of state
  // therefore neither redraws through this hook nor replaces the function it returns, on which
  // `renderRow` depends.
  const { getState } = useAppStore();
  const isConnected = useConnectionCheck();
  return useCallback(
    (store: StoreRecord) => {
      if (!isConnected()) return;
      const { shippingTypeTag } = R.Constants;
      const cookies = defaultHeaders(getState(), { storeId: store.id, mode: shoppingType, shippingTypeTag });
      // The online shop's tab still shows the earlier order. This makes it load again.
      const tabs = navigation.getParent()?.getState();
      // A route has a nested `state` only after its own navigator has been drawn, so a shop tab
      // that was never visited causes no reset.
      if (tabs?.routes.some(({ name, state }) => name === 'ONLINE_SHOP' && state)) ProfileEvents.notify('RESET');
      // Otherwise an earlier hand-over could be taken up by `useTakeoutOrder` when this list is
      // seen again, although the member has since picked a store here.
      clearHandOver(navigation);
      const canHideTopView = parameters?.hideTopViewInTakeout;
      // The order of these cases matters. With both `navigateToOnlineShopping` and `showTabBar`
      // set, the first wins, and `canHideTopView` is then true whatever `hideTopViewInTakeout`
      // says. Only the page above the tabs gets the store's name as its title.
      if (parameters?.navigateToOnlineShopping) {
        navigation.navigate('OnlineShoppingScreen', { cookies, canHideTopView: true });
      } else if (showTabBar || parameters?.showTabBar) {
        navigation.navigate('TakeOut', { cookies, canHideTopView });
      } else rootNavigation.navigate('TakeOut', { title: store.namePublic, cookies, canHideTopView });
    },
    [getState, isConnected, navigation, parameters, rootNavigation, shoppingType, showTabBar],
  );
}

function TakeoutStoreList({ isGated, screenProps }: GatedScreenProps & { screenProps: TakeoutHost }) {
  // One value serves the choice of rows, the last orders and the mode in the headers, so the three
  // agree. It is `TAKE_OUT` when the route has no parameters or no mode among them.
  const { shoppingMode: shoppingType = 'TAKE_OUT' } = useRoute<RouteProp<Routes, 'StoresView'>>().params ?? {};
  const all = useAppSelector(({ store }) => store.stores);
  const shopping = useAppSelector((state) => state.shopping);
  const stores = useMemo(() => takeoutStores(all, shopping, shoppingType), [all, shopping, shoppingType]);
  const query = useStoresQuery(useAppSelector(firstAccountId), { enabled: !isGated });
  const open = useOpenStore(shoppingType, screenProps);
  // Changes only when `open` does, so a redraw of this component alone gives the list no new row
  // function.
  const renderRow = useCallback(
    (store: StoreRecord, index: number) => <TakeoutStoreRow store={store} index={index} onPress={open} />,
    [open],
  );
  // Called for its focus effect as well as its `view`: the effect starts handed-over orders while
  // this screen is in front. Presses on rows go to `open` and never reach its `order`.
  const { view } = useTakeoutOrder();
  // Stands after the hooks so that their order stays the same when the gate opens. `LastOrders` is
  // not mounted until then, so it fetches nothing while gated.
  if (isGated) return null;
  const { ic_take_out, ic_take_out_origin } = R.IconName;
  return (
    <View style={[styles.page, { backgroundColor: R.Colors.background }]}>
      <FetchedList
        query={query}
        rows={stores}
        keyOf={keyOf}
        renderRow={renderRow}
        header={stores.length > 0 ? <Header /> : undefined}
        empty={
          <EmptyView
            icon={Icon.hasIcon(ic_take_out_origin) ? ic_take_out_origin : ic_take_out}
            text={R.I18n.t('stores_empty')}
          />
        }
      />
      <LastOrders shoppingType={shoppingType} />
      <RequiredApiLoadingView />
      {view}
    </View>
  );
}

/**
 * Drawn only above at least one row, so the question does not appear over the empty view.
 */
const Header = () => (
  <View style={styles.header}>
    <AppText
      role="heading"
      aria-level={2}
      style={[styles.title, { color: R.Colors.light_black, fontFamily: R.Fonts.bold }]}
      text={R.I18n.t('which_store')}
    />
  </View>
);

/** The list of stores that offer takeout. */
export const TakeOutStoresView = CheckLoginWrapper(TakeoutStoreList, {
  message: 'requireLoginTakeoutText',
  icon: 'ic_take_out',
  admitsShopGuests: true,
});

/**
 * The header has a minimum height, not a fixed one, so it can grow with larger text.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  header: { justifyContent: 'center', minHeight: 82, paddingHorizontal: 16 },
  title: { fontSize: 18 },
});
