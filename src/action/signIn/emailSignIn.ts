import { Analytics } from '#/core/analytics/Analytics';
import { ApiService } from '#/core/api/ApiService';
import { appAction } from '#/store/thunk';

import { loggedIn } from './loggedIn';

export const signUpByEmailAction = appAction('signUpByEmail', async ({ getState }, email: string, password: string) => {
  // A blank at the end of a new password would hardly be typed again.
  const reply = await ApiService.signUpByEmail({ email: email.trim(), password: password.trim() });
  if (reply.status === 0) Analytics.logEvent('signUp_email');
  return loggedIn(reply, undefined, getState().user.deviceToken);
});

export const signInByEmailAction = appAction('signInByEmail', async ({ getState }, email: string, password: string) => {
  // The same as at sign-up, or a password typed there with a blank at its end would never fit again.
  const reply = await ApiService.signInByEmail({ email: email.trim(), password: password.trim() });
  if (reply.status === 0) Analytics.logEvent('signIn_email');
  return loggedIn(reply, undefined, getState().user.deviceToken);
});
