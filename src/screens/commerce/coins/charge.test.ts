/*
 * Checks the arithmetic of coin charges with plain values, without a store or a platform. The
 * cases pair functions that must agree, such as the quantity sent for an amount and the price
 * counted back from it.
 */
import type { Product } from '#/core/api/types/shopping';

import { depositOf, exceedsLimit, extraPercent, grantedCoins, quantityFor } from './charge';

const product = (price: string | undefined, code = ''): Product => ({ id: 'p', price, code });
const terms = { rate: 105, currencyName: 'コイン', remaining: 0, maximum: 0 };

test.each([
  [0, 0],
  [90, 0],
  [100, 0],
  [110, 10],
  [200, 100],
])('a rate of %p grants %p percent more', (rate, extra) => {
  expect(extraPercent(rate)).toBe(extra);
});

test.each([
  ['in units of one', product('1', 'amount-specification'), 3000],
  ['in units of 500', product('500', 'amount-specification'), 6],
  ['without a price', product(undefined, 'amount-specification'), 3000],
])('a free amount %s is paid as it was entered', (_case, free, quantity) => {
  // At a price of 500, 3000 / 500 gives 6 units, and 6 * 500 gives 3000 again. Without a price
  // both directions count with 1.
  expect(quantityFor(free, 3000)).toBe(quantity);
  expect(depositOf(free, quantity)).toBe(3000);
});

test('what is above the limit cannot be charged', () => {
  // An amount equal to the limit still passes, because the comparison is strict.
  expect([exceedsLimit(product('5000'), 4999), exceedsLimit(product('5000'), 5000)]).toEqual([true, false]);
  expect(exceedsLimit(product(undefined), 0)).toBe(false);
});

test('coins are written with separators in their whole part alone', () => {
  expect([grantedCoins(3000, terms), grantedCoins(1234.5, { ...terms, rate: 100 })]).toEqual([
    '3,150コイン',
    '1,234.5コイン',
  ]);
});
