import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useBottomAlert, useConnectionCheck } from '#/app/gate/shell';
import { ApiService } from '#/core/api/ApiService';
import type { PlatformStore } from '#/core/api/types/store';
import { accepted, Failure } from '#/core/failure';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { logFailure } from '#/store/thunk';
import { LongList } from '#/uikit/lists/LongList';
import { Spinner } from '#/uikit/progress/Spinner';
import { EmptyStores } from '#/uikit/stores/EmptyStores';
import { StoreRow } from '#/uikit/stores/StoreRow';

import { SegmentPageHeader } from '../list/SegmentPageHeader';

export interface GenreProps {
  onStorePress: (store: PlatformStore) => void;
}

/** The stores of a genre; nothing until they are known. */
function useStoresOfGenre(genreId: string) {
  const alert = useBottomAlert();
  const checkConnection = useConnectionCheck();
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const [stores, setStores] = useState<PlatformStore[]>();
  const [loading, setLoading] = useState(false);
  useEffect(() => void checkConnection(), [checkConnection]);
  useEffect(() => {
    if (!isConnected || stores) return undefined;
    let isWanted = true;
    setLoading(true);
    void (async () => {
      try {
        const { data } = accepted(await ApiService.getStoresByGenre!(genreId));
        if (!data) throw new Failure('unexpected', 'error_has_occurred');
        if (isWanted) setStores(data);
      } catch (error) {
        logFailure('getStoresByGenre', error);
        if (isWanted) alert('error_has_occurred');
      } finally {
        if (isWanted) setLoading(false);
      }
    })();
    return () => {
      isWanted = false;
      setLoading(false);
    };
  }, [genreId, alert, isConnected, stores]);
  return { stores, loading };
}

const idOf = ({ id }: PlatformStore) => id;

export function StoreByGenreView({ screenProps: { onStorePress } }: { screenProps: GenreProps }) {
  const navigation = useNavigation();
  const { genre } = useRoute<RouteProp<Routes, 'StoresByGenre'>>().params;
  const { stores, loading } = useStoresOfGenre(genre.id);
  const renderRow = useCallback(
    (store: PlatformStore, index: number) => <StoreRow store={store} index={index} onPress={onStorePress} />,
    [onStorePress],
  );
  return (
    <View style={[styles.page, { backgroundColor: R.Colors.storeBackground }]}>
      <SegmentPageHeader title={genre.title} onBack={navigation.goBack} />
      <LongList rows={stores ?? []} keyOf={idOf} renderRow={renderRow} empty={stores && <EmptyStores />} />
      {loading && <Spinner color={R.Colors.activityIndicator} style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
