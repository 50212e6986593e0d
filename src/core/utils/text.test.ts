/*
 * Checks the shortening of texts by display width and the formatting of amounts and counters.
 */
import { getMoneyFormat, parsePadStartNumber } from './numbers';
import { ellipsisString } from './text';

// Twelve capitals measure 12 * 1.5 = 18, which reaches the limit and adds the suffix. Sixteen
// digits measure 19.2, 3.2 too many, so trunc(16 - 3.2) = 12 remain.
test.each([
  ['a'.repeat(26), 18, `${'a'.repeat(18)}...`],
  ['a'.repeat(18), 18, `${'a'.repeat(18)}...`],
  ['a'.repeat(17), 18, 'a'.repeat(17)],
  ['あ'.repeat(20), 18, `${'あ'.repeat(9)}...`],
  ['あ'.repeat(10), 18, 'あ'.repeat(10)],
  ['A'.repeat(12), 18, `${'A'.repeat(12)}...`],
  ['1'.repeat(16), 16, `${'1'.repeat(12)}...`],
])('%s in the width of %i letters', (text, limit, expected) => {
  expect(ellipsisString(text, limit, '...')).toBe(expected);
});

test.each([
  [999, '999'],
  [-1234, '-1,234'],
  [1234567, '1,234,567'],
  ['1234円 5678円', '1,234円 5,678円'],
  [0.1 + 0.2, '0.30000000000000004'],
  [1234.5678, '1,234.5678'],
  [{}, null],
])('amount %j', (value, expected) => {
  expect(getMoneyFormat(value)).toBe(expected);
});

// Width 0 returns the value itself, still a number.
test('a counter has a fixed number of digits', () => {
  expect([parsePadStartNumber(1234, 3), parsePadStartNumber(7, 3), parsePadStartNumber(7, 0)]).toEqual([
    '999',
    '007',
    7,
  ]);
});
