/*
 * Plays presses and the arrival of pages in order, and compares the presses that were ignored.
 */
import type { GestureResponderEvent } from 'react-native';

import { isDoubleTouch, noteComing } from './doubleTouch';

const touch = (pageX: number) => ({ nativeEvent: { pointerType: 'touch', pageX, pageY: 0 } });
/** Browsers give it without the wrapping of React. */
const key = () => new KeyboardEvent('keyup', { key: 'Enter' });

// Numbers are horizontal places. After a press at 50 and a new page, 60 is only 10 away, less than
// the limit of 44, so it is ignored.
test.each<[string, ('page' | number)[], number[], ((place: number) => object)?]>([
  ['a shaking hand on a new page', [50, 'page', 60, 55], [60, 55]],
  ['a press elsewhere on a new page, and again there', [300, 'page', 200, 200, 300], []],
  ['"back" from page to page', [50, 50, 50], []],
  ['a keyboard', [0, 'page', 0], [], key],
])('%s', (_name, steps, ignored, press = touch) => {
  // `noteComing` returns nothing, so `filter` leaves the 'page' steps out of the result.
  const isIgnored = (step: 'page' | number) =>
    step === 'page' ? noteComing() : isDoubleTouch(press(step) as unknown as GestureResponderEvent);
  expect(steps.filter(isIgnored)).toEqual(ignored);
});
