import { R } from '#/resource/registry';

import { useCurrentAccount } from './PointAccounts';

/** A balance with its unit, under a title. */
export interface PointCurrency {
  value: number;
  /** Undefined if the retailer has no such currency. */
  unit?: string;
  title: string;
}

export interface PointCurrencies {
  earnedBalance: PointCurrency;
  first: PointCurrency;
  second: PointCurrency;
  third: PointCurrency;
}

export type CurrencyName = keyof PointCurrencies;

/** The title of each currency, and the fields of the account that hold its value and unit. */
const currencies = {
  earnedBalance: { title: 'earned_balance_title', value: 'earnedBalance', unit: undefined },
  first: { title: 'first_currency_title', value: 'redeemableBalance', unit: 'unit' },
  second: { title: 'second_currency_title', value: 'purchaseCount', unit: 'unitPurchaseCount' },
  third: { title: 'third_currency_title', value: 'thirdCurrencyValue', unit: 'thirdCurrencyUnit' },
} as const;

/** The current account's balance in one currency. */
export function useCurrency(name: CurrencyName): PointCurrency {
  const { title, value, unit } = currencies[name];
  return {
    title: R.I18n.t(title),
    value: useCurrentAccount((account) => account?.[value] ?? 0),
    unit: useCurrentAccount((account) => unit && account?.[unit]),
  };
}

export const useCurrencies = (): PointCurrencies => ({
  earnedBalance: useCurrency('earnedBalance'),
  first: useCurrency('first'),
  second: useCurrency('second'),
  third: useCurrency('third'),
});
