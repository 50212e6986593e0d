import { useCallback, useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { accountOfRetailer } from '#/action/required';
import { fetchStoreListAction } from '#/action/stores/storeList';
import { useBottomAlert, useConnectionCheck } from '#/app/gate/shell';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { currentAccountIdOf } from '#/store/selectors/currentAccount';
import type { RootState } from '#/store/slices/slices';
import { logFailure } from '#/store/thunk';

interface StoreListRefreshOptions {
  /** With the retailers' pictures. */
  withMedia?: boolean;
  /** Whose account the member orders with; without it, the current one. */
  retailerId?: string;
}

/** Fetches the stores anew for whoever pulls a list of them down; they come by the application state. */
export function useStoreListRefresh({ withMedia = false, retailerId }: StoreListRefreshOptions = {}) {
  const dispatch = useAppDispatch();
  const { getState } = useStore<RootState>();
  const isConnected = useConnectionCheck();
  const alert = useBottomAlert();
  const [fetching, setFetching] = useState(false);

  const fetchStores = useCallback(async () => {
    if (!isConnected()) return;
    setFetching(true);
    try {
      const state = getState();
      const accountId = retailerId ? accountOfRetailer(state.user.accounts, retailerId)?.id : currentAccountIdOf(state);
      await dispatch(fetchStoreListAction(withMedia, accountId));
    } catch (error) {
      logFailure('fetchStores', error);
      alert('error_has_occurred');
    } finally {
      setFetching(false);
    }
  }, [alert, dispatch, getState, isConnected, withMedia, retailerId]);

  return { fetching, fetchStores };
}

/** Calls once, as soon as there is a connection. */
export function useOnceConnected(callback: () => void): void {
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const isDone = useRef(false);
  useEffect(() => {
    if (!isConnected || isDone.current) return;
    isDone.current = true;
    callback();
  }, [isConnected, callback]);
}
