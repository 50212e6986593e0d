/*
 * Checks which texts `SearchBar.Input` reports, with and without the typing pause, on a fake
 * clock.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import { SearchBar } from './SearchBar';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [false, ['1', '12', '123', '1234']],
  [true, ['1', '1234']],
])('what is typed is reported, debounced: %s', (debounceable, expected) => {
  const reported: string[] = [];
  render(
    <SearchBar.Input initText="1" debounceable={debounceable} onSearchChange={(text) => void reported.push(text)} />,
  );
  act(() => jest.advanceTimersByTime(275));
  for (const value of ['12', '123', '1234']) {
    fireEvent.change(screen.getByRole('textbox'), { target: { value } });
    act(() => jest.advanceTimersByTime(274));
  }
  // The last change is 274 ms old here. One more millisecond completes the pause of 275, and only
  // "1234" follows "1".
  act(() => jest.advanceTimersByTime(1));
  expect(reported).toEqual(expected);
});
