import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useStore } from 'react-redux';

import { firstAccountId } from '#/action/required';
import { fetchStoreListAction } from '#/action/stores/storeList';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import type { RootState } from '#/store/slices/slices';
import { logFailure } from '#/store/thunk';
import { Page } from '#/uikit/page/Page';
import { Spinner } from '#/uikit/progress/Spinner';
import { EmptyStores } from '#/uikit/stores/EmptyStores';

import { type SearchHost, useChosenStore } from '../useChosenStore';
import { SearchMapNavigator } from './SearchMapNavigator';

/** Fetches the stores when the app has none yet. */
function useStoresAtHand() {
  const dispatch = useAppDispatch();
  const { getState } = useStore<RootState>();
  const hasStores = useAppSelector(({ store }) => store.stores.length > 0);
  const [fetching, setFetching] = useState(!hasStores);
  useEffect(() => {
    if (getState().store.stores.length > 0) return;
    dispatch(fetchStoreListAction(false, firstAccountId(getState())))
      .catch((error: unknown) => logFailure('fetchStores', error))
      .finally(() => setFetching(false));
  }, [dispatch, getState]);
  return { hasStores, isFetching: fetching && !hasStores };
}

/** Finds a store on the map. */
export function SearchMapScreen({ screenProps }: { screenProps?: SearchHost }) {
  const rootNavigation = useNavigation();
  const parameters = useRoute<RouteProp<Routes, 'SearchMapScreen'>>().params ?? {};
  const { type, checkOutOfService, storeSelectedAction, useSafeArea } = parameters;
  const choose = useChosenStore({ type, offersFavorite: !checkOutOfService, ...screenProps });
  const { hasStores, isFetching } = useStoresAtHand();
  if (hasStores) {
    return (
      <SearchMapNavigator
        screenProps={{ type, useSafeArea, storeSelectedAction, onStoreClicked: choose, padding: true, rootNavigation }}
      />
    );
  }
  return (
    <Page title={R.I18n.t('title_search_map')} statusBar={R.Enums.STATUS_BAR_CONTENT_MODE.SEARCH_STORE}>
      {isFetching ? <Spinner size="small" style={styles.spinner} /> : <EmptyStores />}
    </Page>
  );
}

const styles = StyleSheet.create({ spinner: { flex: 1 } });
