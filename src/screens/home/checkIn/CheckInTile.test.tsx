/*
 * Checks when a tile opens its article, using fake timers and a replaced launcher so that no link
 * really opens.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import { Communication } from '#/core/communication';

import { CheckInTile } from './CheckInTile';

/**
 * Clearing the mock before each test resets its calls but keeps this empty implementation.
 */
const launch = jest.spyOn(Communication, 'launchURL').mockImplementation(() => undefined);
const item = { id: 'article', title: '炭火の話', externalURL: 'https://article.example' };

beforeEach(() => {
  jest.useFakeTimers();
  launch.mockClear();
});
afterEach(() => jest.useRealTimers());

// The pairs count openings after 900 and after 1100 milliseconds, on either side of the one-second
// delay.
test.each([
  ['a second after the check-in, however often it is touched', true, [0, 1]],
  ['at once without a connection', false, [1, 1]],
])('an article opens %s', async (_when, isTried, openings) => {
  const checkIn = jest.fn(async () => isTried);
  render(<CheckInTile item={item} side={100} onPress={checkIn} />);
  fireEvent.click(screen.getByRole('button'));
  fireEvent.click(screen.getByRole('button'));
  await act(() => jest.advanceTimersByTimeAsync(900));
  expect(launch).toHaveBeenCalledTimes(openings[0]!);
  await act(() => jest.advanceTimersByTimeAsync(200));
  expect(launch).toHaveBeenCalledTimes(openings[1]!);
  // The second touch came while the first was still pending, when the button is disabled.
  expect(checkIn).toHaveBeenCalledTimes(1);
});

test('no article opens once the member has left', async () => {
  const { unmount } = render(<CheckInTile item={item} side={100} onPress={async () => true} />);
  fireEvent.click(screen.getByRole('button'));
  // Leaves halfway through the delay, so the timer is already set when the tile unmounts.
  await act(() => jest.advanceTimersByTimeAsync(500));
  unmount();
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(launch).not.toHaveBeenCalled();
});
