import { R } from '#/resource/registry';
import type { CurrencyName, PointCurrencies, PointCurrency } from '#/uikit/points/currencies';

/** Font and size of a line's unit. */
export type UnitLook = 'default' | 'default_14' | 'type_point' | 'type_point_20';

export interface CurrencyLine extends PointCurrency {
  look: UnitLook;
}

/** What a layout can choose for the card's lines. */
export interface LineChoice {
  type?: 'default' | 'zarvo';
  /** The member has had no rank before. */
  isFirstRank?: boolean;
  isShowPurchaseCount?: boolean;
  isShowEarnedBalance?: boolean;
  /** These lines and no others, in this order. */
  currencyTypes?: readonly { key: CurrencyName; style?: UnitLook }[];
  /** The looks of the lines, from top to bottom. */
  currencyStyleTypes?: readonly UnitLook[];
  /** Indexes of the lines to leave out. */
  blacklistCurrencyIndexes?: readonly number[];
}

const looksByName: Record<CurrencyName, UnitLook> = {
  first: 'type_point',
  second: 'default',
  third: 'default',
  earnedBalance: 'type_point',
};

/** With two or three lines, the last one is larger, since it is usually the main balance. */
const looksByCount: { [count: number]: readonly UnitLook[] } = {
  2: ['default', 'type_point'],
  3: ['default', 'default', 'type_point'],
};

/** The lines of the card, from top to bottom. */
export function rankPointLines(currencies: PointCurrencies, choice: LineChoice): CurrencyLine[] {
  const { first } = currencies;
  const second = choice.isShowPurchaseCount
    ? { ...currencies.second, unit: R.I18n.t('store_visited_unit') }
    : currencies.second;
  const earnedBalance = choice.isShowEarnedBalance
    ? { ...currencies.earnedBalance, unit: first.unit }
    : currencies.earnedBalance;
  const all: Partial<PointCurrencies> = { third: currencies.third, second, first, earnedBalance };

  if (choice.currencyTypes) {
    return choice.currencyTypes.flatMap(({ key, style = looksByName[key] }) => {
      const currency = all[key];
      return currency ? [{ ...currency, look: style }] : [];
    });
  }
  const lines =
    choice.type === 'zarvo'
      ? [second, currencies.third, ...(choice.isFirstRank ? [first] : [])]
      : Object.values(all).filter(({ unit }) => unit !== undefined);
  const looks = choice.currencyStyleTypes ?? looksByCount[lines.length] ?? [];
  return lines
    .map((currency, index) => ({ ...currency, look: looks[index] ?? 'default' }))
    .filter((_line, index) => !choice.blacklistCurrencyIndexes?.includes(index));
}
