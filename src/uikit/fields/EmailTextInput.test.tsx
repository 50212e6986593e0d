/*
 * Checks an address through the input's handle, and follows the warning about a wrong one over
 * time. The second test uses fake timers, so three seconds pass at once.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';

import { R } from '#/resource/registry';

import { EmailTextInput, type EmailTextInputHandle } from './EmailTextInput';

test.each([
  [' taro@example.jp ', 'Valid'],
  ['taro@example', 'error_invalid_email'],
  ['  ', 'error_empty_email'],
])('the address "%s" is checked without the spaces around it, but keeps them', (typed, msg) => {
  const input = createRef<EmailTextInputHandle>();
  render(<EmailTextInput ref={input} prefill={typed} />);
  expect(input.current?.validate()).toEqual({ msg, valid: msg === 'Valid' });
  expect(input.current?.value).toBe(typed);
});

test('the bubble about a wrong address shows for three seconds, and again when the member types on', () => {
  jest.useFakeTimers();
  render(<EmailTextInput validator={{ msg: 'error_invalid_email', valid: false }} />);
  // Reads as [icon, bubble], so [true, false] means that only the icon is left.
  const shown = () => [R.IDs.warningButton, R.IDs.warningPopup].map((id) => screen.queryByTestId(id) !== null);
  const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
  const type = (value: string) => fireEvent.change(screen.getByRole('textbox'), { target: { value } });

  expect(shown()).toEqual([true, true]);
  wait(3000);
  expect(shown()).toEqual([true, false]);
  fireEvent.click(screen.getByTestId(R.IDs.warningButton));
  expect(shown()).toEqual([true, true]);
  // The first edit takes the warning away and brings no new one, not even after three more
  // seconds. Only the next edit that is still wrong does.
  type('a');
  expect(shown()).toEqual([false, false]);
  wait(3000);
  expect(shown()).toEqual([false, false]);
  type('ab');
  expect(shown()).toEqual([true, true]);
  wait(3000);
  // A valid address removes the icon too, not just the bubble.
  type('ab@example.jp');
  expect(shown()).toEqual([false, false]);
  jest.useRealTimers();
});
