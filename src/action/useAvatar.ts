import { useEffect } from 'react';

import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';

import { avatarFieldOf } from './session/sessionRecords';
import { UserService } from './userService';

/** Address of the member's avatar. It is fetched again when the member's picture changes. */
export function useAvatar(): string {
  const dispatch = useAppDispatch();
  const mediaId = useAppSelector(({ user }) => avatarFieldOf(user.person)?.value);
  useEffect(() => {
    void UserService.getAvatar(mediaId).then((action) => action && dispatch(action));
  }, [dispatch, mediaId]);
  return useAppSelector(({ user }) => user.avatarURI);
}
