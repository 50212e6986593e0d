import { Analytics } from '#/core/analytics/Analytics';
import { createListeners } from '#/core/events/listeners';
import { SESSION_EXPIRED } from '#/core/failure';
import { Popup } from '#/core/handles/popup';
import { registerNoteSession } from '#/core/handles/session';
import { R } from '#/resource/registry';
import { noteMember } from '#/store/signedInMember';
import { store } from '#/store/store';

import { isLeaving, signOutAction } from '../signIn/signOut';

/** Told of a member who is about to sign in again, before the sign-out. */
export const returningMembers = createListeners<[id: string]>();

/** Whether the member who has been asked is still signed in; nothing while nobody is being asked. */
let isAsked: (() => boolean) | undefined;

function signOut(): void {
  const { id = '', sessionId } = store.getState().user;
  Analytics.logEvent('force_logout', { id });
  returningMembers.tell(id);
  if (sessionId) void store.dispatch(signOutAction(sessionId));
}

/**
 * The platform no longer knows the session: the member can only sign in again. Many requests may fail of it at once,
 * for which there is one question.
 */
async function askToSignInAgain(isStillSignedIn: () => boolean): Promise<void> {
  const isWanted = () => isStillSignedIn() && store.getState().user.isLoggedIn && !isLeaving();
  if (isAsked?.() || !isWanted()) return;
  isAsked = isStillSignedIn;
  do {
    // Another popup may need its own answer. One that takes the question's place mostly tells of the same failure.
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
