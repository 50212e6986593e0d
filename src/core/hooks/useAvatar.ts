/*
 * Follows the media id in the member's data, fetches the avatar when that id changes and returns
 * the address that the store holds.
 */
import { useEffect, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { fetchAvatar } from '#/core/handles/avatar';
import type { CoreState } from '#/core/handles/state';
import { R } from '#/resource/registry';

const avatarMediaId = ({ user }: CoreState) =>
  user.person?.data?.find(({ integrationKey }) => integrationKey === R.Constants.subscriptionPicKey)?.value;

/** Address of the member's avatar. It is fetched again when the member's picture changes. */
export function useAvatar(): string | null | undefined {
  const dispatch = useDispatch();
  const mediaId = useSelector(avatarMediaId);
  const fetchedId = useRef<string>(undefined);
  useEffect(() => {
    // The ref starts undefined, so nothing is fetched until there is an id. An id that disappears
    // later counts as a change and is passed on as undefined.
    if (mediaId === fetchedId.current) return;
    fetchedId.current = mediaId;
    void fetchAvatar(mediaId).then((action) => {
      if (action) dispatch(action as { type: string });
    });
  }, [dispatch, mediaId]);
  return useSelector(({ user }: CoreState) => user.avatarURI);
}
