/*
 * Shows the regions with their areas and opens the stores of the area that the member presses. The
 * areas come from a query and the stores from the Redux store; `areaSections` joins them and
 * decides which rows can be pressed. For orders, a press passes on the stores already found for
 * that row. Otherwise it fetches the stores of the area first, and a row lock keeps the other rows
 * from being pressed meanwhile.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback, useMemo } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { getStoresByArea } from '#/action/stores/storeActions';
import { getAllAreas } from '#/action/stores/storeList';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import type { AreaRecord } from '#/database/records/store';
import { R } from '#/resource/registry';
import { useAppQuery } from '#/store/queries';
import { logFailure } from '#/store/thunk';
import { PressArea } from '#/uikit/buttons/PressArea';
import { FetchedList } from '#/uikit/lists/FetchedList';
import { Page } from '#/uikit/page/Page';
import { EmptyStores } from '#/uikit/stores/EmptyStores';
import { useRowLock } from '#/uikit/stores/useRowLock';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { accountIdOfStore } from '../storeAccount';
import { type AreaRow, type AreaSection, areaSections } from './areaSections';
import type { AreaSearchProps } from './SearchAreaScreen';

/**
 * One shared array, because a new `[]` in each render would count as a changed dependency and
 * rebuild the sections while there is no data.
 */
const none: AreaRecord[] = [];
const idOf = ({ id }: AreaRow) => id;
const Header = ({ name }: AreaSection) => (
  <View style={[styles.header, { backgroundColor: R.Colors.searchHeaderBackground }]}>
    <AppText
      role="heading"
      aria-level={2}
      numberOfLines={1}
      style={[styles.headerText, { color: R.Colors.searchHeaderTextColor, fontFamily: R.Fonts.searchHeader }]}
      text={name}
    />
  </View>
);

/** The regions with their areas. An area without stores cannot be chosen. */
export function SearchAreaView({ screenProps }: { screenProps: AreaSearchProps }) {
  const { forOrders, checkOutOfService } = screenProps;
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const isConnected = useConnectionCheck();
  const stores = useAppSelector(({ store }) => store.stores);
  // Accounts matter only for orders. Otherwise the selector returns `undefined`, so a change to
  // the accounts does not render the page again.
  const accounts = useAppSelector(({ user }) => (forOrders ? user.accounts : undefined));
  const query = useAppQuery({ queryKey: ['areas'], queryFn: getAllAreas });
  const { data: areas = none } = query;
  // Without the third argument, one store is enough to enable an area. With it, a store must also
  // take orders, which can depend on the member's account.
  const sections = useMemo(
    () =>
      areaSections(
        areas,
        stores,
        forOrders ? { accountIdOf: (store) => accountIdOfStore(accounts, store), checkOutOfService } : undefined,
      ),
    [areas, stores, accounts, forOrders, checkOutOfService],
  );

  const { lockedBy, press } = useRowLock<AreaRow>(({ id, name: title }, done) => {
    void getStoresByArea(id)
      .then((groups) => {
        // The answer is grouped, but the next page takes a flat list: groups of 2 and 3 stores
        // become one list of 5.
        const found = groups.flatMap(({ data }) => data);
        // The member may have left during the request, and navigating then would pull them to a
        // page they no longer expect. An empty answer opens nothing.
        if (found.length > 0 && navigation.isFocused()) navigation.navigate('StoresAreaView', { stores: found, title });
      })
      .catch((error: unknown) => {
        // Reached by a failed request and by an error in the step above. `done` runs afterwards in
        // either case, or the rows would stay locked.
        logFailure('getStoresByArea', error);
        Toast.tell('error_has_occurred');
      })
      .finally(done);
  });
  // `lockedBy` has to be a dependency, since the rows show the spinner and the lock through it. An
  // empty string means that no row is locked.
  const renderRow = useCallback(
    (area: AreaRow, index: number) => (
      <AreaItem
        area={area}
        index={index}
        isBusy={lockedBy === area.id}
        isLocked={lockedBy !== ''}
        onPress={() => {
          // Comes before both branches, so without a connection even the stores already at hand do
          // not open.
          if (!isConnected()) return;
          // These stores are the ones `areaSections` kept for the row, so the next page agrees
          // with what enabled it.
          if (forOrders) navigation.navigate('StoresAreaView', { stores: area.stores, title: area.name });
          else press(area);
        }}
      />
    ),
    [lockedBy, forOrders, isConnected, navigation, press],
  );
  return (
    <Page statusBar={R.Enums.STATUS_BAR_CONTENT_MODE.SEARCH_STORE} backgroundColor={R.Colors.searchAreaBackground}>
      <FetchedList<AreaRow, AreaSection>
        query={query}
        sections={sections}
        keyOf={idOf}
        renderHeader={Header}
        renderRow={renderRow}
        empty={<EmptyStores />}
      />
    </Page>
  );
}

interface AreaItemProps {
  area: AreaRow;
  index: number;
  /**
   * True only for the pressed row, which shows the spinner, while `isLocked` holds for all rows at
   * that time.
   */
  isBusy: boolean;
  isLocked: boolean;
  onPress: () => void;
}

/**
 * An area that cannot be chosen stays in the list in a paler colour, so the region still looks
 * complete.
 */
function AreaItem({ area: { name, isEnabled }, index, isBusy, isLocked, onPress }: AreaItemProps) {
  const color = isEnabled ? R.Colors.searchTextColor : R.Colors.searchAreaDisableText;
  return (
    <PressArea
      testID={R.getString(R.IDs.storeItemSection, index)}
      disabled={!isEnabled || isLocked}
      aria-busy={isBusy}
      onPress={onPress}
      style={[styles.row, { borderColor: R.Colors.searchRetailerLine }]}
    >
      <AppText numberOfLines={1} style={[styles.name, { color, fontFamily: R.Fonts.searchSectionItem }]} text={name} />
      {isBusy ? (
        <ActivityIndicator aria-hidden size="small" color={R.Colors.primary} />
      ) : (
        <Icon name={R.IconName.ic_next} size={16} color={color} />
      )}
    </PressArea>
  );
}

/**
 * Rows have a minimum height instead of a fixed one, so they can grow with a larger system font.
 */
const styles = StyleSheet.create({
  header: { justifyContent: 'center', minHeight: 24, paddingHorizontal: 16 },
  headerText: { fontSize: 14 },
  row: {
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: 8,
    minHeight: 48,
    paddingHorizontal: 16,
  },
  name: { flex: 1, fontSize: 16 },
});
