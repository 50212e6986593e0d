import { fetchMessageHeaders } from '#/action/inbox/inboxActions';
import { upgradeNativeAppAction, UPGRADED_PREFERENCE } from '#/action/nativeUpgrade';
import { loggedIn } from '#/action/signIn/loggedIn';
import { anyStatus } from '#/core/api/api';
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import { ApiContentType } from '#/core/api/contentTypes';
import { patiently } from '#/core/api/patiently';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { Failure, refusal } from '#/core/failure';
import { preferences } from '#/platform/preferences';
import { LoggedOutAction, UserLoggedInV41Action } from '#/store/actionTypes';
import { noteMember } from '#/store/signedInMember';
import { persistor } from '#/store/store';
import { logFailure, optional, type StoreAccess } from '#/store/thunk';

import { eraseEarlierSession, readEarlierSession } from './earlierApp';

/*
 * Restores old sessions. If a request fails for a temporary reason, the function fails too, and the start is tried
 * again. A session that the platform rejects is given up. Otherwise every start would fail, and the member could never
 * use the app.
 */

const isDead = (error: unknown): boolean =>
  error instanceof Failure &&
  (error.kind === 'expired' ||
    (error.kind === 'refused' && [401, 403].includes(error.httpStatus ?? error.status ?? 0)));

/** Takes over the session of the earlier native app, once per installation. */
export async function takeOverEarlierSession({ dispatch, getState }: StoreAccess): Promise<void> {
  const { sessionId, displayName } = await readEarlierSession();
  // Not marked as done: maybe it just could not be read this time.
  if (!sessionId) return;
  try {
    dispatch(await upgradeNativeAppAction(sessionId, displayName, getState().user.deviceToken));
  } catch (error) {
    if (!isDead(error)) throw error;
    logFailure('The earlier session cannot be taken over', error);
  }
  // Store the new session before the old one is erased.
  await persistor.flush();
  await Promise.all([preferences.setItem(UPGRADED_PREFERENCE, 'true'), eraseEarlierSession()]).catch((error: unknown) =>
    logFailure('The takeover cannot be noted', error),
  );
}

/** Gets a bearer token for a member who signed in with an older protocol. The newest protocol needs one. */
export async function upgradeToToken({ dispatch, getState }: StoreAccess): Promise<void> {
  const { isLoggedIn, sessionId, jwtToken } = getState().user;
  const needsToken = ConfigLoader.activeEnv()?.CONTENT_TYPE === ApiContentType.V4_1.contentType;
  if (!needsToken || !isLoggedIn || !sessionId || jwtToken || !anyStatus.upgradeToJWTSecurity) return;
  try {
    const reply = await anyStatus.upgradeToJWTSecurity(sessionId);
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

/** After a plain start, the state only knows the session. This fetches all data that a sign-in brings. */
export async function bringMemberBack({ dispatch, getState }: StoreAccess): Promise<void> {
  const { isLoggedIn, accounts, sessionId, jwtToken, displayName, deviceToken } = getState().user;
  if (!isLoggedIn || accounts) return;
  try {
    // The sign-in may have just sent the same request, and the app refuses equal requests for four seconds.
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
