import { keepPushToken } from '#/action/signIn/pushToken';
import { getLogger } from '#/core/log/AppLogger';
import { push } from '#/platform/push';
import type { Thunk } from '#/store/dispatch';
import { logFailure } from '#/store/thunk';

/** Asks whether pushes may come, and keeps the phone's token so that the sign-in can tell the platform of it. */
export const savePushToken = (): Thunk<Promise<void>> => async (dispatch) => {
  try {
    const permission = await push.permission();
    if (permission === 'denied') {
      getLogger().debug('[SKIPPED] LoginScreen hasPermission status:', permission);
      return;
    }
    // A token is needed whatever the answer: the member may allow pushes later, in the phone's settings.
    if (permission === 'not-determined') await push.requestPermission().catch(() => undefined);
    await dispatch(keepPushToken(await push.getToken()));
  } catch (error) {
    logFailure('push token', error);
  }
};
