/*
 * Lists stores as rows whose press opens the `Detail` page. The stores, their query and the scroll
 * handler come from the parent, while the app state supplies the id of the last store checked in
 * to, which marks the matching row.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import type { StoreRecord } from '#/database/records/store';
import { R } from '#/resource/registry';
import { type Fetch, FetchedList } from '#/uikit/lists/FetchedList';
import { EmptyStores } from '#/uikit/stores/EmptyStores';
import { Icon } from '#/uikit/text/Icon';

import { StoreItemView } from './StoreItemView';
import type { StoresProps } from './storesScreen';

interface BasicStoreListProps extends Pick<StoresProps, 'rootNavigation'> {
  stores: readonly StoreRecord[];
  query: Fetch;
  /**
   * Gets only the vertical offset, taken out of the scroll event. It can be below zero while an
   * iOS list bounces at its top.
   */
  onScroll: (offset: number) => void;
}

const idOf = ({ id }: StoreRecord) => id;

/** All stores, each with its buttons. */
export function BasicStoreList({ stores, query, onScroll, rootNavigation }: BasicStoreListProps) {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const lastCheckedInStoreId = useAppSelector(({ user }) => user.lastCheckedInStore);

  // A new check-in changes `lastCheckedInStoreId` and so makes a new renderer; without that
  // dependency the mark would stay on the former store.
  const renderRow = useCallback(
    (store: StoreRecord, index: number) => (
      <StoreItemView
        store={store}
        index={index}
        isLastChecking={store.id === lastCheckedInStoreId}
        rootNavigation={rootNavigation}
        navigation={navigation}
        onPress={(item) => navigation.navigate('Detail', { item, title: R.I18n.t('store_detail') })}
      />
    ),
    [lastCheckedInStoreId, rootNavigation, navigation],
  );

  // The glyph is passed on only if `Icon` has it. Otherwise `EmptyStores` gets `undefined`, as if
  // no icon had been given.
  const ownGlyph = R.IconName.ic_store_origin;
  return (
    <FetchedList
      testID={R.IDs.listStoreView}
      query={query}
      rows={stores}
      keyOf={idOf}
      renderRow={renderRow}
      passesRowsOn
      onScroll={({ nativeEvent }) => onScroll(nativeEvent.contentOffset.y)}
      empty={<EmptyStores icon={Icon.hasIcon(ownGlyph) ? ownGlyph : undefined} />}
    />
  );
}
