/*
 * Checks `tipRange` at its edges: a balance at, above and below the minimum, and rules that are
 * switched off by a zero.
 */
import { tipRange } from './tipLimits';

const rule = { minimumPerTime: 10, maximumPerTime: 100, unit: 10 };

test.each<[number, Partial<typeof rule> | undefined, number, boolean, boolean]>([
  [500, {}, 100, true, false],
  [35, {}, 35, true, false],
  [10, {}, 10, true, false],
  [9, {}, 9, false, true],
  [9, { unit: 0 }, 9, false, false],
  [500, { maximumPerTime: 0 }, 0, false, false],
  [500, undefined, 0, false, false],
])('with %i points under the rule %j', (balance, given, max, canGive, lacksPoints) => {
  // An undefined rule is passed on as undefined, so the default limits apply.
  expect(tipRange(balance, given && { ...rule, ...given })).toMatchObject({ max, canGive, lacksPoints });
});
