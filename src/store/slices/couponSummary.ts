import type { CouponSummaryEntry } from '#/database/records/coupon';

/** New coupons, and unread ones to be bought with points. Earlier versions kept the first number alone. */
type Counts = [fresh: number, unreadExchange: number] | number;
/** In the order in which the accounts were first told. */
export type CouponSummary = [accountId: string, counts: Counts][];

/** Accounts that the incoming list does not have keep their counts. */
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
