import { keepPushToken } from '#/action/signIn/pushToken';
import { getLogger } from '#/core/log/AppLogger';
import { push } from '#/platform/push';
import type { Thunk } from '#/store/dispatch';
import { logFailure } from '#/store/thunk';

/** Asks for the permission to show pushes, and stores the phone's push token for the sign-in request. */
export const savePushToken = (): Thunk<Promise<void>> => async (dispatch) => {
  try {
    const permission = await push.permission();
    if (permission === 'denied') {
      getLogger().debug('[SKIPPED] LoginScreen hasPermission status:', permission);
      return;
    }
    // The token is needed even if the member refuses: they may allow pushes later, in the phone's settings.
    if (permission === 'not-determined') await push.requestPermission().catch(() => undefined);
    await dispatch(keepPushToken(await push.getToken()));
  } catch (error) {
    logFailure('push token', error);
  }
};
