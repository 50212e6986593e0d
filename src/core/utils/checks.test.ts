/*
 * Checks address, password and version rules with tables of inputs and expected results.
 */
import { checkEmail, validatePasswordWithRegex } from './checks';
import { versionCompare } from './versions';

test.each([
  ['taro.yamada@mail.example.jp', true],
  ['"taro yamada"@example.jp', true],
  ['taro@[192.168.0.1]', true],
  ['taro..yamada@example.jp', false],
  ['taro@example.j', false],
  ['taro@example', false],
  ['taro yamada@example.jp', false],
])('%s is an address: %s', (address, expected) => {
  // A space passes only inside a quoted local part, and the last label of a domain needs two
  // letters, so "example.j" fails.
  expect(checkEmail(address)).toBe(expected);
});

test.each([
  ['Abc1!x', {}, true],
  ['abc1!x', {}, false],
  ['Abcd!x', {}, false],
  ['abcdef', { minLength: 6 }, true],
  ['abcde', { minLength: 6 }, false],
])('password %s', (password, rules, expected) => {
  const all = { hasUpperChar: true, hasLowerChar: true, hasNumber: true, hasSpecialChar: true };
  // Patterns with the flag "g" remember where they stopped, so each check runs twice.
  const patterns = { upperCase: /[A-Z]/g, lowerCase: /[a-z]/g, number: /\d/g, specialChar: /[!?]/g };
  // Rows with empty rules are checked for all four kinds of characters, the others for length
  // alone. So "abcdef" passes with `minLength` 6 although it has no capital or digit.
  const check = () => validatePasswordWithRegex(password, 'minLength' in rules ? rules : all, patterns);
  expect([check(), check()]).toEqual([expected, expected]);
});

test.each([
  ['1.10', '1.9', 1],
  ['2.0', '2.0', 0],
  ['', '1.0', -1],
  ['1.0', '1.0.0', -1],
])('version %s against %s', (a, b, expected) => {
  expect(versionCompare(a, b)).toBe(expected);
});
