import { push } from '#/platform/push';
import type { PushPermission } from '#/platform/push.types';

import { savePushToken } from './savePushToken';

/** What is stored for a phone whose token is "new". */
async function stored(permission: PushPermission, deviceToken: string): Promise<unknown> {
  jest.spyOn(push, 'permission').mockResolvedValue(permission);
  jest.spyOn(push, 'requestPermission').mockRejectedValue(new Error('dismissed'));
  jest.spyOn(push, 'getToken').mockResolvedValue('new');
  const dispatch = jest.fn();
  await savePushToken()(dispatch, () => ({ user: { deviceToken } }) as never);
  return dispatch.mock.lastCall?.[0].data;
}

test('the token is kept for the sign-in, unless pushes were refused before or it is known', async () => {
  const token = { deviceToken: 'new', registeredTokenOnServer: false };
  expect(await stored('authorized', 'old')).toEqual(token);
  expect(await stored('not-determined', 'old')).toEqual(token);
  expect(await stored('denied', 'old')).toBeUndefined();
  expect(await stored('authorized', 'new')).toBeUndefined();
});
