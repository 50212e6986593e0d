import { keepPushToken } from '#/action/signIn/pushToken';
import { push } from '#/platform/push';
import { logFailure, type StoreAccess } from '#/store/thunk';

export const followPushToken = ({ dispatch }: StoreAccess): (() => void) =>
  push.onTokenRefresh((token) => void dispatch(keepPushToken(token)));

/** Phones without a push service have no token. This only logs the failure. */
export const readPushToken = ({ dispatch }: StoreAccess): Promise<void> =>
  push.getToken().then(
    (token) => dispatch(keepPushToken(token)),
    (error: unknown) => logFailure('push token', error),
  );
