import { Analytics } from '#/core/analytics/Analytics';
import { api, endSession } from '#/core/api/api';
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import { patiently } from '#/core/api/patiently';
import { askUntilKnown } from '#/core/askUntilKnown';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { Cookie } from '#/core/cookie';
import { FetchStatusMap } from '#/core/events/FetchStatusMap';
import { subscriptionState } from '#/core/events/subscriptionState';
import { Failure, kindOf } from '#/core/failure';
import { sleep } from '#/core/utils/waiting';
import { signInProviders } from '#/platform/signIn';
import { LeftSessionEndedAction, LoggedOutAction, UserSaveGoogleUserAction } from '#/store/actionTypes';
import type { AppDispatch, Thunk } from '#/store/dispatch';
import type { LeftSession } from '#/store/memberRecords';
import { noteMember } from '#/store/signedInMember';
import { logFailure, required } from '#/store/thunk';

import { updateStatusMessages } from '../inbox/inboxActions';

/** Deletes the member's data that the phone keeps outside the state. */
function clearTraces(): void {
  Cookie.clear().catch((error: unknown) => logFailure('clear cookies', error));
  subscriptionState.clearProductUsed();
  FetchStatusMap.clearAllStatus();
}

/** Otherwise, the provider's own session on this phone would sign in the next member as this one. */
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

/** Whether the session is over. A refusal means that too: the platform does not know the session. */
async function isEnded({ sessionId, token, environment }: LeftSession): Promise<boolean> {
  const home = ConfigLoader.envs.find(({ name }) => name === environment);
  // A developer has removed this server from the list.
  if (!home) return true;
  try {
    await endSession(home, sessionId, token);
    return true;
  } catch (error) {
    return kindOf(error) === 'refused' || kindOf(error) === 'expired';
  }
}

/**
 * Ends the sessions whose sign-out has not reached the platform. Until then, it sends those members' messages to this
 * phone. Sessions that fail again wait for the next call.
 */
export const endLeftSessions = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const ending = getState().leftSessions.waiting.map(async (session) => {
    if (await isEnded(session)) dispatch(LeftSessionEndedAction.of({ session }));
  });
  await Promise.all(ending);
};

/** Otherwise, messages that the member has read or deleted would come back with the next sign-in. */
async function sendLastMarks(dispatch: AppDispatch): Promise<void> {
  try {
    // Two calls: each sends one change per message, and a message may be both read and deleted.
    await dispatch(updateStatusMessages());
    await dispatch(updateStatusMessages());
  } catch {
    // The action has logged the error.
  }
}

let departures = 0;

/** Whether a sign-out or the end of a membership is running. The app must not ask for a new sign-in then. */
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

/** How long a sign-out waits for the platform, in milliseconds. */
const PATIENCE = 5000;

/**
 * Signs the member out, on this phone in any case. If the platform does not answer, the state keeps the session, and it
 * is ended later.
 */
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
    const tellPlatform = async () => {
      await sendLastMarks(dispatch);
      return isEnded({ sessionId, token: user.jwtToken, environment: user.sessionHome });
    };
    const succeed = await Promise.race([tellPlatform(), sleep(PATIENCE).then(() => false)]);
    if (succeed) {
      await signOutOfProvider(user.providerId, dispatch);
      Analytics.logEvent('logged_out');
    }
    // Do not sign out another member who has signed in meanwhile, or is about to.
    if (isStillSignedIn() && AuthenticationHolder.authentication === held) dispatch(LoggedOutAction.of({ succeed }));
    done?.();
  });

/**
 * Signs the member out before the call returns, whatever the platform answers. The platform is told at once, and again
 * later if that fails. For developers who switch servers, often because one does not answer.
 */
export const signOutAtOnce = (): Thunk<void> => (dispatch, getState) => {
  const { providerId } = getState().user;
  clearTraces();
  dispatch(LoggedOutAction.of({ succeed: false }));
  void dispatch(endLeftSessions());
  void signOutOfProvider(providerId, dispatch);
};

/** Id of a member whose deletion was requested, but whose answer was lost. */
let inDoubt: string | undefined;

/**
 * Ends the membership for good, or throws the platform's reason. If the answer is lost, the app asks again: it must not
 * show former members as members, or the other way round.
 */
export const deleteMeAction = (): Thunk<Promise<void>> =>
  departure(async (dispatch, getState) => {
    const { person, providerId } = getState().user;
    const personId = required(person?.id, 'PERSON_NOT_FOUND');
    const isStillSignedIn = noteMember();
    const ask = () => api.deleteUser(personId);
    const answer = await askUntilKnown(() => patiently(ask, isStillSignedIn), inDoubt === personId);
    inDoubt = answer.kind === 'unknown' ? personId : undefined;
    // An expired session means that the deletion worked: former members have no session.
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
