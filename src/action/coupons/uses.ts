import { Database } from '#/database/Database';
import type { CouponHistoryRow } from '#/database/records/coupon';

/** The coupon's last use that this phone knows of. */
export const lastUseOf = ({ couponId, accountId }: { couponId?: string; accountId?: string }) =>
  Database.getUses(couponId ?? '').find((row) => !accountId || row.accountId === accountId);

/** Identifies a use; empty if there is none. */
export const idOfUse = (row: CouponHistoryRow | undefined): string =>
  row?.redeemId || row?.usageId || row?.redeemDate?.toISOString() || '';
