import { ApiService } from '#/core/api/ApiService';
import { accepted } from '#/core/failure';
import { SaveRetailerMediaAction, type StateAction, UserUpdateAvatarAction } from '#/store/actionTypes';

/** Fetches the URL of the member's picture. Without a picture, the URL is empty. */
export async function getAvatar(avatarMediaId?: string): Promise<StateAction<'UPDATE_AVATAR'>> {
  if (!avatarMediaId) return UserUpdateAvatarAction.of({ avatarURI: '', avatarMediaId });
  const { media } = accepted(await ApiService.getMedia(avatarMediaId));
  return UserUpdateAvatarAction.of({ avatarURI: media?.mediaURL, avatarMediaId });
}

export async function getPlatformTheme(): Promise<StateAction<'SAVE_RETAILER_MEDIA'>> {
  const { media } = accepted(await ApiService.getPlatformTheme());
  return SaveRetailerMediaAction.of({ medias: media });
}
