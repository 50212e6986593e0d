/*
 * Checks how `ColoredButton` limits repeated presses and when it shows its spinner. The table
 * drives one helper that plays presses on a fake clock, while the last test holds the `done`
 * callback itself.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import { ColoredButton, type ColoredButtonProps } from './ColoredButton';

/** Presses the button at these times (in ms) and returns how often `onClicked` ran. */
function pressAt(times: number[], props: ColoredButtonProps): number {
  jest.useFakeTimers();
  // Wrapping the handler counts calls even where a case gives none. It is passed after the spread
  // props so that it replaces theirs.
  const onClicked = jest.fn(props.onClicked);
  render(<ColoredButton title="send" {...props} onClicked={onClicked} />);
  // Times count from the start, but the clock moves by differences: [0, 500] advances by 0, then
  // by 500.
  times.forEach((time, index) => {
    act(() => jest.advanceTimersByTime(time - (times[index - 1] ?? 0)));
    fireEvent.click(screen.getByRole('button'));
  });
  jest.useRealTimers();
  return onClicked.mock.calls.length;
}

// Without `waitingComplete` the block lasts 400 ms, so a press at 300 is dropped and one at 500
// counts. Calling `done` ends it early.
test.each<[string, number[], ColoredButtonProps, number]>([
  ['twice in 300 ms', [0, 300], {}, 1],
  ['again after 500 ms', [0, 500], {}, 2],
  ['again once the work is done', [0, 1], { onClicked: (done) => done() }, 2],
  ['again long before the work is done', [0, 9000], { waitingComplete: true }, 1],
  ['while disabled', [0], { disabled: true, usingIndicator: true }, 0],
])('a button pressed %s', (_name, times, props, expected) => {
  expect(pressAt(times, props)).toBe(expected);
});

test('a spinner replaces the title until the work is done', () => {
  let finish: () => void = () => undefined;
  // The handler stores `done` without calling it, so the button stays busy until `finish` runs.
  render(<ColoredButton title="send" usingIndicator waitingComplete onClicked={(done) => void (finish = done)} />);
  fireEvent.click(screen.getByRole('button'));
  expect(screen.queryByText('send')).toBeNull();
  act(() => finish());
  expect(screen.getByText('send')).toBeTruthy();
});
