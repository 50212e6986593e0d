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

/** Their folders fill the pictures in as they come. */
const fetchStaffs = followedBy(
  searchStaffs,
  ({ data: { staffs } }) =>
    (dispatch) =>
      Promise.all(staffs.map(({ id }) => dispatch(fetchStaffPhotoFolders(id)))),
);

/**
 * The staff of a store: searched once a sign-in, and whenever the member asks for it. For a tip they are searched at
 * each opening, since somebody may have left; only their pictures stay those of the sign-in.
 */
export function useStaffs(store: PlatformStore | undefined, { isForTip = false } = {}) {
  const dispatch = useAppDispatch();
  const staffs = useAppSelector(({ photoGallery }) => photoGallery.staffsMapping[store?.id ?? '']) ?? nobody;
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
