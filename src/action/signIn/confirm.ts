import { CommonActions } from '@react-navigation/native';

import { Analytics } from '#/core/analytics/Analytics';
import { anyStatus, api } from '#/core/api/api';
import type { SignInResponse, SocialProvider } from '#/core/api/types/session';
import { Failure } from '#/core/failure';
import type { StateAction } from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';
import { appAction, logFailure } from '#/store/thunk';

import { loggedIn } from './loggedIn';
import { lastProviderTokens } from './socialSignIn';

type NavigationCommand = ReturnType<typeof CommonActions.navigate>;

/** Requests a mail for setting a new password. Returns the command that opens the screen about it. */
async function forgotPassword(typed: string): Promise<NavigationCommand> {
  const email = typed.trim();
  try {
    await api.forgotPassword({ email });
  } catch (error) {
    logFailure('forgotPassword', error);
    throw error;
  }
  Analytics.logEvent('forgot_password');
  return CommonActions.navigate('Verify', { email });
}

/** Connects the provider's account with the address or password that the platform has asked for. */
const connect = appAction('connect', async ({ getState }, typed: { email?: string; password?: string }) => {
  const { user } = getState();
  const { providerId, providerUserId, providerEmail, displayName, tokenForBusiness } = user;
  const reply = await anyStatus.verifyConnectEmail({
    providerId: providerId as SocialProvider | undefined,
    providerUserId,
    providerEmail,
    displayName,
    tokenForBusiness,
    password: typed.password?.trim(),
    emailAddress: typed.email?.trim() || providerEmail || user.emailAddress,
    ...lastProviderTokens(),
  });
  if (reply.status === 0) Analytics.logEvent('verify_email');
  const answered: SignInResponse & { displayName?: string } = { ...reply, displayName };
  return loggedIn(answered, displayName, user.deviceToken);
});

/** Continues a refused sign-in with what the member typed: an address or a password, depending on `confirmType`. */
export const confirmAction =
  (value: string, confirmType: string): Thunk<Promise<NavigationCommand | StateAction[]>> =>
  async (dispatch) => {
    switch (confirmType) {
      case 'EMAIL_EXISTS_WITHOUT_CREDENTIALS':
      // The platform's own spelling.
      case 'EMAIL_ALREADY_EXIST_NO_PASWORD':
        return forgotPassword(value);
      case 'PASSWORD_NEED_FOR_CONFIRM_CREDENTIALS':
      case 'NEED_CONFIRM_PASSWORD':
        return dispatch(connect({ password: value }));
      case 'NEED_CONFIRM_CONNECT_EMAIL':
        return dispatch(connect({ email: value }));
      default:
        throw new Failure('unexpected', `Not support CONFIRM_TYPE: (${confirmType})`);
    }
  };
