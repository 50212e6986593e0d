import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import { eventListener } from '#/core/events/appEvents';
import { Failure } from '#/core/failure';
import type { ScanParameters } from '#/core/navigation/routes';

import { type ScanHost, useScan } from './useScan';

const mockBook = jest.fn<Promise<unknown>, [string]>();
jest.mock('#/action/session/qrTransaction', () => ({ createQRTransaction: (key: string) => () => mockBook(key) }));

const state = { user: { accounts: [{ account: { id: 'a' } }] }, connection: { isConnected: true }, store: {} };
const status = () => eventListener.getState('EARN_POINT_THREAD')?.status;
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

function open(parameters: ScanParameters = {}, host: ScanHost = {}) {
  const navigation = { isFocused: () => true, goBack: jest.fn(), addListener: () => () => undefined };
  const store = legacy_createStore(() => state);
  const dispatch = (action: unknown) => (action as () => unknown)();
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={{ ...store, dispatch } as unknown as typeof store}>{children}</Provider>
  );
  const surroundings = { navigation, parameters, host } as unknown as Parameters<typeof useScan>[0];
  return { navigation, ...renderHook(() => useScan(surroundings), { wrapper }) };
}

beforeEach(() => jest.useFakeTimers());
afterEach(async () => {
  await pass(5000);
  eventListener.emitEvent('EARN_POINT_THREAD', { status: 'free' });
  jest.useRealTimers();
  mockBook.mockReset();
});

test('the first code of many is booked, and the points wait until the camera has gone', async () => {
  mockBook.mockResolvedValue({});
  const completionSuccess = jest.fn();
  const { result, navigation, unmount } = open({ completionSuccess });
  for (const text of ['FIRST', 'FIRST', 'SECOND']) act(() => result.current.read(text));
  await pass(1000);
  act(() => result.current.read('SECOND'));
  expect([mockBook.mock.calls, status()]).toEqual([[['FIRST']], 'scanning']);
  await pass(650);
  expect(completionSuccess).toHaveBeenCalledTimes(1);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  unmount();
  await pass(300);
  expect(status()).toBe('animation');
});

test.each([
  ['before the code is booked', 500, 0],
  ['while it is', 1500, 1],
])('a member who leaves %s frees what waits for the points', async (_when, after, bookings) => {
  let answer = (_reply: unknown): void => undefined;
  mockBook.mockImplementation(() => new Promise((resolve) => (answer = resolve)));
  const { result, navigation, unmount } = open();
  act(() => result.current.read('CODE'));
  await pass(after);
  unmount();
  answer({});
  await pass(3000);
  expect([mockBook.mock.calls.length, status()]).toEqual([bookings, 'free']);
  expect(navigation.goBack).not.toHaveBeenCalled();
});

test('only a lost answer is asked for again', async () => {
  const completionFailed = jest.fn();
  mockBook.mockRejectedValueOnce(new Failure('cutOff', 'error_network_request_failed'));
  mockBook.mockRejectedValueOnce(new Failure('refused', 'POSMODE_TRANSACTION_EXCEEDS_TIMES'));
  const callback = jest.fn();
  const { result } = open({ completionFailed }, { callback, selfBack: true });
  act(() => result.current.read('CODE'));
  await pass(5000);
  expect(mockBook).toHaveBeenCalledTimes(2);
  expect(completionFailed.mock.calls).toEqual([['POSMODE_TRANSACTION_EXCEEDS_TIMES']]);
  expect(callback.mock.calls).toEqual([['popToTop']]);
});
