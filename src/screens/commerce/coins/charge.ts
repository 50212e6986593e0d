import type { Product } from '#/core/api/types/shopping';

/** The smallest charge, and from one amount to the next. */
export const CHARGE_STEP = 1000;

/** What the coin pages know of the member's coins. */
export interface ChargeTerms {
  /** Coins for each 100 that are paid. */
  rate: number;
  /** Stands after amounts of coins. */
  currencyName: string;
  /** What may still be charged, and all that ever may. */
  remaining: number;
  maximum: number;
}

/** The member enters how much. */
export const isFreeAmount = ({ code }: Product): boolean => code === 'amount-specification';

const priceOf = ({ price }: Product): number => Number.parseInt(String(price ?? ''), 10) || 0;

export const exceedsLimit = (product: Product, remaining: number): boolean => priceOf(product) > remaining;

/** What the member gets on top, in percent. */
export const extraPercent = (rate: number): number => Math.max(0, rate - 100);

/** How many units of the product make the amount. */
export const quantityFor = (product: Product, amount: number): number => amount / (priceOf(product) || 1);

/** What is paid for so many units. */
export const depositOf = (product: Product, quantity: number): number =>
  quantity * (priceOf(product) || (isFreeAmount(product) ? 1 : 0));

export const formatAmount = (amount: number): string => amount.toLocaleString('ja-JP', { maximumFractionDigits: 3 });

export const grantedCoins = (paid: number, { rate, currencyName }: ChargeTerms): string =>
  `${formatAmount((paid * rate) / 100)}${currencyName}`;
