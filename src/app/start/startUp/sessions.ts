import { fetchMessageHeaders } from '#/action/inbox/inboxActions';
import { upgradeNativeAppAction, UPGRADED_PREFERENCE } from '#/action/nativeUpgrade';
import { optional } from '#/action/optional';
import { loggedIn } from '#/action/signIn/loggedIn';
import { ApiService } from '#/core/api/ApiService';
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import { ApiContentType } from '#/core/api/contentTypes';
import { patiently } from '#/core/api/patiently';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { Failure, refusal } from '#/core/failure';
import { preferences } from '#/platform/preferences';
import { LoggedOutAction, UserLoggedInV41Action } from '#/store/actionTypes';
import { noteMember } from '#/store/signedInMember';
import { persistor } from '#/store/store';
import { logFailure, type StoreAccess } from '#/store/thunk';

import { eraseEarlierSession, readEarlierSession } from './earlierApp';

/*
 * Old sessions that are carried over. Each fails for whatever may pass, so that the start is tried again. Only one that
 * the platform does not know or allow is given up: asking again at every start would keep the member out for good.
 */

const isDead = (error: unknown): boolean =>
  error instanceof Failure &&
  (error.kind === 'expired' ||
    (error.kind === 'refused' && [401, 403].includes(error.httpStatus ?? error.status ?? 0)));

/** Signs the member of the earlier native app in, once in the life of an installation. */
export async function takeOverEarlierSession({ dispatch, getState }: StoreAccess): Promise<void> {
  const { sessionId, displayName } = await readEarlierSession();
  // Perhaps it could only not be read this time.
  if (!sessionId) return;
  try {
    dispatch(await upgradeNativeAppAction(sessionId, displayName, getState().user.deviceToken));
  } catch (error) {
    if (!isDead(error)) throw error;
    logFailure('The earlier session cannot be taken over', error);
  }
  // The old session goes only when the new one is stored.
  await persistor.flush();
  await Promise.all([preferences.setItem(UPGRADED_PREFERENCE, 'true'), eraseEarlierSession()]).catch((error: unknown) =>
    logFailure('The takeover cannot be noted', error),
  );
}

/** Gives a member who signed in under an older protocol the bearer token that the newest one asks for. */
export async function upgradeToToken({ dispatch, getState }: StoreAccess): Promise<void> {
  const { isLoggedIn, sessionId, jwtToken } = getState().user;
  const needsToken = ConfigLoader.activeEnv()?.CONTENT_TYPE === ApiContentType.V4_1.contentType;
  if (!needsToken || !isLoggedIn || !sessionId || jwtToken || !ApiService.upgradeToJWTSecurity) return;
  try {
    const reply = await ApiService.upgradeToJWTSecurity(sessionId);
    const { jwtToken: credentials } = reply;
    if (!credentials && reply.status) throw refusal(reply);
    if (!credentials) return;
    AuthenticationHolder.authentication = { credentials };
    dispatch(UserLoggedInV41Action.of({ jwtToken: credentials }));
  } catch (error) {
    if (!isDead(error)) throw error;
    logFailure('The old session is refused', error);
    dispatch(LoggedOutAction.of({ succeed: true }));
  }
}

/** The last run has left only who is signed in: all that a sign-in brings is fetched again. */
export async function bringMemberBack({ dispatch, getState }: StoreAccess): Promise<void> {
  const { isLoggedIn, accounts, sessionId, jwtToken, displayName, deviceToken } = getState().user;
  if (!isLoggedIn || accounts) return;
  try {
    // It asks what the sign-in itself may have asked a moment ago.
    dispatch(
      await patiently(() => loggedIn({ status: 0, sessionId, jwtToken }, displayName, deviceToken), noteMember()),
    );
  } catch (error) {
    if (!isDead(error)) throw error;
    logFailure('The session is refused', error);
    dispatch(LoggedOutAction.of({ succeed: true }));
    return;
  }
  const { sessionId: session = '', inboxId = '' } = getState().user;
  await optional('Messages', dispatch(fetchMessageHeaders(session, inboxId)));
}
