/*
 * Runs the useScan hook without a camera, on fake timers, a stub store and a mocked booking, and
 * checks what is booked, who is told and how the screen closes. Each test calls `open`, feeds
 * texts to `read` and moves the clock with `pass`, because the hook spreads its steps over several
 * timeouts. The tests share the real eventListener, so its status is put back after each one.
 */
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import { eventListener } from '#/core/events/appEvents';
import { Failure } from '#/core/failure';
import { Toast } from '#/core/handles/toast';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

import type { ScanParameters } from '../routes';
import { type ScanHost, useScan } from './useScan';

/**
 * The name must start with "mock": jest.mock is hoisted above the declarations, and its factory
 * may refer only to such variables.
 */
const mockBook = jest.fn<Promise<unknown>, [string]>();
jest.mock('#/action/session/qrTransaction', () => ({ createQRTransaction: (key: string) => () => mockBook(key) }));

const state = { user: { accounts: [{ account: { id: 'a' } }] }, connection: { isConnected: true }, store: {} };
const status = () => eventListener.getState('EARN_POINT_THREAD')?.status;
/**
 * The async variant also lets promises settle between timers, so a booking that starts at 1000 ms
 * can resolve and set its follow-up timers within one call.
 */
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

function open(parameters: ScanParameters = {}, host: ScanHost = {}) {
  const navigation = { isFocused: () => true, goBack: jest.fn(), addListener: () => () => undefined };
  const store = legacy_createStore(() => state);
  // The mocked action creator returns a plain function, so dispatch can simply call it without any
  // middleware.
  const dispatch = (action: unknown) => (action as () => unknown)();
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={{ ...store, dispatch } as unknown as typeof store}>{children}</Provider>
  );
  const surroundings = { navigation, parameters, host } as unknown as Parameters<typeof useScan>[0];
  return { navigation, ...renderHook(() => useScan(surroundings), { wrapper }) };
}

beforeAll(() => R.load({ I18n: { locale: 'ja' } }));
beforeEach(() => jest.useFakeTimers());
afterEach(async () => {
  // Runs leftover timers while the clock is still fake, so that no late event follows the 'free'
  // below.
  await pass(5000);
  eventListener.emitEvent('EARN_POINT_THREAD', { status: 'free' });
  jest.useRealTimers();
  mockBook.mockReset();
  jest.restoreAllMocks();
});

test('only the first code is booked, and the points wait until the camera has closed', async () => {
  mockBook.mockResolvedValue({});
  const completionSuccess = jest.fn();
  const { result, navigation, unmount } = open({ completionSuccess });
  for (const text of ['FIRST', 'FIRST', 'SECOND']) act(() => result.current.read(text));
  await pass(1000);
  act(() => result.current.read('SECOND'));
  expect([mockBook.mock.calls, status()]).toEqual([[['FIRST']], 'scanning']);
  // The booking ran at 1000 ms. The opener is told 600 ms after it and the camera closes after 650
  // ms, so both have happened at 1650 ms.
  await pass(650);
  expect(completionSuccess).toHaveBeenCalledTimes(1);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  unmount();
  await pass(300);
  expect(status()).toBe('animation');
});

const refused = new Failure('refused', 'POSMODE_TRANSACTION_EXCEEDS_TIMES');
// The wait before a booking is 1000 ms: leaving at 500 cancels it, but at 1500 it is under way and
// its answer comes after the unmount.
test.each<[string, number, Failure | undefined, number, string[]]>([
  ['before the booking', 500, undefined, 0, []],
  ['during the booking', 1500, undefined, 1, []],
  ['during a search that fails', 1500, refused, 1, [refused.message]],
])(
  'once a member has left %s, nothing waits for the points any longer',
  async (_when, after, refusal, bookings, texts) => {
    const told = jest.spyOn(Toast, 'show');
    let answer = (_reply: unknown): void => undefined;
    mockBook.mockImplementation(() => new Promise((resolve) => (answer = resolve)));
    const { result, navigation, unmount } = open();
    act(() => result.current.read('CODE'));
    await pass(after);
    unmount();
    answer(refusal && Promise.reject(refusal));
    await pass(3000);
    expect([mockBook.mock.calls.length, status()]).toEqual([bookings, 'free']);
    expect(told.mock.calls.map(([{ message }]) => message)).toEqual(texts.map((text) => R.I18n.t(text as LocaleKey)));
    expect(navigation.goBack).not.toHaveBeenCalled();
  },
);

test('the opener gets the error, and the host closes the camera', async () => {
  const completionFailed = jest.fn();
  mockBook.mockRejectedValueOnce(refused);
  const callback = jest.fn();
  const { result } = open({ completionFailed }, { callback, selfBack: true });
  act(() => result.current.read('CODE'));
  await pass(5000);
  expect(completionFailed.mock.calls).toEqual([[refused.message]]);
  // With `selfBack`, the host gets this command and the hook does not go back itself.
  expect(callback.mock.calls).toEqual([['popToTop']]);
});
