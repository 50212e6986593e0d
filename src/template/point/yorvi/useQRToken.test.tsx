/*
 * Runs `useQRToken` with fake timers, a tiny store and a fake navigation, and checks when it asks
 * for a token and what it reports. `open` mounts the hook and returns controls for the connection
 * and the screen's focus. Each test sets the answers of `ask` before it calls `open`, because
 * mounting already sends the first request if the member is online.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react';
import type { ContextType, ReactNode } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import { ApiService } from '#/core/api/ApiService';
import { Failure } from '#/core/failure';

import { useQRToken } from './useQRToken';

/**
 * The one kind of failure after which the hook tries again, a second later.
 */
const lost = new Failure('cutOff', 'error_network_request_failed');
/**
 * The hook multiplies `expiration` by 1000, so this token lasts 60,000 ms.
 */
const token = (jwtToken: string) => ({ status: 0, jwtToken, expiration: 60 });
/**
 * The async variant also lets promises settle between timers, so an answer that follows a timer is
 * handled within the same call.
 */
const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

let ask: jest.Mock;
beforeEach(() => {
  jest.useFakeTimers();
  ask = jest.fn();
  Object.assign(ApiService, { generateJwtTokenForQR: ask });
});
afterEach(() => jest.useRealTimers());

async function open(isConnected = true) {
  // The store holds nothing but the connection, and its reducer ignores other actions.
  const store = legacy_createStore((state = { connection: { isConnected } }, action: { type: string; on?: boolean }) =>
    action.type === 'connection' ? { connection: { isConnected: Boolean(action.on) } } : state,
  );
  const listeners = new Set<() => void>();
  const screen = { isFocused: true };
  const navigation = {
    isFocused: () => screen.isFocused,
    // The event's name is ignored: focus and blur listeners share one set, and each is removed by
    // the function returned here.
    addListener: (_name: string, listener: () => void) => (listeners.add(listener), () => listeners.delete(listener)),
  } as unknown as ContextType<typeof NavigationContext>;
  const onError = jest.fn();
  const { result } = renderHook(() => useQRToken({ onError }), {
    wrapper: ({ children }: { children: ReactNode }) => (
      <Provider store={store}>
        <NavigationContext value={navigation}>{children}</NavigationContext>
      </Provider>
    ),
  });
  // No time passes here, but the first request gets to settle before the test looks at the result.
  await pass(0);
  return {
    result,
    errors: () => onError.mock.calls.map(([{ message }]) => message),
    connect: (on: boolean) => act(async () => void store.dispatch({ type: 'connection', on })),
    show: (isFocused: boolean) =>
      act(async () => {
        // The flag must change before the listeners run, as they may ask `isFocused` at once.
        screen.isFocused = isFocused;
        listeners.forEach((listener) => listener());
      }),
  };
}

test('an expired token is hidden, and renewed once when its screen is back', async () => {
  ask.mockResolvedValueOnce(token('first')).mockResolvedValueOnce(token('second'));
  const { result, show, connect } = await open();
  expect(result.current).toMatchObject({ qrKey: 'first', timeLeft: 60_000, refreshable: false });
  // Four seconds are exactly the rest after which a refresh is allowed again.
  await pass(4);
  expect(result.current.refreshable).toBe(true);
  // A valid token is not renewed, whatever the network does.
  await connect(false);
  await connect(true);
  await show(false);
  // Together with the first 4 seconds this makes 60, so the token expires while its screen is
  // hidden.
  await pass(56);
  await connect(false);
  await connect(true);
  expect(result.current.qrKey).toBeUndefined();
  expect(ask).toHaveBeenCalledTimes(1);
  // The expiry, the reconnection and the return each mark the token as due. They share one flag,
  // so one request follows and not three.
  await show(true);
  expect(result.current.qrKey).toBe('second');
  expect(ask).toHaveBeenCalledTimes(2);
});

test('an offline member is told so, and gets a token as soon as they are online', async () => {
  ask.mockResolvedValue(token('late'));
  const { result, errors, connect } = await open(false);
  // The connection is checked before anything is sent, hence one message and no request.
  expect([errors(), ask.mock.calls.length]).toEqual([['error_no_internet_connection'], 0]);
  await connect(true);
  expect(result.current.qrKey).toBe('late');
});

test.each([
  ['one lost request', [lost, token('key')], 'key', []],
  ['two lost requests', [lost, lost], undefined, ['error_network_request_failed']],
  ['a refusal', [{ status: 1, errorMsg: 'VALIDATION_ERROR' }], undefined, ['VALIDATION_ERROR']],
  ['an answer without a token', [{ status: 0 }], undefined, ['error_has_occurred']],
])('%s', async (_name, answers, key, heard) => {
  for (const answer of answers) {
    // An Error stands for a request that got no answer. A refusal is an answer too, so it
    // resolves.
    if (answer instanceof Error) ask.mockRejectedValueOnce(answer);
    else ask.mockResolvedValueOnce(answer);
  }
  // Used once the answers above are spent. Only a request on returning to the screen should reach
  // it.
  ask.mockResolvedValue(token('next'));
  const { result, errors, show } = await open();
  // Covers the pause of one second before the second try.
  await pass(1);
  expect([result.current.qrKey, errors()]).toEqual([key, heard]);
  // A refusal or an answer without a token is asked for once only; the lost request alone is
  // repeated.
  expect(ask).toHaveBeenCalledTimes(answers.length);
  // A member who comes back to the screen gets a code.
  await show(false);
  await show(true);
  // A token that is still valid stays, so 'next' appears only in the cases that ended without one.
  expect(result.current.qrKey).toBe(key ?? 'next');
});
