import { upgradeNativeAppAction, UPGRADED_PREFERENCE } from '#/action/nativeUpgrade';
import { ApiService } from '#/core/api/ApiService';
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import { ApiContentType } from '#/core/api/contentTypes';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { preferences } from '#/platform/preferences';
import { LoggedOutAction, UserLoggedInV41Action } from '#/store/actionTypes';
import { logFailure, type StoreAccess } from '#/store/thunk';

import { readEarlierSession } from './earlierApp';
import { isOutOfReach } from './failures';

/*
 * Old sessions that are carried over. Each fails only when the platform cannot be reached. One that the platform
 * refuses is given up: asking again at every start would keep the member out for good.
 */

/** Signs the member of the earlier native app in, once in the life of an installation. */
export async function takeOverEarlierSession({ dispatch, getState }: StoreAccess): Promise<void> {
  const { sessionId, displayName } = await readEarlierSession();
  try {
    dispatch(await upgradeNativeAppAction(sessionId, displayName, getState().user.deviceToken));
  } catch (error) {
    if (isOutOfReach(error)) throw error;
    logFailure('The earlier session cannot be taken over', error);
  }
  preferences
    .setItem(UPGRADED_PREFERENCE, 'true')
    .catch((error: unknown) => logFailure('The takeover cannot be noted', error));
}

/** Gives a member who signed in under an older protocol the bearer token that the newest one asks for. */
export async function upgradeToToken({ dispatch, getState }: StoreAccess): Promise<void> {
  const { isLoggedIn, sessionId, jwtToken } = getState().user;
  const needsToken = ConfigLoader.activeEnv()?.CONTENT_TYPE === ApiContentType.V4_1.contentType;
  if (!needsToken || !isLoggedIn || !sessionId || jwtToken) return;
  try {
    const reply = await ApiService.upgradeToJWTSecurity?.(sessionId);
    if (reply?.jwtToken) {
      AuthenticationHolder.authentication = { credentials: reply.jwtToken };
      dispatch(UserLoggedInV41Action.of({ jwtToken: reply.jwtToken }));
    } else if (reply?.status) throw reply;
  } catch (error) {
    if (isOutOfReach(error)) throw error;
    logFailure('The old session is refused', error);
    dispatch(LoggedOutAction.of({ succeed: true }));
  }
}
