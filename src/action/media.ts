import { api } from '#/core/api/api';
import { SaveRetailerMediaAction, type StateAction, UserUpdateAvatarAction } from '#/store/actionTypes';

/** Fetches the URL of the member's picture. Without a picture, the URL is empty. */
export async function getAvatar(avatarMediaId?: string): Promise<StateAction<'UPDATE_AVATAR'>> {
  if (!avatarMediaId) return UserUpdateAvatarAction.of({ avatarURI: '', avatarMediaId });
  const { media } = await api.getMedia(avatarMediaId);
  return UserUpdateAvatarAction.of({ avatarURI: media?.mediaURL, avatarMediaId });
}

export async function getPlatformTheme(): Promise<StateAction<'SAVE_RETAILER_MEDIA'>> {
  return SaveRetailerMediaAction.of({ medias: await api.getPlatformTheme() });
}
