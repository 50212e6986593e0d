import { isSameDay } from 'date-fns/isSameDay';

import { ApiService } from '#/core/api/ApiService';
import { UserUpdatePushTokenOnServerAction } from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';
import { memberAction } from '#/store/thunk';

import { accepted } from '../reply';

const report = memberAction('updatePushToken', async ({ getState }, sessionId: string, token: string) => {
  const { registeredTokenOnServerDate } = getState().user;
  const now = Date.now();
  if (registeredTokenOnServerDate && isSameDay(registeredTokenOnServerDate, now)) return undefined;
  accepted(await ApiService.updatePushToken(sessionId, token));
  return UserUpdatePushTokenOnServerAction.of({ registeredTokenOnServerDate: now });
});

/** Tells the platform once a day where to send pushes. Resolves with the failure when there is one. */
export const updatePushTokenAction =
  (sessionId: string, token: string): Thunk<Promise<unknown>> =>
  (dispatch) =>
    dispatch(report(sessionId, token)).catch((error: unknown) => error);
