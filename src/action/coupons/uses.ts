import { Database } from '#/database/Database';
import type { CouponHistoryRow, CouponInfo } from '#/database/records/coupon';

import { mapToCouponInfos } from './couponInfos';

/** The record of the coupon's last use that this phone knows of. */
export function lastUseOf({ couponId, accountId }: { couponId: string; accountId?: string }): CouponInfo | undefined {
  const row = Database.getUses(couponId).find((use) => !accountId || use.accountId === accountId);
  return row && mapToCouponInfos([row])[0];
}

/** Identifies a use. Empty if there is none. */
export const idOfUse = (use?: Partial<Pick<CouponHistoryRow, 'redeemId' | 'usageId' | 'redeemDate'>>): string =>
  use?.redeemId || use?.usageId || use?.redeemDate?.toISOString() || '';
