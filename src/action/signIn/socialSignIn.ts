/*
 * Signs a member in with an account of an outside provider. The provider's account is turned into
 * a request for the platform, and the reply goes on to `loggedIn` together with that request,
 * whatever its status. The provider's tokens stay behind in a module variable, which
 * `lastProviderTokens` reads. Google takes a detour that also keeps the chosen account in the
 * store.
 */
import { Analytics } from '#/core/analytics/Analytics';
import { anyStatus } from '#/core/api/api';
import type { SignInResponse, SocialProvider, SocialSignInRequest } from '#/core/api/types/session';
import { Failure } from '#/core/failure';
import { signInProviders } from '#/platform/signIn';
import type { ProviderAccount, SignInProviders } from '#/platform/signIn.types';
import { UserSaveGoogleUserAction } from '#/store/actionTypes';
import { appAction, type StoreAccess } from '#/store/thunk';

import { loggedIn } from './loggedIn';

/**
 * Also the `reply` of a refused sign-in. With it, the screens offer to connect the provider's account with an address.
 */
export interface SocialSignInReply extends SignInResponse {
  displayName?: string;
  request: SocialSignInRequest;
}

const providerIds: Record<keyof SignInProviders, SocialProvider> = {
  google: 'Google',
  facebook: 'Facebook',
  line: 'Line',
  apple: 'Apple',
};

/**
 * Replaced before the platform is asked, so a refused sign-in still leaves its tokens here.
 */
let providerTokens: Pick<ProviderAccount, 'idToken' | 'accessToken'> = {};

/** Tokens of the last sign-in through a provider. It may still wait for an address or a password. */
export const lastProviderTokens = () => providerTokens;

async function signInWithGoogle({ dispatch, getState }: StoreAccess): Promise<ProviderAccount> {
  if (getState().user.googleUser) {
    // Otherwise Google would take the last account without asking.
    await signInProviders.google.signOut();
    // Cleared before the new sign-in starts. If that one fails, the store no longer names an
    // account that is already signed out.
    dispatch(UserSaveGoogleUserAction.of({ googleUser: undefined }));
  }
  const account = await signInProviders.google.signIn();
  const { userId, email, displayName } = account;
  dispatch(UserSaveGoogleUserAction.of({ googleUser: { userId, email, displayName } }));
  return account;
}

export const socialAuthAction = appAction('socialAuth', async (store, provider: keyof SignInProviders) => {
  // `hasOwn` also turns away inherited keys such as `toString`, which a plain lookup would find.
  if (!Object.hasOwn(providerIds, provider)) {
    throw new Failure('unexpected', `Not support provider (${String(provider)})`);
  }
  const account = provider === 'google' ? await signInWithGoogle(store) : await signInProviders[provider].signIn();
  const { idToken, accessToken, userId, email, displayName, tokenForBusiness } = account;
  providerTokens = { idToken, accessToken };
  const request: SocialSignInRequest = {
    providerId: providerIds[provider],
    providerUserId: userId,
    providerEmail: email,
    displayName,
    tokenForBusiness,
    password: '',
    emailAddress: '',
    accessToken,
    idToken,
  };
  const reply = await anyStatus.signInBySocial(request);
  // Only status 0 is counted as a login; other replies still reach `loggedIn`.
  if (reply.status === 0) Analytics.logEvent(`login_${provider}`);
  const answered: SocialSignInReply = { ...reply, displayName, request };
  return loggedIn(answered, displayName, store.getState().user.deviceToken);
});
