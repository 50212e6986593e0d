import { fetchStaffPhotoFolders, fetchStaffPhotoGallery } from '#/action/shopping/staffGalleryActions';
import type { GalleryFolder } from '#/core/api/types/media';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useMemberQuery } from '#/store/queries';

const none: GalleryFolder[] = [];

/** An account's photo folders, fetched once per sign-in and when the member pulls the list down. */
export function useGalleryFolders(accountId: string) {
  const dispatch = useAppDispatch();
  const folders = useAppSelector(({ photoGallery }) => photoGallery.foldersByStaff[accountId]) ?? none;
  const query = useMemberQuery({
    queryKey: ['photoFolders', accountId],
    queryFn: () => dispatch(fetchStaffPhotoFolders(accountId)),
    staleTime: Infinity,
  });
  return { folders, query };
}

/** A folder and its photos, which are fetched at each opening. */
export function useGallery(accountId: string, folderId: string) {
  const dispatch = useAppDispatch();
  const folder = useAppSelector(({ photoGallery }) =>
    photoGallery.foldersByStaff[accountId]?.find(({ id }) => id === folderId),
  );
  const gallery = useAppSelector(({ photoGallery }) => photoGallery.galleriesByStaff[accountId]?.[folderId]);
  const query = useMemberQuery({
    queryKey: ['photos', accountId, folderId],
    queryFn: () => dispatch(fetchStaffPhotoGallery(accountId, folderId)),
  });
  return { folder, gallery, query };
}
