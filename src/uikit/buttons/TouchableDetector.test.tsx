/*
 * Taps the detector after each listed pause and counts the calls of `onPress`.
 */
import { fireEvent, render, screen } from '@testing-library/react';

import { TouchableDetector } from './TouchableDetector';

// A pause of exactly 2000 still continues the series. Of 13 taps, the seventh calls `onPress` and
// resets the count, so the remaining six are too few.
test.each([
  ['seven quick taps', [0, 1900, 2000, 2000, 1900, 1900, 1900], 1],
  ['a pause after the third', [0, 1900, 1900, 2500, 1900, 1900, 1900], 0],
  ['a series and the start of another', Array<number>(13).fill(100), 1],
])('%s', (_name, pauses, answers) => {
  jest.useFakeTimers();
  const onPress = jest.fn();
  render(<TouchableDetector testID="logo" onPress={onPress} />);
  for (const pause of pauses) {
    jest.advanceTimersByTime(pause);
    fireEvent.click(screen.getByTestId('logo'));
  }
  expect(onPress).toHaveBeenCalledTimes(answers);
  jest.useRealTimers();
});
