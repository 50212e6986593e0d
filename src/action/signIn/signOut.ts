import { Analytics } from '#/core/analytics/Analytics';
import { ApiService, endSession } from '#/core/api/ApiService';
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import { patiently } from '#/core/api/patiently';
import { askUntilKnown } from '#/core/askUntilKnown';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { Cookie } from '#/core/cookie';
import { FetchStatusMap } from '#/core/events/FetchStatusMap';
import { subscriptionState } from '#/core/events/subscriptionState';
import { accepted, Failure, kindOf } from '#/core/failure';
import { signInProviders } from '#/platform/signIn';
import { LeftSessionEndedAction, LoggedOutAction, UserSaveGoogleUserAction, Validation } from '#/store/actionTypes';
import type { AppDispatch, Thunk } from '#/store/dispatch';
import type { LeftSession } from '#/store/memberRecords';
import { noteMember } from '#/store/signedInMember';
import { logFailure } from '#/store/thunk';

import { updateStatusMessages } from '../inbox/inboxActions';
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

/** Whether the platform has answered; a session that it does not know, or no longer, needs no ending. */
async function isEnded({ sessionId, token, environment }: LeftSession): Promise<boolean> {
  const home = ConfigLoader.envs.find(({ name }) => name === environment);
  // A server that a developer has taken off the list.
  if (!home) return true;
  try {
    accepted(await endSession(home, sessionId, token));
    return true;
  } catch (error) {
    return kindOf(error) === 'refused' || kindOf(error) === 'expired';
  }
}

/**
 * Ends the sessions of members who left this phone without the platform hearing of it: until then it sends their
 * messages here. What fails again waits for the next call.
 */
export const endLeftSessions = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const ending = getState().leftSessions.waiting.map(async (session) => {
    if (await isEnded(session)) dispatch(LeftSessionEndedAction.of({ session }));
  });
  await Promise.all(ending);
};

/** What the member has read and deleted would come back with the next sign-in if the platform never heard of it. */
async function sendMarks(dispatch: AppDispatch): Promise<void> {
  try {
    // One call takes one change a message, and one that was read may be deleted too.
    await dispatch(updateStatusMessages());
    await dispatch(updateStatusMessages());
  } catch {
    // The action has logged it.
  }
}

let departures = 0;

/** Whether the member is being signed out or ends the membership: that their session ends is what they want. */
export const isLeaving = (): boolean => departures > 0;

const departure =
  (work: Thunk<Promise<void>>): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    departures++;
    try {
      await work(dispatch, getState);
    } finally {
      departures--;
    }
  };

/** Signs the member out, on the phone in any case. What the platform did not hear of stays noted in the state. */
export const signOutAction = (sessionId: string, done?: () => void): Thunk<Promise<void>> =>
  departure(async (dispatch, getState) => {
    const { connection, user } = getState();
    clearTraces();
    if (!connection.isConnected) {
      done?.();
      dispatch(LoggedOutAction.of({ succeed: false }));
      return;
    }
    const isStillSignedIn = noteMember();
    const held = AuthenticationHolder.authentication;
    await sendMarks(dispatch);
    const succeed = await isEnded({ sessionId, token: user.jwtToken, environment: user.sessionHome });
    if (succeed) {
      await signOutOfProvider(user.providerId, dispatch);
      Analytics.logEvent('logged_out');
    }
    // Whoever has signed in meanwhile, or is about to, stays.
    if (isStillSignedIn() && AuthenticationHolder.authentication === held) dispatch(LoggedOutAction.of({ succeed }));
    done?.();
  });

/**
 * Signs the member out before the call returns, whatever the platform answers: it is told right away, and again later
 * when that fails. For developers who change servers, often because one does not answer.
 */
export const signOutAtOnce = (): Thunk<void> => (dispatch, getState) => {
  const { providerId } = getState().user;
  clearTraces();
  dispatch(LoggedOutAction.of({ succeed: false }));
  void dispatch(endLeftSessions());
  void signOutOfProvider(providerId, dispatch);
};

/** Of whom the platform has not said yet whether they have left. */
let inDoubt: string | undefined;

/**
 * Ends the membership for good, or fails with the platform's reason. A lost answer is asked for again: whoever has left
 * must not seem to be a member still, nor the other way round.
 */
export const deleteMeAction = (): Thunk<Promise<void>> =>
  departure(async (dispatch, getState) => {
    const { person, providerId } = getState().user;
    const personId = required(person?.id, Validation.PERSON_NOT_FOUND);
    const isStillSignedIn = noteMember();
    const ask = async () => accepted(await ApiService.deleteUser(personId));
    const answer = await askUntilKnown(() => patiently(ask, isStillSignedIn), inDoubt === personId);
    inDoubt = answer.kind === 'unknown' ? personId : undefined;
    // Nobody has a session who is no member any more.
    const hasLeft = answer.kind === 'done' || (answer.kind === 'unknown' && kindOf(answer.error) === 'expired');
    if (!hasLeft) {
      logFailure('[action/auth] deleteMeAction ERROR.', answer.error);
      throw answer.kind === 'unknown'
        ? new Failure('cutOff', 'withdrawal_unknown', { cause: answer.error })
        : answer.error;
    }
    if (!isStillSignedIn()) return;
    clearTraces();
    await signOutOfProvider(providerId, dispatch);
    dispatch(LoggedOutAction.of({ succeed: true }));
  });
