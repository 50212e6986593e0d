import { type Answer, askUntilKnown } from '#/core/askUntilKnown';
import { createListeners } from '#/core/events/listeners';
import { Database } from '#/database/Database';
import type { CouponHistoryRow } from '#/database/records/coupon';
import { crypto } from '#/platform/crypto';

import { type OpenUse, openUses } from './openUses';

/** The coupon that is spent, and whose it is. */
export interface SpentCoupon {
  couponId: string;
  accountId: string;
  claimId?: string;
}

/** The coupon's last use that this phone knows of. */
export const lastUseOf = ({ couponId, accountId }: Partial<SpentCoupon>): CouponHistoryRow | undefined =>
  Database.getUses(couponId ?? '').find((row) => !accountId || row.accountId === accountId);

/** Tells uses apart; empty for none. */
export const idOfUse = (row: CouponHistoryRow | undefined): string =>
  row?.redeemId || row?.usageId || row?.redeemDate?.toISOString() || '';

const running = new Map<string, Promise<Answer<unknown>>>();

export const isRunning = ({ key }: OpenUse): boolean => running.has(key);

/** Told when a use has ended without anybody knowing whether it was one. */
export const doubts = createListeners<[]>();

async function book<Result>(
  key: string,
  known: OpenUse | undefined,
  { couponId, accountId }: SpentCoupon,
  ask: (requestId: string) => Promise<Result>,
): Promise<Answer<Result>> {
  const { requestId, lastUse } = known ?? {
    requestId: crypto.randomUUID(),
    lastUse: idOfUse(lastUseOf({ couponId, accountId })),
  };
  const open = (): OpenUse => ({ key, requestId, couponId, accountId, lastUse, sentAt: Date.now() });
  const sent = open();
  // Before it is sent: an app that is closed in the middle must know that it asked.
  await openUses.put(sent);
  const answer = await askUntilKnown(() => ask(requestId), known !== undefined);
  await (answer.kind === 'unknown' ? openUses.put(open()) : openUses.remove(sent));
  return answer;
}

/**
 * Spends a coupon, once or not at all. While nothing is known of an earlier try, whatever is asked for next has that
 * one's request id: the platform books one of them. A second call meanwhile gets the outcome of the first.
 */
export function bookOnce<Result>(
  coupon: SpentCoupon,
  ask: (requestId: string) => Promise<Result>,
): Promise<Answer<Result>> {
  const key = [coupon.accountId, coupon.couponId, coupon.claimId].join(' ');
  const current = running.get(key) as Promise<Answer<Result>> | undefined;
  if (current) return current;
  const booking = openUses
    .book(key, (known) => book(key, known, coupon, ask))
    .then((answer) => {
      running.delete(key);
      if (answer.kind === 'unknown') doubts.tell();
      return answer;
    });
  running.set(key, booking);
  return booking;
}
