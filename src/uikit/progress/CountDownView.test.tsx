/*
 * Checks how seconds turn into digits and how the rendered countdown keeps time. Under fake
 * timers, `pass` moves the clock and runs due timers inside `act`, while `setPhase` sends the app
 * to the background and back. Expected seconds are the time to the end, less 100 ms for early
 * timers, rounded up.
 */
import { act, render, screen } from '@testing-library/react';
import { createRef } from 'react';

import { setPhase } from '#/platform/phoneControls.web';

import type { CountDownHandle } from './countdown';
import { countdownTexts } from './countdownTexts';
import { CountDownView } from './CountDownView';

const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
const shown = () => screen.getByRole('timer', { hidden: true }).textContent;

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  // The phase outlives a test, so a case that fails in the background must not hand that phase to
  // the next one.
  setPhase('active');
  jest.useRealTimers();
});

test.each([
  [125, true, false, '2:05'],
  [59, true, false, '0:59'],
  [4000, true, false, '66:40'],
  [3725, false, true, '01:02:05'],
  [3600, true, true, '01:00:00'],
  [75, false, false, '75'],
])('%d seconds, minutes %s, hours %s: %s', (seconds, showMinute, showHour, expected) => {
  expect(countdownTexts(seconds, showMinute, showHour).join(':')).toBe(expected);
});

test('the end is reported once, after the zero was shown', () => {
  const onFinish = jest.fn();
  render(<CountDownView startTime={2} onFinish={onFinish} />);
  expect(shown()).toBe('2');
  pass(2000);
  expect(shown()).toBe('0');
  pass(499);
  expect(onFinish).not.toHaveBeenCalled();
  pass(5000);
  expect(onFinish.mock.calls).toEqual([[0]]);
});

test('time in the background counts, and a countdown that has ended stays ended', () => {
  const onFinish = jest.fn();
  render(<CountDownView startTime={100} onFinish={onFinish} />);
  const leaveFor = (milliseconds: number) => {
    act(() => setPhase('background'));
    pass(milliseconds);
    act(() => setPhase('active'));
  };
  leaveFor(30_600);
  // 69.4 seconds remain. Less the 0.1 for early timers that is 69.3, which rounds up to 70.
  expect(shown()).toBe('70');
  pass(1000);
  expect(shown()).toBe('69');
  leaveFor(80_000);
  pass(0);
  expect(onFinish.mock.calls).toEqual([[0]]);
  leaveFor(1000);
  pass(1000);
  expect(onFinish).toHaveBeenCalledTimes(1);
});

test('no time is won by leaving the app, even before the countdown starts', () => {
  setPhase('background');
  render(<CountDownView startTime={100} />);
  // The phone stops the timers of an app in the background.
  jest.setSystemTime(Date.now() + 30_600);
  act(() => setPhase('active'));
  pass(1000);
  expect(shown()).toBe('69');
  // No absence lasts a full tick of 1000 ms, yet the ten together take 9 seconds off: 59.3 is
  // left, which rounds up to 60.
  for (let i = 0; i < 10; i++) {
    act(() => setPhase('background'));
    pass(900);
    act(() => setPhase('active'));
  }
  expect(shown()).toBe('60');
});

test('a new time restarts the countdown, and the end of the old run does not affect it', () => {
  const onFinish = jest.fn();
  const { rerender } = render(<CountDownView startTime={1} onFinish={onFinish} />);
  // The zero is reached at 1000 ms and its end is due at 1500, so the restart at 1200 falls
  // between the two.
  pass(1200);
  rerender(<CountDownView startTime={250} onFinish={onFinish} />);
  pass(3000);
  expect(shown()).toBe('247');
  expect(onFinish).not.toHaveBeenCalled();
});

test('its owner ends it early, and leaving the screen ends it within a second', () => {
  const onFinish = jest.fn();
  const ref = createRef<CountDownHandle>();
  const { unmount } = render(<CountDownView ref={ref} onFinish={onFinish} />);
  act(() => ref.current?.start(30));
  pass(4000);
  // Ignored, because a run is active: the end below reports 26 of the 30 seconds.
  act(() => ref.current?.start(99));
  act(() => ref.current?.finish());
  pass(0);
  expect(onFinish.mock.calls).toEqual([[26]]);
  act(() => ref.current?.start(10));
  pass(3000);
  unmount();
  // The tick after 1000 ms notices that the view is gone and schedules the end. The extra
  // millisecond lets that timeout run.
  pass(1001);
  expect(onFinish.mock.calls).toEqual([[26], [7]]);
  expect(jest.getTimerCount()).toBe(0);
});
