import { getMoneyFormat } from '#/core/utils/numbers';

/** The price with its digits grouped, or nothing for what is no price. Servers may have grouped them already. */
export function contractAmount(price: number | string | undefined): string | null {
  const digits = String(price ?? '').trim();
  const isPrice = /^(\d+|\d{1,3}(,\d{3})+)(\.\d+)?$/.test(digits);
  return isPrice ? getMoneyFormat(Number(digits.replaceAll(',', ''))) : null;
}
