import { Analytics } from '#/core/analytics/Analytics';
import { ApiService } from '#/core/api/ApiService';
import { appAction } from '#/store/thunk';

import { loggedIn } from './loggedIn';

/** Keyboards add a blank after a completed word, and a password set with one could never be typed again. */
const credentials = (email: string, password: string) => ({ email: email.trim(), password: password.trim() });

export const signUpByEmailAction = appAction(
  'signUpByEmail',
  async ({ getState }, email: string, password: string) => {
    const reply = await ApiService.signUpByEmail(credentials(email, password));
    if (reply.status === 0) Analytics.logEvent('signUp_email');
    return loggedIn(reply, undefined, getState().user.deviceToken);
  },
);

export const signInByEmailAction = appAction(
  'signInByEmail',
  async ({ getState }, email: string, password: string) => {
    const reply = await ApiService.signInByEmail(credentials(email, password));
    if (reply.status === 0) Analytics.logEvent('signIn_email');
    return loggedIn(reply, undefined, getState().user.deviceToken);
  },
);
