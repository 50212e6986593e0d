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

/** Their folders fill the pictures in as they come. */
const fetchStaffs = followedBy(
  memberAction('fetchStaffs', async ({ getState }, store: PlatformStore) =>
    UpdateStaffsAction.of({ storeId: store.id, staffs: await findStaff(store, getState().user.accounts) }),
  ),
  ({ data: { staffs } }) =>
    (dispatch) =>
      Promise.all(staffs.map(({ id }) => dispatch(fetchStaffPhotoFolders(id)))),
);

/** The staff of a store: searched once a sign-in, and whenever the member asks for it. */
export function useStaffs(store: PlatformStore) {
  const dispatch = useAppDispatch();
  const staffs = useAppSelector(({ photoGallery }) => photoGallery.staffsMapping[store.id]) ?? nobody;
  const query = useMemberQuery({
    queryKey: ['staffs', store.id],
    queryFn: () => dispatch(fetchStaffs(store)),
    staleTime: Infinity,
    enabled: Boolean(store.retailerId),
  });
  return { staffs, query };
}
