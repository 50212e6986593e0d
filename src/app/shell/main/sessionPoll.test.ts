/*
 * Drives one SessionPoll through fake time and counts what it dispatches. The mocked action is its
 * own silent flag, so `dispatch.mock.calls` lists false for a call that may show a popup and true
 * for a silent one. All tests share the poll, `user` and `answer`, which the hooks reset around
 * each test.
 */
import { Failure } from '#/core/failure';
import type { StoreAccess } from '#/store/thunk';

import { SessionPoll } from './sessionPoll';

// The mock returns the flag, so the test sees which calls are silent.
jest.mock('#/action/session/sessionInfo', () => ({ getSessionInfo: (isSilent: boolean) => isSilent }));

const user = { isLoggedIn: true };
let answer: () => Promise<unknown>;
const dispatch = jest.fn((_isSilent: boolean) => answer());
const poll = new SessionPoll({ dispatch, getState: () => ({ user }) } as unknown as StoreAccess, () => false);

beforeEach(() => {
  jest.useFakeTimers();
  dispatch.mockClear();
  user.isLoggedIn = true;
  answer = () => Promise.resolve();
});
afterEach(() => {
  poll.stop();
  jest.useRealTimers();
});

test('a run makes twenty calls, the first at once, also when some fail', async () => {
  answer = () => Promise.reject(new Error('no network'));
  poll.start();
  expect(dispatch).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(19 * 5000);
  expect(dispatch).toHaveBeenCalledTimes(20);
  // The first call leaves the counter at 20 and 19 ticks lower it to 1, so the run still counts as
  // running at 95 seconds. The tick at 100 seconds finds 1 and stops without a call.
  expect(poll.isRunning).toBe(true);
  await jest.advanceTimersByTimeAsync(60_000);
  expect([dispatch.mock.calls.length, poll.isRunning]).toEqual([20, false]);
});

test('a run that is stopped before its first answer stays stopped', async () => {
  let reply: (value?: unknown) => void = () => undefined;
  answer = () => new Promise((resolve) => (reply = resolve));
  poll.start();
  poll.stop();
  // `stop` has changed the run number, so this late answer sets no interval.
  reply();
  await jest.advanceTimersByTimeAsync(20_000);
  expect(dispatch).toHaveBeenCalledTimes(1);
});

test('a new start replaces the running one, and a sign-out ends it', async () => {
  poll.start();
  await jest.advanceTimersByTimeAsync(4000);
  poll.startAfter(500);
  // Calls fall at 0, 4500 and 9500 ms. The tick due at 5000 was cancelled.
  await jest.advanceTimersByTimeAsync(500 + 5000);
  expect(dispatch).toHaveBeenCalledTimes(3);
  user.isLoggedIn = false;
  await jest.advanceTimersByTimeAsync(20_000);
  expect([dispatch.mock.calls.length, poll.isRunning]).toEqual([3, false]);
  poll.start();
  expect(dispatch).toHaveBeenCalledTimes(3);
});

test('an expired session is announced once per run', async () => {
  answer = () => Promise.reject(new Failure('expired', 'UNKNOWN_SESSION'));
  poll.start();
  await jest.advanceTimersByTimeAsync(10_000);
  poll.start();
  expect(dispatch.mock.calls.flat()).toEqual([false, true, true, false]);
});
