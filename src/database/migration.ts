import type { TableName } from './tableRows';

/**
 * The tables that a file of an older version loses; all other rows are carried over, with defaults for new
 * fields. Coupons come back with the next fetch.
 */
export function outdatedTables(version: number): TableName[] {
  return version < 14 ? ['CouponClaims', 'CouponHistory', 'Coupon'] : [];
}
