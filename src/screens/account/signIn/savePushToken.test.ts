/*
 * Checks which push token is left in the app's store after `savePushToken`, for three states of
 * the permission.
 */
import { push } from '#/platform/push';
import type { PushPermission } from '#/platform/push.types';
import { persistor, store } from '#/store/store';

import { savePushToken } from './savePushToken';

beforeAll(() => persistor.ready);

test.each<[PushPermission, string]>([
  ['authorized', 'new'],
  ['not-determined', 'new'],
  ['denied', 'old'],
])('if the permission for pushes is %s, the sign-in sends the %s token', async (permission, told) => {
  // Stores an old token first, so that a skipped update shows. The permission request is mocked to
  // fail, and the new token must still be saved.
  store.dispatch({ type: 'SAVE_PUSH_TOKEN', data: { deviceToken: 'old' } });
  jest.spyOn(push, 'permission').mockResolvedValue(permission);
  jest.spyOn(push, 'requestPermission').mockRejectedValue(new Error('dismissed'));
  jest.spyOn(push, 'getToken').mockResolvedValue('new');
  await store.dispatch(savePushToken());
  expect(store.getState().user.deviceToken).toBe(told);
});
