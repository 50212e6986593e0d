import type { TableName } from './tableRows';

/**
 * The tables whose rows are deleted from a file of an older version. All other rows stay, with defaults for new fields.
 * The next fetch brings the coupons back.
 */
export function outdatedTables(version: number): TableName[] {
  return version < 14 ? ['CouponClaims', 'CouponHistory', 'Coupon'] : [];
}
