import type { TableName } from './tableRows';

/**
 * The tables whose rows are deleted from a file of an older version. All other rows stay, with defaults for new fields.
 * The next fetch brings the coupons back.
 */
export function outdatedTables(version: number): TableName[] {
  // Version 14 kept the times of coupons as the phone's own: right in Japan, and wrong by hours abroad.
  const isAbroad = new Date().getTimezoneOffset() !== -9 * 60;
  return version < 14 || (version === 14 && isAbroad) ? ['CouponClaims', 'CouponHistory', 'Coupon'] : [];
}
