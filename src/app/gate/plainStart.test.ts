/*
 * Runs `startPlain` in one simulated start and reads its mark in the next ones, with the restart
 * and the forgetting of the store stubbed.
 */
import type * as Device from '#/platform/device';

import type * as PlainStart from './plainStart';

jest.mock('#/platform/device', () => {
  const { device } = jest.requireActual<typeof Device>('#/platform/device');
  return { device: { ...device, restart: () => Promise.resolve() } };
});
jest.mock('#/store/store', () => ({ persistor: { forget: () => Promise.resolve() } }));

/** The code as it runs after the app has been started anew. */
function startApp() {
  // Drops the module's remembered answer, so just the stored mark links two starts.
  jest.resetModules();
  return jest.requireActual<typeof PlainStart>('./plainStart');
}

test('only the start after a failure is plain, however often it asks', async () => {
  const failing = startApp();
  expect(await failing.isPlainStart()).toBe(false);
  await failing.startPlain();

  const plain = startApp();
  expect([await plain.isPlainStart(), await plain.isPlainStart()]).toEqual([true, true]);
  // The second start removed the mark when it read it.
  expect(await startApp().isPlainStart()).toBe(false);
});
