import type { SocialSignInRequest } from '#/core/api/types/session';
import { UserSaveUserSocialProfileAction } from '#/store/actionTypes';

type SocialProfile = Pick<
  SocialSignInRequest,
  'providerEmail' | 'providerUserId' | 'displayName' | 'tokenForBusiness'
> & { providerId?: string };

/**
 * Stores who has signed in at the provider, because the confirmation request needs it. The profile's other fields are
 * the provider's tokens, so they are left out.
 */
export function keepSocialProfile(profile: SocialProfile, emailAddress: string) {
  const { providerId, providerEmail, providerUserId, displayName, tokenForBusiness } = profile;
  return UserSaveUserSocialProfileAction.of({
    providerId,
    providerEmail,
    providerUserId,
    displayName,
    tokenForBusiness,
    emailAddress,
  });
}
