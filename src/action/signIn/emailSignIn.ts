import { Analytics } from '#/core/analytics/Analytics';
import { anyStatus } from '#/core/api/api';
import { appAction } from '#/store/thunk';

import { loggedIn } from './loggedIn';

export const signUpByEmailAction = appAction('signUpByEmail', async ({ getState }, email: string, password: string) => {
  // The password is trimmed, because the member would hardly type a space at its end again.
  const reply = await anyStatus.signUpByEmail({ email: email.trim(), password: password.trim() });
  if (reply.status === 0) Analytics.logEvent('signUp_email');
  return loggedIn(reply, undefined, getState().user.deviceToken);
});

export const signInByEmailAction = appAction('signInByEmail', async ({ getState }, email: string, password: string) => {
  // The password is trimmed as in the sign-up. Otherwise one that was typed there with a space at its end would never
  // match.
  const reply = await anyStatus.signInByEmail({ email: email.trim(), password: password.trim() });
  if (reply.status === 0) Analytics.logEvent('signIn_email');
  return loggedIn(reply, undefined, getState().user.deviceToken);
});
