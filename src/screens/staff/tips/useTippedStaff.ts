/*
 * Searches the staff of a store and keeps the list, a loading flag and a `search` function for
 * repeating it. An effect searches on opening, on reconnecting and when the store changes; offline
 * it shows an alert instead. Searches can overlap, so each takes a number from `runs`, and only
 * the latest may touch the state.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { fetchStaffPhotoFolders } from '#/action/shopping/staffGalleryActions';
import { useBottomAlert } from '#/app/gate/shell';
import type { FoundAccount } from '#/core/api/types/account';
import type { PlatformStore } from '#/core/api/types/store';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { FetchStatusMap } from '#/core/events/FetchStatusMap';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { RootState } from '#/store/slices/slices';

import { findStaff } from '../staffMembers';

const nobody: FoundAccount[] = [];

/** The staff of a store, searched at each opening and whenever there is a connection again. */
export function useTippedStaff(store: PlatformStore | undefined) {
  const alert = useBottomAlert();
  const dispatch = useAppDispatch();
  const { getState } = useStore<RootState>();
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const [staff, setStaff] = useState(nobody);
  const [isLoading, setLoading] = useState(false);
  // A plain object that survives renders; changing it renders nothing.
  const runs = useRef({ last: 0 }).current;

  const search = useCallback(async () => {
    // Without a store or its retailer, the list and the flag stay as they are.
    if (!store?.retailerId) return;
    const run = ++runs.last;
    const key = `tipflow-${store.id}`;
    setLoading(true);
    try {
      // The accounts are read at the time of the search, so a change to them does not start
      // another one.
      const found = await findStaff(store, getState().user.accounts);
      if (run !== runs.last) return;
      setStaff(found);
      // Covers are requested at the first success for a store. Later searches only renew the list,
      // unless an error has reset the status in between.
      if (FetchStatusMap.getStatus(key) === 'success') return;
      FetchStatusMap.updateStatus(key, 'success');
      // Their covers stand in for portraits; without them there is a picture of nobody.
      for (const { id } of found) dispatch(fetchStaffPhotoFolders(id)).catch(() => undefined);
    } catch (error) {
      // If run 1 fails after run 2 has begun, 1 !== 2 and its error is dropped without a toast.
      if (run !== runs.last) return;
      FetchStatusMap.updateStatus(key, 'error');
      Toast.show({ message: ErrorMessageFactory.get(error) });
    } finally {
      if (run === runs.last) setLoading(false);
    }
  }, [store, getState, dispatch, runs]);

  useEffect(() => {
    if (isConnected) void search();
    else alert('error_no_internet_connection');
    return () => {
      // Makes a running search outdated. Its `finally` then skips the flag, so the flag is cleared
      // here.
      runs.last++;
      setLoading(false);
    };
  }, [isConnected, search, alert, runs]);
  return { staff, isLoading, search };
}
