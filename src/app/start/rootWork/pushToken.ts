import { updatePushTokenAction } from '#/action/signIn/pushToken';
import { push } from '#/platform/push';
import { UserSavePushTokenAction } from '#/store/actionTypes';
import { logFailure, type StoreAccess } from '#/store/thunk';

async function keepPushToken({ dispatch, getState }: StoreAccess, deviceToken: string): Promise<void> {
  if (!deviceToken) return;
  if (deviceToken !== getState().user.deviceToken) {
    dispatch(UserSavePushTokenAction.of({ deviceToken, registeredTokenOnServer: false }));
  }
  const { isLoggedIn, sessionId } = getState().user;
  if (isLoggedIn && sessionId) await dispatch(updatePushTokenAction(sessionId, deviceToken));
}

export const followPushToken = (store: StoreAccess): (() => void) =>
  push.onTokenRefresh((token) => void keepPushToken(store, token));

/** Phones without the system's push service have no token. */
export const readPushToken = (store: StoreAccess): Promise<void> =>
  push.getToken().then(
    (token) => keepPushToken(store, token),
    (error: unknown) => logFailure('push token', error),
  );
