import { api } from '#/core/api/api';
import { Failure } from '#/core/failure';
import { SaveRetailerMediaAction, type StateAction, UserUpdateAvatarAction } from '#/store/actionTypes';
import { currentAccountId } from '#/store/selectors/membership';
import { memberAction, required } from '#/store/thunk';

import { avatarFieldOf } from './session/sessionRecords';

/** Fetches the URL of the member's picture. Without a picture, the URL is empty. */
export async function getAvatar(avatarMediaId?: string): Promise<StateAction<'UPDATE_AVATAR'>> {
  if (!avatarMediaId) return UserUpdateAvatarAction.of({ avatarURI: '', avatarMediaId });
  const { media } = await api.getMedia(avatarMediaId);
  return UserUpdateAvatarAction.of({ avatarURI: media?.mediaURL, avatarMediaId });
}

/** The next refresh of the session brings the new picture. */
export const uploadAvatar = memberAction('uploadAvatar', async ({ getState }, imageURI?: string): Promise<void> => {
  // Throw here: the caller would take an early return for success.
  const accountId = required(currentAccountId(getState()), 'ACCOUNT_NOT_FOUND');
  if (!imageURI) throw new Failure('unexpected', 'No uri avatar');
  await api.updateAvatar(imageURI, accountId, avatarFieldOf(getState().user.person)?.integrationKey);
});

export async function getPlatformTheme(): Promise<StateAction<'SAVE_RETAILER_MEDIA'>> {
  return SaveRetailerMediaAction.of({ medias: await api.getPlatformTheme() });
}
