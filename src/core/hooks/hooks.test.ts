/*
 * Checks the timing of `useThrottle` with its default interval of 100 ms, and which render
 * `usePrevious` looks back to.
 */
import { act, renderHook } from '@testing-library/react';

import { usePrevious } from './usePrevious';
import { useThrottle } from './useThrottle';

test('a throttled value changes at most once per interval, to the last value', () => {
  jest.useFakeTimers();
  const { result, rerender } = renderHook(useThrottle<string>, { initialProps: 'A' });
  const seen: string[] = [];
  const wait = (milliseconds: number) => {
    act(() => jest.advanceTimersByTime(milliseconds));
    seen.push(result.current);
  };
  rerender('B');
  // B starts the timer at 0 ms. C comes at 50 ms and only replaces the waiting value, so 100 ms
  // publishes C and B is never seen. D starts a new timer at 150 ms and appears at 250.
  wait(50);
  rerender('C');
  wait(49);
  wait(1);
  wait(50);
  rerender('D');
  wait(99);
  wait(1);
  expect(seen).toEqual(['A', 'A', 'C', 'C', 'C', 'D']);
  jest.useRealTimers();
});

test('the previous value is the one of the render before', () => {
  const { result, rerender } = renderHook(usePrevious<string>, { initialProps: 'A' });
  const seen = [result.current];
  // The repeated B shows that the previous render counts, not the last different value.
  for (const value of ['B', 'B']) {
    rerender(value);
    seen.push(result.current);
  }
  expect(seen).toEqual([undefined, 'A', 'B']);
});
