import { useCallback, useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { fetchStaffPhotoFolders } from '#/action/shopping/staffGalleryActions';
import type { FoundAccount } from '#/core/api/types/account';
import type { PlatformStore } from '#/core/api/types/store';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { FetchStatusMap } from '#/core/events/FetchStatusMap';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { UpdateStaffsAction } from '#/store/actionTypes';
import { noteMember } from '#/store/signedInMember';
import type { RootState } from '#/store/slices/slices';

import { findStaff } from '../staffMembers';

const nobody: FoundAccount[] = [];

/** The staff of a store: searched once a sign-in, and whenever the member asks for it. */
export function useStaffs(store: PlatformStore) {
  const dispatch = useAppDispatch();
  const { getState } = useStore<RootState>();
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const staffs = useAppSelector(({ photoGallery }) => photoGallery.staffsMapping[store.id]) ?? nobody;
  const [loading, setLoading] = useState(false);
  const runs = useRef({ last: 0 }).current;
  const key = `gallery-${store.id}`;

  const refresh = useCallback(async () => {
    if (!store.retailerId) return;
    if (!getState().connection.isConnected) {
      Toast.show({ message: R.I18n.t('error_no_internet_connection') });
      return;
    }
    const run = ++runs.last;
    const isStillSignedIn = noteMember();
    setLoading(true);
    try {
      const found = await findStaff(store, getState().user.accounts);
      if (!isStillSignedIn()) return;
      dispatch(UpdateStaffsAction.of({ storeId: store.id, staffs: found }));
      FetchStatusMap.updateStatus(key, 'success');
      // They fill the pictures in as they come.
      for (const { id } of found) dispatch(fetchStaffPhotoFolders(id)).catch(() => undefined);
    } catch (error) {
      if (!isStillSignedIn()) return;
      FetchStatusMap.updateStatus(key, 'error');
      Toast.show({ message: ErrorMessageFactory.get(error) });
    } finally {
      if (run === runs.last) setLoading(false);
    }
  }, [store, key, getState, dispatch, runs]);

  useEffect(() => {
    if (FetchStatusMap.getStatus(key) !== 'success') void refresh();
  }, [isConnected, key, refresh]);
  return { staffs, loading, refresh };
}
