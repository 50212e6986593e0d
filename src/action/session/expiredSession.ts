import { Analytics } from '#/core/analytics/Analytics';
import { createListeners } from '#/core/events/listeners';
import { SESSION_EXPIRED } from '#/core/failure';
import { Popup } from '#/core/handles/popup';
import { registerNoteSession } from '#/core/handles/session';
import { R } from '#/resource/registry';
import { noteMember } from '#/store/signedInMember';
import { store } from '#/store/store';

import { isLeaving, signOutAction } from '../signIn/signOut';

/** Notified before the sign-out of a member who is about to sign in again. */
export const returningMembers = createListeners<[id: string]>();

/** Set while the question is open. Returns whether the member who was asked is still signed in. */
let isAsked: (() => boolean) | undefined;

function signOut(): void {
  const { id = '', sessionId } = store.getState().user;
  Analytics.logEvent('force_logout', { id });
  returningMembers.tell(id);
  if (sessionId) void store.dispatch(signOutAction(sessionId));
}

/**
 * The platform no longer knows the session, so the member has to sign in again. Many requests may fail at once, but the
 * app asks only one question.
 */
async function askToSignInAgain(isStillSignedIn: () => boolean): Promise<void> {
  const isWanted = () => isStillSignedIn() && store.getState().user.isLoggedIn && !isLeaving();
  if (isAsked?.() || !isWanted()) return;
  isAsked = isStillSignedIn;
  do {
    // Another popup may need its own answer first. A popup that replaces the question usually reports the same failure,
    // so the app asks again after it.
    await Popup.whenClosed();
    if (!isWanted()) break;
    await Popup.showPopup({
      title: '',
      message: R.I18n.t(SESSION_EXPIRED),
      options: [{ text: R.I18n.t('back_to_signin'), onPress: () => isWanted() && signOut() }],
      onBackPress: () => undefined,
    });
  } while (Popup.isOpen());
  isAsked = undefined;
}

registerNoteSession(() => {
  const isStillSignedIn = noteMember();
  return () => void askToSignInAgain(isStillSignedIn);
});
