import type { Product } from '#/core/api/types/shopping';

/** The smallest charge, and the step from one amount to the next. */
export const CHARGE_STEP = 1000;

/** The member's rate and limits, which the coin pages show. */
export interface ChargeTerms {
  /** Coins for every 100 paid. */
  rate: number;
  /** The unit after amounts of coins. */
  currencyName: string;
  /** What the member may still charge. */
  remaining: number;
  /** The whole limit: `remaining` and all that was charged before. */
  maximum: number;
}

/** The member enters the amount themselves. */
export const isFreeAmount = ({ code }: Product): boolean => code === 'amount-specification';

const priceOf = ({ price }: Product): number => Number.parseInt(String(price ?? ''), 10) || 0;

export const exceedsLimit = (product: Product, remaining: number): boolean => priceOf(product) > remaining;

/** The extra coins that the member gets, in percent. */
export const extraPercent = (rate: number): number => Math.max(0, rate - 100);

/** How many units of the product add up to the amount. */
export const quantityFor = (product: Product, amount: number): number => amount / (priceOf(product) || 1);

/** The price of that many units. */
export const depositOf = (product: Product, quantity: number): number =>
  quantity * (priceOf(product) || (isFreeAmount(product) ? 1 : 0));

export const formatAmount = (amount: number): string => amount.toLocaleString('ja-JP', { maximumFractionDigits: 3 });

export const grantedCoins = (paid: number, { rate, currencyName }: ChargeTerms): string =>
  `${formatAmount((paid * rate) / 100)}${currencyName}`;
