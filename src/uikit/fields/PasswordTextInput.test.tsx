/*
 * Checks the password field in two ways: what `validate` returns through the ref for a typed text
 * under several rule sets, and when the warning bubble appears and goes away as results arrive,
 * the member types and time passes.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';

import { R } from '#/resource/registry';

import { PasswordTextInput, type PasswordTextInputHandle } from './PasswordTextInput';

/**
 * The cases overwrite this entry of the shared registry, so it is put back after each test.
 */
const rules = R.Constants.conditionToCheckPassword;
afterEach(() => {
  R.Constants.conditionToCheckPassword = rules;
});

// The blanks around ' abcde ' do not count: seven characters are typed, but five are checked,
// which is too short.
test.each([
  ['  ', false, rules, 'error_empty_password'],
  ['a', false, rules, ''],
  [' abcde ', true, rules, 'error_invalid_password'],
  ['abcdef', true, rules, ''],
  ['abcdef', true, { hasUpperChar: true }, 'error_invalid_password'],
  // The default length applies if the edition has only other rules, or none.
  ['Abcde', true, { hasUpperChar: true }, 'error_invalid_password'],
  ['abcde', true, undefined, 'error_invalid_password'],
])('"%s" (new: %s) under %j: %s', (typed, isNew, condition, msg) => {
  Object.assign(R.Constants, { conditionToCheckPassword: condition });
  const input = createRef<PasswordTextInputHandle>();
  render(<PasswordTextInput ref={input} isValidatePassword={isNew} />);
  fireEvent.change(screen.getByTestId(R.IDs.passwordTextInput), { target: { value: typed } });
  expect(input.current?.validate()).toEqual({ valid: msg === '', msg });
});

test('every refusal is shown, even if it follows soon after another', () => {
  jest.useFakeTimers();
  // Builds a new object on each call. The second refusal has the same content as the first and
  // must still be shown.
  const refusal = () => ({ valid: false, msg: 'error_empty_password' as const });
  const isTold = () => screen.queryByTestId(R.IDs.warningPopup) !== null;
  const { rerender } = render(<PasswordTextInput validator={refusal()} />);
  expect(isTold()).toBe(true);
  fireEvent.change(screen.getByTestId(R.IDs.passwordTextInput), { target: { value: ' ' } });
  expect(isTold()).toBe(false);
  rerender(<PasswordTextInput validator={refusal()} />);
  expect(isTold()).toBe(true);
  act(() => jest.advanceTimersByTime(3000));
  expect(isTold()).toBe(false);
  jest.useRealTimers();
});
