import { Analytics } from '#/core/analytics/Analytics';
import { SESSION_EXPIRED } from '#/core/failure';
import { Popup } from '#/core/handles/popup';
import { R } from '#/resource/registry';
import type { StoreAccess } from '#/store/thunk';

import { signOutAction } from '../signIn/signOut';

let isAsking = false;

/**
 * The platform no longer knows the session: the member can only sign in again. The session is polled every few
 * seconds, so the question is not asked again while it is on the screen.
 */
export async function askToSignInAgain({ dispatch, getState }: StoreAccess, reportsLogout: boolean): Promise<void> {
  const { isLoggedIn, id = '', sessionId } = getState().user;
  if (!isLoggedIn || isAsking) return;
  isAsking = true;
  const signOut = () => {
    if (reportsLogout) Analytics.logEvent('force_logout', { id });
    if (sessionId) void dispatch(signOutAction(sessionId));
  };
  try {
    await Popup.showPopup({
      title: '',
      message: R.I18n.t(SESSION_EXPIRED),
      options: [{ text: R.I18n.t('back_to_signin'), onPress: signOut }],
      onBackPress: () => undefined,
    });
  } finally {
    isAsking = false;
  }
}
