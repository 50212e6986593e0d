import type { SocialSignInRequest } from '#/core/api/types/session';
import { UserSaveUserSocialProfileAction } from '#/store/actionTypes';

type SocialProfile = Pick<
  SocialSignInRequest,
  'providerEmail' | 'providerUserId' | 'displayName' | 'tokenForBusiness'
> & { providerId?: string };

/** Keeps whom the provider has signed in, for the confirmation to send; what else the record holds are its tokens. */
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
