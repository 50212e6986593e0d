/*
 * Shows the stores passed in the route as one flat list under the route's title. They go through
 * `useFreshStores` first, and the list draws what that hook returns. A press opens the detail page
 * with the pressed store as a parameter.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback } from 'react';

import type { PlatformStore } from '#/core/api/types/store';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { LongList } from '#/uikit/lists/LongList';
import { Page } from '#/uikit/page/Page';
import { EmptyStores } from '#/uikit/stores/EmptyStores';
import { StoreRow } from '#/uikit/stores/StoreRow';

import { useFreshStores } from '../useFreshStores';

/**
 * Kept outside the component, so the list gets the same function at every draw.
 */
const idOf = ({ id }: PlatformStore) => id;

/** Lists the stores in its route's parameters, for example those of a brand. */
export function StoreList() {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const { stores, title } = useRoute<RouteProp<Routes, 'StoreList'>>().params;
  const rows = useFreshStores(stores);
  const renderRow = useCallback(
    (store: PlatformStore, index: number) => (
      <StoreRow
        store={store}
        index={index}
        onPress={(item) => navigation.navigate('StoreDetail', { item, showTopView: true })}
      />
    ),
    [navigation],
  );
  // An empty title is turned into `undefined`, so the page is given no title instead of an empty
  // text.
  return (
    <Page title={title || undefined} backgroundColor={R.Colors.storeBackground}>
      <LongList rows={rows} keyOf={idOf} renderRow={renderRow} empty={<EmptyStores />} />
    </Page>
  );
}
