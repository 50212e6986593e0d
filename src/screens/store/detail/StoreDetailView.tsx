/*
 * Shows the store given by the route, or the first of the list, and joins its page with the popups
 * for favourites and map apps. The store is looked up in Redux by id, so a refreshed list also
 * updates an open page. useFavorite and useMapApp hold the state between them: a press in
 * StorePage goes to the hook, and the popup follows the hook's state.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback, useState } from 'react';

import { fetchStoreListAction } from '#/action/stores/storeList';
import { type MainNavigation } from '#/app/gate/shell';
import { useStoresQuery } from '#/app/gate/useStoresQuery';
import type { PlatformStore } from '#/core/api/types/store';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { useTransitionEnd } from '#/core/navigation/useTransitionEnd';
import { R } from '#/resource/registry';
import { accountOfRetailer, currentOrFirstAccountId } from '#/store/selectors/membership';
import type { StoreAccess } from '#/store/thunk';
import { Page } from '#/uikit/page/Page';
import { usePullDown } from '#/uikit/refresh/usePullDown';
import { EmptyStores } from '#/uikit/stores/EmptyStores';

import { FavoritePopup } from './FavoritePopup';
import { MapAppSelector } from './MapAppSelector';
import { StorePage } from './StorePage';
import { useFavorite } from './useFavorite';
import { useMapApp } from './useMapApp';

interface StoreDetailProps {
  screenProps?: {
    /** Navigation of the main stack. Absent if this page itself stands in the main stack. */
    rootNavigation?: MainNavigation;
    /** Set where the page replaces the store list: it can then be pulled down to refresh the store. */
    supportPullToRefresh?: boolean;
  };
}

/** The newest data of `item`, or `item` itself if the store has left the list. Without `item`, the first store. */
const shownStore = (stores: readonly PlatformStore[], item: PlatformStore | undefined): PlatformStore | undefined =>
  item ? (stores.find(({ id }) => id === item.id) ?? item) : stores[0];

/** The page of one store. */
export function StoreDetailView({ screenProps = {} }: StoreDetailProps) {
  const navigation = useNavigation<MainNavigation>();
  // The route may have no params. Then `item` is undefined and the first store is shown.
  const { item, showTopView, favoriteStore } = useRoute<RouteProp<Routes, 'Detail'>>().params ?? {};
  const store = useAppSelector((state) => shownStore(state.store.stores, item));
  useStoresQuery(useAppSelector(currentOrFirstAccountId), { isKnown: true });
  // Holds the map back until the page transition has ended, and is not reset while the page stays
  // mounted.
  const [isSettled, setSettled] = useState(false);
  useTransitionEnd(() => setSettled(true));
  const favorite = useFavorite(store);
  const map = useMapApp(store);
  // Taken out of the store so that the refresh callback changes with the retailer only, not each
  // time newer data replaces the store object.
  const retailerId = store?.retailerId;
  // The account is looked up when the refresh runs, so it comes from the accounts of that moment.
  // If none belongs to the retailer, the action gets undefined as its id.
  const pullDown = usePullDown(
    useCallback(
      ({ dispatch, getState }: StoreAccess) =>
        dispatch(fetchStoreListAction(true, accountOfRetailer(getState().user.accounts, retailerId)?.id)),
      [retailerId],
    ),
  );

  // Has to stay below the hooks: returning above them would change the number of hooks once a
  // store arrives.
  if (!store) return <EmptyStores />;
  // Without a main stack from outside, the page's own navigation serves as both.
  const { supportPullToRefresh, rootNavigation = navigation } = screenProps;
  const title = R.Layout.useDefaultTitleForCustomStoreDetail
    ? R.I18n.t('store_detail')
    : (store.namePublic ?? store.name);
  // Pulling down needs both the support flag and a page without `item`. The favourite controls
  // exist only with `favoriteStore`, and they count as busy for as long as a favourite popup is
  // open.
  return (
    <Page title={(showTopView && title) || undefined} backgroundColor={R.Colors.storeBackground}>
      <StorePage
        store={store}
        rootNavigation={rootNavigation}
        navigation={navigation}
        showsMap={isSettled}
        onMapPress={map.openMap}
        refresh={supportPullToRefresh && !item ? pullDown : undefined}
        favorite={
          favoriteStore
            ? {
                isKept: favorite.isFavorite,
                isBusy: favorite.popup !== undefined,
                onAdd: favorite.add,
                onRemove: favorite.askToRemove,
              }
            : undefined
        }
      />
      <FavoritePopup kind={favorite.popup} onRemove={() => void favorite.remove()} onClose={favorite.closePopup} />
      <MapAppSelector visible={map.isChoosing} onSelect={map.choose} onCancel={map.cancel} />
    </Page>
  );
}
