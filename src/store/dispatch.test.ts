/*
 * Sends functions, promises and lists through the real `stages` into a reducer that only notes the
 * type of what reaches it, so `seen` tells what got through and in which order.
 */
import { applyMiddleware, legacy_createStore as createStore } from 'redux';

import type { PlainAction } from './actionTypes';
import { type AppDispatch, stages } from './dispatch';

const seen: string[] = [];
const { dispatch } = createStore(
  (_state: unknown, { type }: { type: string }) => void seen.push(type),
  applyMiddleware(...stages),
) as unknown as { dispatch: AppDispatch };

const paused: PlainAction = { type: 'GO_BACKGROUND' };
const failed: PlainAction = { type: 'SHOW_ERROR_POPUP' };
// `createStore` dispatches an action of its own, whose type would otherwise stand first in `seen`.
beforeEach(() => void (seen.length = 0));

test('a function is run, and dispatch returns its result', () => {
  expect(dispatch((inner) => inner([paused, failed]).length)).toBe(2);
  expect(seen).toEqual(['GO_BACKGROUND', 'SHOW_ERROR_POPUP']);
});

test('a promise is awaited, and empty places in its list are skipped', async () => {
  const pending = dispatch(Promise.resolve([undefined, paused, failed]));
  // Nothing may arrive yet, although the promise is already resolved: `then` calls back only after
  // the running code has finished.
  expect(seen).toEqual([]);
  await expect(pending).resolves.toEqual([undefined, paused, failed]);
  expect(seen).toEqual(['GO_BACKGROUND', 'SHOW_ERROR_POPUP']);
});

test('a promise without an action changes nothing, and an error reaches the caller as it is', async () => {
  await expect(dispatch(Promise.resolve(undefined))).resolves.toBeUndefined();
  const reply = { status: 7 };
  await expect(dispatch(Promise.reject<PlainAction>(reply))).rejects.toBe(reply);
  expect(seen).toEqual([]);
});

test('functions in a list are not run', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const inList = jest.fn();
  dispatch([inList as never, paused]);
  // The mock function is not an action, so `reduceEach` warns once and hands it back uncalled.
  expect([inList.mock.calls.length, warn.mock.calls.length, seen]).toEqual([0, 1, ['GO_BACKGROUND']]);
  warn.mockRestore();
});
