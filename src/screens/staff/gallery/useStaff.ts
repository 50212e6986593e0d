import { useEffect, useState } from 'react';

import { fetchStaffPhotoFolders, fetchStaffPhotoGallery } from '#/action/shopping/staffGalleryActions';
import type { Gallery } from '#/core/api/types/media';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';

/** The photos in a staff member's first folder, fetched at each visit. */
export function useStaff(staffId: string): { data: Gallery | undefined; loading: boolean } {
  const dispatch = useAppDispatch();
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const folderId = useAppSelector(({ photoGallery }) => photoGallery.foldersByStaff[staffId]?.[0]?.id);
  const data = useAppSelector(({ photoGallery }) => photoGallery.galleriesByStaff[staffId]?.[folderId ?? '']);
  const [loading, setLoading] = useState(false);

  useEffect(() => {
    if (!isConnected) {
      Toast.show({ message: R.I18n.t('error_no_internet_connection') });
      return undefined;
    }
    let isWanted = true;
    setLoading(true);
    // Folders that are not known yet bring their photos in the next round.
    const news: Promise<unknown> = folderId
      ? dispatch(fetchStaffPhotoGallery(staffId, folderId))
      : dispatch(fetchStaffPhotoFolders(staffId));
    news
      .catch((error: unknown) => {
        if (isWanted) Toast.show({ message: ErrorMessageFactory.get(error) });
      })
      .finally(() => {
        if (isWanted) setLoading(false);
      });
    return () => {
      isWanted = false;
      setLoading(false);
    };
  }, [isConnected, staffId, folderId, dispatch]);
  return { data, loading };
}
