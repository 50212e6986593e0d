/*
 * Checks when a press on a control that has just come up is ignored as a repeated touch. Fake
 * timers drive the clock that the code reads, and each press is compared with the place of the one
 * before, which the module remembers between calls.
 */
import type { GestureResponderEvent } from 'react-native';

import { isDoubleTouch, noteUncovered } from './doubleTouch';

/**
 * With the height fixed at 0, the distance between two touches is the difference of their pageX.
 */
const touch = (pageX: number) => ({ nativeEvent: { pointerType: 'touch', pageX, pageY: 0 } });
const mouse = (pageX: number) => ({ nativeEvent: { pointerType: 'mouse', pageX, pageY: 0 } });
/** Browsers give it without the wrapping of React. */
const key = () => new KeyboardEvent('keyup', { key: 'Enter' });

beforeAll(() => void jest.useFakeTimers());
afterAll(() => void jest.useRealTimers());

/** The first press, at 50, brings up a final control. The others have their times and places. */
test.each<[string, { [at: number]: number }, ignored: number[], ((place: number) => object)?]>([
  ['a hand that goes on touching', { 300: 60, 600: 50, 900: 55, 1200: 50, 1500: 50 }, [300, 600, 900, 1200, 1500]],
  ['a press after a look', { 300: 50, 1400: 50 }, [300]],
  ['a press at another place', { 300: 200 }, []],
  ['a mouse', { 300: 50 }, [], mouse],
  ['a keyboard', { 300: 50 }, [], key],
])('%s', (_name, presses, ignored, press = touch) => {
  const isIgnored = (place: number, cameUpAt?: number) =>
    isDoubleTouch(press(place) as unknown as GestureResponderEvent, cameUpAt);
  expect(isIgnored(50)).toBe(false);
  const start = performance.now();
  // Each ignored touch restarts the wait: 1500 is still ignored, being 300 ms after 1200. After a
  // look, 1400 is 1100 ms after the touch at 300, so it counts.
  const ignoredTimes = Object.entries(presses).flatMap(([at, place]) => {
    jest.advanceTimersByTime(start + Number(at) - performance.now());
    return isIgnored(place, start) ? [Number(at)] : [];
  });
  expect(ignoredTimes).toEqual(ignored);
});

test('who closes a layer with two touches does not press what lay below it', () => {
  const press = touch(50) as unknown as GestureResponderEvent;
  const cameUpAt = performance.now();
  jest.advanceTimersByTime(5000);
  isDoubleTouch(press);
  // The control came up 5300 ms before the last press, too long ago to matter by itself. Closing
  // the layer restarts the wait, and 300 ms is within it.
  noteUncovered();
  jest.advanceTimersByTime(300);
  expect(isDoubleTouch(press, cameUpAt)).toBe(true);
});
