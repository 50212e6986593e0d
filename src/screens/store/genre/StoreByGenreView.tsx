/*
 * Shows the stores of the genre named in the route, fetched by its id, and reports a pressed one
 * through onStorePress. The header goes back to the previous screen.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';

import { api } from '#/core/api/api';
import type { PlatformStore } from '#/core/api/types/store';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { useAppQuery } from '#/store/queries';
import { type Fetch, FetchedList } from '#/uikit/lists/FetchedList';
import { EmptyStores } from '#/uikit/stores/EmptyStores';
import { StoreRow } from '#/uikit/stores/StoreRow';

import { SegmentPageHeader } from '../list/SegmentPageHeader';

export interface GenreProps {
  /** Fetches the genres. */
  query: Fetch;
  onStorePress: (store: PlatformStore) => void;
}

/**
 * One shared array, so the list gets the same rows on each render until data arrives; a new []
 * would look like a change each time.
 */
const none: PlatformStore[] = [];
const idOf = ({ id }: PlatformStore) => id;

export function StoreByGenreView({ screenProps: { onStorePress } }: { screenProps: GenreProps }) {
  const navigation = useNavigation();
  const { genre } = useRoute<RouteProp<Routes, 'StoresByGenre'>>().params;
  // The genre's id is part of the key, so each genre has its own cached result.
  const query = useAppQuery({
    queryKey: ['storesOfGenre', genre.id],
    // getStoresByGenre is optional in the api. The assertion relies on StoreGenreList, which opens
    // this screen only if the method exists.
    queryFn: () => api.getStoresByGenre!(genre.id),
  });
  // Keeps its identity while onStorePress stays the same, which lets the list tell that its rows
  // need no new render.
  const renderRow = useCallback(
    (store: PlatformStore, index: number) => <StoreRow store={store} index={index} onPress={onStorePress} />,
    [onStorePress],
  );
  return (
    <View style={[styles.page, { backgroundColor: R.Colors.storeBackground }]}>
      <SegmentPageHeader title={genre.title} onBack={navigation.goBack} />
      <FetchedList query={query} rows={query.data ?? none} keyOf={idOf} renderRow={renderRow} empty={<EmptyStores />} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
