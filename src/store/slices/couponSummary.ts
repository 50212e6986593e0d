import type { CouponSummaryEntry } from '#/database/records/coupon';

/**
 * Whether the account has new coupons (1 or 0), and how many unread ones cost points. Earlier versions stored only the
 * first number.
 */
type Counts = [fresh: number, unreadExchange: number] | number;
/** In the order in which the accounts first appeared. */
export type CouponSummary = [accountId: string, counts: Counts][];

/** Accounts that are not in `incoming` keep their counts. */
export function getCouponSummaryByAccount(
  incoming: readonly CouponSummaryEntry[] | undefined,
  stored: CouponSummary,
): { total: number; summary: CouponSummary } {
  const counts = new Map(
    stored.map(([accountId, held]): [string, [number, number]] => [
      accountId,
      typeof held === 'number' ? [held, 0] : held,
    ]),
  );
  for (const { accountId, number, numberOfUnreadExchangeCoupon } of incoming ?? []) {
    counts.set(accountId, [number, numberOfUnreadExchangeCoupon]);
  }
  return {
    total: [...counts.values()].reduce((sum, [fresh]) => sum + fresh, 0),
    summary: [...counts],
  };
}
