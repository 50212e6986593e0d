import { followedBy } from '#/action/followedBy';
import { fetchStaffPhotoFolders } from '#/action/shopping/staffGalleryActions';
import type { FoundAccount } from '#/core/api/types/account';
import type { PlatformStore } from '#/core/api/types/store';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { UpdateStaffsAction } from '#/store/actionTypes';
import { useMemberQuery } from '#/store/queries';
import { memberAction } from '#/store/thunk';

import { findStaff } from '../staffMembers';

const nobody: FoundAccount[] = [];

const searchStaffs = memberAction('fetchStaffs', async ({ getState }, store: PlatformStore) =>
  UpdateStaffsAction.of({ storeId: store.id, staffs: await findStaff(store, getState().user.accounts) }),
);

/** Also fetches their photo folders, which bring the pictures. */
const fetchStaffs = followedBy(
  searchStaffs,
  ({ data: { staffs } }) =>
    (dispatch) =>
      Promise.all(staffs.map(({ id }) => dispatch(fetchStaffPhotoFolders(id)))),
);

/**
 * The staff of a store. The gallery fetches them once per sign-in, and when the member pulls the list down. For a tip,
 * each opening fetches them, because somebody may have left the store. Their pictures are then not fetched again.
 */
export function useStaffs(store: PlatformStore | undefined, { isForTip = false } = {}) {
  const dispatch = useAppDispatch();
  const staffs = useAppSelector(({ photoGallery }) => photoGallery.staffsMapping[store?.id ?? '']) ?? nobody;
  // eslint-disable-next-line query/exhaustive-deps -- the gallery and the tip share what was fetched
  const query = useMemberQuery({
    queryKey: ['staffs', store?.id],
    queryFn: async ({ client, queryKey }) => {
      if (!store?.retailerId) return null;
      const havePictures = isForTip && client.getQueryData(queryKey) !== undefined;
      return dispatch(havePictures ? searchStaffs(store) : fetchStaffs(store));
    },
    staleTime: isForTip ? 0 : Infinity,
  });
  return { staffs, query };
}
