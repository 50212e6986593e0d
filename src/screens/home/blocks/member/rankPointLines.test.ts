/*
 * Checks which lines the rank card shows, in which order and with which look. Each row of the
 * table holds a name, the balances, the layout's choice and the expected lines, written as title
 * and look. Two sets of balances cover most rows, and they differ in which currencies have a unit.
 */
import type { PointCurrencies } from '#/uikit/points/currencies';

import { type LineChoice, rankPointLines } from './rankPointLines';

/**
 * Without a second argument the unit stays undefined, and by default rankPointLines leaves out
 * such a currency.
 */
const currency = (title: string, unit?: string) => ({ title, unit, value: 1 });
/**
 * Three currencies have a unit and the earned balance has none, so the default gives three lines.
 * Showing the earned balance lends it the unit of 'first', which makes four, a count without looks
 * of its own.
 */
const full: PointCurrencies = {
  earnedBalance: currency('earned'),
  first: currency('first', 'P'),
  second: currency('second', '回'),
  third: currency('third', 'TO'),
};
/**
 * Only 'first' keeps its unit here, which leaves one line. Asking for the purchase count gives
 * 'second' a unit again and makes two.
 */
const single = { ...full, second: currency('second'), third: currency('third') };

test.each<[string, PointCurrencies, LineChoice, string[]]>([
  ['the balance alone is plain', single, {}, ['first default']],
  [
    'an empty unit still counts as a unit',
    { ...single, second: currency('second', '') },
    {},
    ['second default', 'first type_point'],
  ],
  ['the balance stands out below others', full, {}, ['third default', 'second default', 'first type_point']],
  [
    'four lines are plain',
    full,
    { isShowEarnedBalance: true },
    ['third default', 'second default', 'first default', 'earned default'],
  ],
  ['visits without a currency', single, { isShowPurchaseCount: true }, ['second default', 'first type_point']],
  ['no balance above the first rank', full, { type: 'zarvo' }, ['second default', 'third type_point']],
  [
    'at the first rank, the balance too',
    full,
    { type: 'zarvo', isFirstRank: true },
    ['second default', 'third default', 'first type_point'],
  ],
  [
    'lines that the layout names',
    single,
    { currencyTypes: [{ key: 'first' }, { key: 'second', style: 'type_point_20' }] },
    ['first type_point', 'second type_point_20'],
  ],
  [
    'a line that the layout leaves out keeps the looks of the others',
    full,
    { blacklistCurrencyIndexes: [1] },
    ['third default', 'first type_point'],
  ],
])('%s', (_name, currencies, choice, expected) => {
  // Only titles and looks are compared, so a wrong unit or value would not fail these rows.
  expect(rankPointLines(currencies, choice).map(({ title, look }) => `${title} ${look}`)).toEqual(expected);
});
