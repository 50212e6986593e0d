/*
 * Takes a counting number through a scan and back on fake time, and reads the result from the
 * rendered text. Status events switch the counting off and on.
 */
import { act, render } from '@testing-library/react';

import { eventListener } from '#/core/events/appEvents';

import { AnimationText } from './AnimationText';

// Animations end at once in unit tests.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('counts to the newest value, but not while a code is scanned', () => {
  const { container, rerender } = render(<AnimationText text={12.5} padStartValueLength={4} />);
  const shown = () => Number(container.textContent);
  const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
  const setStatus = (status: 'free' | 'scanning') =>
    act(() => eventListener.emitEvent('EARN_POINT_THREAD', { status }));
  // 12.5 is rounded to 13 first, then filled with zeros to four digits.
  expect(container.textContent).toBe('0013');

  setStatus('scanning');
  rerender(<AnimationText text={500} />);
  pass(2000);
  rerender(<AnimationText text={1000} />);
  pass(2000);
  expect(shown()).toBe(13);

  setStatus('free');
  // 290 is still within the settling time of 300, and 20 more make 310.
  pass(290);
  expect(shown()).toBe(13);
  pass(20);
  expect(shown()).toBe(1000);
  // The second change clears the timer of the first, so the number never heads for 20.
  rerender(<AnimationText text={20} />);
  rerender(<AnimationText text={30} />);
  pass(400);
  expect(shown()).toBe(30);
});
