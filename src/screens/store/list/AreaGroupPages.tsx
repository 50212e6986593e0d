/*
 * Shows stores by area on two pages of a stack: tiles for the areas, then the stores of the
 * pressed area. `StoreAreaGroups` hands its props to the stack as `screenProps`, from which both
 * pages take the same query. The chosen area's stores and title travel as route params instead.
 * The second page goes back from its header or when the value of `SegmentContext` changes.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback, useContext, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { SegmentContext } from '#/app/gate/appContexts';
import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import type { PlatformStore } from '#/core/api/types/store';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { type Fetch, FetchedList } from '#/uikit/lists/FetchedList';
import type { AreaGroup } from '#/uikit/stores/areaGroups';
import { EmptyStores } from '#/uikit/stores/EmptyStores';
import { GroupAreaDefaultItem, GroupAreaFixedItem } from '#/uikit/stores/GroupAreaItem';
import { StoreRow } from '#/uikit/stores/StoreRow';

import { useFreshStores } from '../useFreshStores';
import { SegmentPageHeader } from './SegmentPageHeader';

interface AreaGroupsProps {
  groups: readonly AreaGroup<PlatformStore>[];
  query: Fetch;
  /**
   * Called for a store on the second page. A press on an area tile only navigates within the
   * stack.
   */
  onStorePress: (store: PlatformStore) => void;
}
interface PageProps {
  screenProps: AreaGroupsProps;
}

const idOf = ({ id }: { id: string }) => id;

function AreaTiles({ screenProps: { groups, query } }: PageProps) {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  // Any layout value other than `fixed_height` gives the default tile. `Tile` is a dependency of
  // `renderRow`, so a changed layout also reaches the rows.
  const Tile = R.Layout.storeListAreaSectionType === 'fixed_height' ? GroupAreaFixedItem : GroupAreaDefaultItem;
  const renderRow = useCallback(
    (group: AreaGroup<PlatformStore>, index: number) => (
      <Tile
        item={group}
        index={index}
        onItemPress={({ stores, title }) => navigation.navigate('GroupDetailScreen', { stores, title })}
      />
    ),
    [Tile, navigation],
  );
  return (
    <FetchedList
      query={query}
      rows={groups}
      keyOf={idOf}
      renderRow={renderRow}
      empty={<EmptyStores />}
      contentContainerStyle={{
        paddingBottom: R.Dimens.MARGIN_LARGE,
        paddingTop: R.Dimens.storeListGroupAreaMarginTop,
      }}
    />
  );
}

/** A press on the segment bar goes back to the areas. */
function useLeaveOnSegmentPress(): void {
  const navigation = useNavigation();
  const presses = useContext(SegmentContext);
  // Starts with the present value, so presses made before the page opened do not close it. If the
  // value is 3 at the start, the first run stays, and a change to 4 goes back.
  const before = useRef(presses);
  useEffect(() => {
    if (presses !== before.current && navigation.isFocused()) navigation.goBack();
    // Updated even when the page was not focused. A press made while another page is in front is
    // thereby used up and does not close this page later.
    before.current = presses;
  }, [presses, navigation]);
}

function AreaStores({ screenProps: { query, onStorePress } }: PageProps) {
  const navigation = useNavigation();
  const { stores, title } = useRoute<RouteProp<Routes, 'GroupDetailScreen'>>().params;
  // The params hold the stores as they were when the tile was pressed, so the rows are taken from
  // `useFreshStores` and not straight from the params.
  const rows = useFreshStores(stores);
  useLeaveOnSegmentPress();
  const renderRow = useCallback(
    (store: PlatformStore, index: number) => <StoreRow store={store} index={index} onPress={onStorePress} />,
    [onStorePress],
  );
  // The query is the one that the area page uses, not one for this area alone; only the rows are
  // limited to the area.
  return (
    <View style={[styles.page, { backgroundColor: R.Colors.storeBackground }]}>
      <SegmentPageHeader title={title} onBack={() => navigation.goBack()} />
      <FetchedList
        query={query}
        rows={rows}
        keyOf={idOf}
        renderRow={renderRow}
        empty={<EmptyStores style={{ margin: R.Dimens.MARGIN_LARGE }} />}
      />
    </View>
  );
}

/**
 * `GroupDetailScreen` is also the name that `AreaTiles` navigates to and under which `AreaStores`
 * types its params, so these places must change together.
 */
const screens: Screens<AreaGroupsProps> = {
  ListGroupScreen: { screen: AreaTiles, passes: all },
  GroupDetailScreen: { screen: AreaStores, passes: all },
};

/** First the areas, then the stores of the chosen one. */
export function StoreAreaGroups(props: AreaGroupsProps) {
  return <ScreenStack screens={screens} screenProps={props} />;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
