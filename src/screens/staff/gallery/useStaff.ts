import { fetchStaffPhotoFolders, fetchStaffPhotoGallery } from '#/action/shopping/staffGalleryActions';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useMemberQuery } from '#/store/queries';

/** The photos in a staff member's first folder, fetched at each opening. */
export function useStaff(staffId: string) {
  const dispatch = useAppDispatch();
  const folderId = useAppSelector(({ photoGallery }) => photoGallery.foldersByStaff[staffId]?.[0]?.id);
  const gallery = useAppSelector(({ photoGallery }) => photoGallery.galleriesByStaff[staffId]?.[folderId ?? '']);
  const query = useMemberQuery({
    queryKey: ['photos', staffId, folderId],
    // Without a known folder, this fetches the folders. Their answer changes the key, and the next run gets the photos.
    queryFn: async (): Promise<unknown> =>
      folderId ? dispatch(fetchStaffPhotoGallery(staffId, folderId)) : dispatch(fetchStaffPhotoFolders(staffId)),
  });
  return { gallery, query };
}
