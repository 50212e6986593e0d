/*
 * Checks the scroll offset for three input positions.
 */
import { R } from '#/resource/registry';

import { offsetAbove } from './AvoidingNumberKeyPadView';

test.each<[string, number, number, number]>([
  ['stands above the keypad', 500, 40, 50],
  ['that does not fit stands below the top bar', 300, 500, 236],
  ['that is in sight stays where it is', 100, 40, 0],
])('an input %s', (_name, inputY, inputHeight, offset) => {
  // First case: base 500 - 64 = 436, room 800 - 64 - 300 - 40 - 10 = 386, so it scrolls 436 - 386
  // = 50.
  Object.assign(R.Dimens, { TopBarHeight: 64, MAX_HEIGHT: 800 });
  expect(offsetAbove({ active: true, inputY, inputHeight }, 300, 10)).toBe(offset);
});
