import { useCallback, useEffect, useState } from 'react';
import { useStore } from 'react-redux';

import { fetchStaffPhotoFolders, fetchStaffPhotoGallery } from '#/action/shopping/staffGalleryActions';
import type { Gallery, GalleryFolder } from '#/core/api/types/media';
import { FetchStatusMap } from '#/core/events/FetchStatusMap';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { noteMember } from '#/store/signedInMember';
import type { RootState } from '#/store/slices/slices';
import { logFailure } from '#/store/thunk';

const none: GalleryFolder[] = [];

/** Fetches pictures while there is a connection; what the app holds already stays when that fails. */
function useFetch() {
  const { getState } = useStore<RootState>();
  return useCallback(
    async (fetch: () => Promise<unknown>): Promise<boolean> => {
      if (!getState().connection.isConnected) {
        Toast.show({ message: R.I18n.t('error_no_internet_connection') });
        return false;
      }
      return fetch().then(
        () => true,
        (error: unknown) => {
          logFailure('photoFolders', error);
          return false;
        },
      );
    },
    [getState],
  );
}

/** An account's photo folders, fetched once a sign-in and whenever the member asks for it. */
export function useGalleryFolders(accountId: string) {
  const dispatch = useAppDispatch();
  const fetch = useFetch();
  const folders = useAppSelector(({ photoGallery }) => photoGallery.foldersByStaff[accountId]) ?? none;
  const [loading, setLoading] = useState(false);
  const [refreshing, setRefreshing] = useState(false);
  const key = `useGalleryFolders-${accountId}`;

  const load = useCallback(async () => {
    const isStillSignedIn = noteMember();
    const isFetched = await fetch(() => dispatch(fetchStaffPhotoFolders(accountId)));
    if (isFetched && isStillSignedIn()) FetchStatusMap.updateStatus(key, 'success');
  }, [fetch, dispatch, accountId, key]);

  useEffect(() => {
    if (FetchStatusMap.getStatus(key) === 'success') return;
    setLoading(true);
    void load().finally(() => setLoading(false));
  }, [key, load]);

  const refreshFolders = async () => {
    setRefreshing(true);
    await load();
    setRefreshing(false);
  };
  return { folders, loading, refreshing, refreshFolders };
}

/** The photos of a folder, fetched at each opening. */
export function useGallery(accountId: string, folderId: string): { gallery: Gallery | undefined; loading: boolean } {
  const dispatch = useAppDispatch();
  const fetch = useFetch();
  const gallery = useAppSelector(({ photoGallery }) => photoGallery.galleriesByStaff[accountId]?.[folderId]);
  const [loading, setLoading] = useState(true);
  useEffect(() => {
    void fetch(() => dispatch(fetchStaffPhotoGallery(accountId, folderId))).finally(() => setLoading(false));
  }, [fetch, dispatch, accountId, folderId]);
  return { gallery, loading };
}
