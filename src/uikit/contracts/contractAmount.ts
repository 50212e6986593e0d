import { getMoneyFormat } from '#/core/utils/numbers';

/** The price with grouped digits, or null if it is not a price. Servers may already send grouped digits. */
export function contractAmount(price: number | string | undefined): string | null {
  const digits = String(price ?? '').trim();
  const isPrice = /^(\d+|\d{1,3}(,\d{3})+)(\.\d+)?$/.test(digits);
  return isPrice ? getMoneyFormat(Number(digits.replaceAll(',', ''))) : null;
}
