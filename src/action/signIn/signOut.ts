import { Analytics } from '#/core/analytics/Analytics';
import { ApiService } from '#/core/api/ApiService';
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import { Cookie } from '#/core/cookie';
import { FetchStatusMap } from '#/core/events/FetchStatusMap';
import { subscriptionState } from '#/core/events/subscriptionState';
import { signInProviders } from '#/platform/signIn';
import { LoggedOutAction, UserSaveGoogleUserAction, Validation } from '#/store/actionTypes';
import type { AppDispatch, Thunk } from '#/store/dispatch';
import { noteMember } from '#/store/signedInMember';
import { logFailure } from '#/store/thunk';

import { required } from '../required';

/** What the phone keeps of a member beside the state. */
function clearTraces(): void {
  Cookie.clear().catch((error: unknown) => logFailure('clear cookies', error));
  subscriptionState.clearProductUsed();
  FetchStatusMap.clearAllStatus();
}

/** The provider's own session on this phone would sign the next member in as this one. */
async function signOutOfProvider(providerId: string | undefined, dispatch: AppDispatch): Promise<void> {
  try {
    const provider = providerId?.toLowerCase();
    if (provider === 'facebook') await signInProviders.facebook.signOut();
    if (provider !== 'google') return;
    await signInProviders.google.signOut();
    dispatch(UserSaveGoogleUserAction.of({ googleUser: undefined }));
  } catch (error) {
    logFailure('sign out of provider', error);
  }
}

/**
 * Whether the platform has ended the session. The token goes with this one request only: it may be that of a member
 * who left this phone while it was offline.
 */
async function endSession(sessionId: string, token: string | undefined): Promise<boolean> {
  const held = AuthenticationHolder.authentication;
  try {
    if (token) AuthenticationHolder.authentication = { credentials: token };
    // The client takes the token while it is called, not later.
    const answer = ApiService.signOut(sessionId);
    AuthenticationHolder.authentication = held;
    return (await answer).status === 0;
  } catch (error) {
    // A session that the platform does not know needs no ending.
    return error instanceof Error && error.message === 'UNKNOWN_SESSION';
  }
}

/**
 * Signs the member out, on the phone in any case. What the platform did not hear of stays noted in the state, and
 * the shell sends this action again later; it then ends that old session.
 */
export const signOutAction =
  (sessionId: string, done?: () => void): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { connection, user } = getState();
    const finish = (succeed: boolean) => {
      // Another vain attempt for a member who has gone already is no news, and would empty the database again.
      if (succeed || user.isLoggedIn) dispatch(LoggedOutAction.of({ succeed }));
    };
    clearTraces();
    if (!connection.isConnected) {
      done?.();
      finish(false);
      return;
    }
    const isStillSignedIn = noteMember();
    const held = AuthenticationHolder.authentication;
    const succeed = await endSession(sessionId, user.signOutToken ?? user.jwtToken);
    if (succeed) {
      await signOutOfProvider(user.providerId, dispatch);
      Analytics.logEvent('logged_out');
    }
    // Whoever has signed in meanwhile, or is about to, stays.
    if (isStillSignedIn() && AuthenticationHolder.authentication === held) finish(succeed);
    done?.();
  };

/** Ends the membership for good; answers whether the platform did so. */
export const deleteMeAction = (): Thunk<Promise<boolean>> => async (dispatch, getState) => {
  const { person, providerId } = getState().user;
  const personId = required(person?.id, Validation.PERSON_NOT_FOUND);
  const isStillSignedIn = noteMember();
  try {
    const { status } = await ApiService.deleteUser(personId);
    if (status !== 0) return false;
  } catch (error) {
    logFailure('[action/auth] deleteMeAction ERROR.', error);
    throw error;
  }
  if (!isStillSignedIn()) return true;
  clearTraces();
  await signOutOfProvider(providerId, dispatch);
  dispatch(LoggedOutAction.of({ succeed: true }));
  return true;
};
