/*
 * Reads the balances of the current account in the form that the point blocks expect. A table
 * gives each currency its title and two readers, and the hooks apply these to the account.
 */
import type { PointAccountView } from '#/action/pointAccount';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import type { PointCurrencies, PointCurrency } from '#/template/pointBlocks';
import { useCurrentAccount } from '#/uikit/points/PointAccounts';

export type CurrencyName = keyof PointCurrencies;

interface Currency {
  title: LocaleKey;
  value: (account: PointAccountView) => number;
  /** Undefined if the retailer has no such currency. */
  unit: (account: PointAccountView) => string | undefined;
}

/**
 * The Record type demands an entry for each currency name, so a new name without readers does not
 * compile.
 */
const currencies: Record<CurrencyName, Currency> = {
  earnedBalance: { title: 'earned_balance_title', value: (a) => a.earnedBalance, unit: () => undefined },
  first: { title: 'first_currency_title', value: (a) => a.redeemableBalance, unit: (a) => a.unit },
  second: { title: 'second_currency_title', value: (a) => a.purchaseCount, unit: (a) => a.unitPurchaseCount },
  third: { title: 'third_currency_title', value: (a) => a.thirdCurrencyValue, unit: (a) => a.thirdCurrencyUnit },
};

/** The current account's balance in one currency. */
export function useCurrency(name: CurrencyName): PointCurrency {
  // Splits off the title, which needs no account. The two readers stay together in read.
  const { title, ...read } = currencies[name];
  // Without an account the balance is 0 and the unit is missing, so callers need no check of their
  // own.
  const value = useCurrentAccount((account) => (account ? read.value(account) : 0));
  const unit = useCurrentAccount((account) => account && read.unit(account));
  return { title: R.I18n.t(title), value, unit };
}

/**
 * Calls the hook a fixed four times, in the same order. The result is a new object each time.
 */
export const useCurrencies = (): PointCurrencies => ({
  earnedBalance: useCurrency('earnedBalance'),
  first: useCurrency('first'),
  second: useCurrency('second'),
  third: useCurrency('third'),
});
