/*
 * Follows one bubble through mounting, hiding and unmounting, counting the calls of `onHide`.
 */
import { act, render } from '@testing-library/react';
import { createRef } from 'react';

import { Popover, type PopoverHandle } from './Popover';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('hides by itself and calls `onHide` once, but does not hide again after it was hidden by hand', () => {
  const onHide = jest.fn();
  const bubble = createRef<PopoverHandle>();
  const { unmount } = render(<Popover ref={bubble} enableAutoDismiss onHide={onHide} />);
  const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
  // Mounting opens the bubble, and the default time is 3000 ms.
  pass(2990);
  expect(onHide).not.toHaveBeenCalled();
  pass(5000);
  expect(onHide).toHaveBeenCalledTimes(1);

  act(() => bubble.current?.show());
  pass(1000);
  act(() => bubble.current?.hide());
  // Does nothing, because the bubble already counts as hidden.
  act(() => bubble.current?.hide());
  pass(5000);
  expect(onHide).toHaveBeenCalledTimes(2);

  act(() => bubble.current?.show());
  // Unmounting clears the timer, so the open bubble ends without a third call.
  unmount();
  pass(5000);
  expect(onHide).toHaveBeenCalledTimes(2);
});
