/*
 * Tests when the texts of `Toast` and `NinjaView` appear and vanish. Fake timers move the clock in
 * exact steps, and the mocked reading time replaces the usual one only where a test sets it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';

import { NinjaView, type NinjaViewHandle } from './NinjaView';
import { Toast } from './Toast';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with `mock`.
 */
let mockNeeded: number | undefined;
jest.mock('#/platform/screenReader', () => ({ timeToRead: async (usual: number) => mockNeeded ?? usual }));

beforeEach(() => {
  mockNeeded = undefined;
  jest.useFakeTimers();
});
afterEach(() => {
  jest.useRealTimers();
});

const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
/**
 * The hidden banner stays mounted with `aria-hidden`, which `queryByRole` skips, so this gives
 * null for it.
 */
const shownText = () => screen.queryByRole('alert')?.textContent ?? null;

test('a toast ignores a second text unless it answers the member, and hides by itself unless `autoHide` is off', () => {
  render(<Toast />);
  act(() => Toast.show({ message: 'first' }));
  act(() => Toast.show({ message: 'second' }));
  wait(1999);
  expect(shownText()).toBe('first');
  wait(1);
  expect(shownText()).toBeNull();

  act(() => Toast.show({ message: 'slow', autoHide: false }));
  act(() => Toast.say('done'));
  expect(shownText()).toBe('done');
  wait(2000);
  expect(shownText()).toBeNull();

  act(() => Toast.show({ message: 404, autoHide: false }));
  wait(10_000);
  expect(shownText()).toBe('404');
  act(() => Toast.hide());
  expect(shownText()).toBeNull();
});

test('each render restarts the time until the banner hides, and dismissing the banner ends it', () => {
  const banner = createRef<NinjaViewHandle>();
  const { rerender } = render(<NinjaView ref={banner} />);
  act(() => banner.current?.summon(true, 'first'));
  // Five seconds pass in total, more than the usual 2000 ms, but each render starts the time anew
  // after only 1000 ms.
  for (let second = 0; second < 5; second++) {
    wait(1000);
    rerender(<NinjaView ref={banner} />);
  }
  expect(shownText()).toBe('first');
  act(() => banner.current?.dismiss());
  act(() => banner.current?.summon(false, 'stays'));
  wait(10_000);
  expect(shownText()).toBe('stays');
});

test('a text stays as long as this member needs to read it', async () => {
  mockNeeded = 10_000;
  render(<Toast />);
  // The async `act` lets the promise of `timeToRead` settle, so the 10,000 ms apply before the
  // clock moves.
  await act(async () => Toast.show({ message: 'slowly' }));
  wait(9999);
  expect(shownText()).toBe('slowly');
  wait(1);
  expect(shownText()).toBeNull();
});

test("the button's action starts one second after the banner has gone", () => {
  const banner = createRef<NinjaViewHandle>();
  const onPress = jest.fn();
  render(<NinjaView ref={banner} rightButtonTitle="retry" onRightButtonPress={onPress} />);
  act(() => banner.current?.summon(false, 'offline'));
  fireEvent.click(screen.getByRole('button', { name: 'retry' }));
  // The press hides the banner at once, while the action waits for the full 1000 ms.
  wait(999);
  expect([shownText(), onPress.mock.calls.length]).toEqual([null, 0]);
  wait(1);
  expect(onPress).toHaveBeenCalledTimes(1);
});
