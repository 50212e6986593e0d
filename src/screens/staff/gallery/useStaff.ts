import { fetchStaffPhotoFolders, fetchStaffPhotoGallery } from '#/action/shopping/staffGalleryActions';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useMemberQuery } from '#/store/queries';

/** The photos in a staff member's first folder, fetched at each visit. */
export function useStaff(staffId: string) {
  const dispatch = useAppDispatch();
  const folderId = useAppSelector(({ photoGallery }) => photoGallery.foldersByStaff[staffId]?.[0]?.id);
  const gallery = useAppSelector(({ photoGallery }) => photoGallery.galleriesByStaff[staffId]?.[folderId ?? '']);
  const query = useMemberQuery({
    queryKey: ['photos', staffId, folderId],
    // Folders that are not known yet bring their photos in the next round.
    queryFn: async (): Promise<unknown> =>
      folderId ? dispatch(fetchStaffPhotoGallery(staffId, folderId)) : dispatch(fetchStaffPhotoFolders(staffId)),
  });
  return { gallery, query };
}
