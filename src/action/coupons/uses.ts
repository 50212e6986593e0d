import { CLOCK_ERROR } from '#/core/serverClock';
import { Database } from '#/database/Database';
import type { CouponInfo } from '#/database/records/coupon';

import { mapToCouponInfos } from './couponInfos';

interface UsedCoupon {
  couponId: string;
  accountId?: string;
}

/** The record of the coupon's last use that this phone knows of. `since`: none that is older, by the platform's time. */
export function lastUseOf({ couponId, accountId }: UsedCoupon, since = -Infinity): CouponInfo | undefined {
  const first = since - CLOCK_ERROR;
  const row = Database.getUses(couponId).find(
    (use) => (!accountId || use.accountId === accountId) && (use.redeemDate?.getTime() ?? 0) >= first,
  );
  return row && mapToCouponInfos([row])[0];
}
