import { isSameDay } from 'date-fns/isSameDay';

import { api } from '#/core/api/api';
import { UserSavePushTokenAction, UserUpdatePushTokenOnServerAction } from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';
import { memberAction } from '#/store/thunk';

const report = memberAction('updatePushToken', async ({ getState }, sessionId: string, token: string) => {
  const { registeredTokenOnServerDate } = getState().user;
  const now = Date.now();
  if (registeredTokenOnServerDate && isSameDay(registeredTokenOnServerDate, now)) return undefined;
  await api.updatePushToken(sessionId, token);
  return UserUpdatePushTokenOnServerAction.of({ registeredTokenOnServerDate: now });
});

/** Sends the phone's push token to the platform, at most once a day. Never fails: it resolves with the error. */
export const updatePushTokenAction =
  (sessionId: string, token: string): Thunk<Promise<unknown>> =>
  (dispatch) =>
    dispatch(report(sessionId, token)).catch((error: unknown) => error);

/** Stores the phone's push token. If a member is signed in, the platform gets it too. */
export const keepPushToken =
  (deviceToken: string): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!deviceToken) return;
    if (deviceToken !== getState().user.deviceToken) {
      dispatch(UserSavePushTokenAction.of({ deviceToken, registeredTokenOnServer: false }));
    }
    const { isLoggedIn, sessionId } = getState().user;
    if (isLoggedIn && sessionId) await dispatch(updatePushTokenAction(sessionId, deviceToken));
  };
