/*
 * Checks that grouped and ungrouped prices read alike, and that malformed or missing ones give
 * null.
 */
import { contractAmount } from './contractAmount';

test.each([
  [1980, '1,980'],
  ['1980', '1,980'],
  ['1,980', '1,980'],
  ['1,234,567', '1,234,567'],
  [0, '0'],
  ['1,98', null],
  ['free', null],
  ['', null],
  [undefined, null],
])('a price of %p reads %p', (price, amount) => {
  expect(contractAmount(price)).toBe(amount);
});
