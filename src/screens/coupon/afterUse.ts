import { mapToCouponInfos } from '#/action/coupons/couponInfos';
import { type CouponUse, redeemCoupon, type Redemption, refetchCoupons } from '#/action/coupons/redemption';
import { idOfUse, lastUseOf } from '#/action/coupons/uses';
import { sleep } from '#/core/utils/waiting';
import { Database } from '#/database/Database';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';

import { Segment } from './coupons';
import { type Desk, leavePage, pushRecord, type StackPage, topPage } from './desk';

/** The member has used the coupon already and does not wait for the lists any longer. */
const LONGEST_FETCH = 5000;
/** For the member to read why the coupon could not be used. */
const READING_TIME = 2000;

/** How things stood before a use. */
export interface Before {
  /** Where the member was. */
  page: StackPage;
  /** The coupon's last use. */
  lastUse: string;
}

export const before = (desk: Desk, use: CouponUse): Before => ({
  page: topPage(desk),
  lastUse: idOfUse(lastUseOf(use)),
});

/** The record of a use since then, if the platform has it yet. */
export function recordSince({ lastUse }: Pick<Before, 'lastUse'>, use: CouponUse): CouponInfo | undefined {
  const last = lastUseOf(use);
  return last && idOfUse(last) !== lastUse ? mapToCouponInfos([last])[0] : undefined;
}

/** Leads the member from where they were to the record of the use. An open detail turns into it by itself. */
export function showRecord(desk: Desk, page: StackPage, record: CouponInfo | undefined): void {
  desk.change({ segmentMode: Segment.HISTORY, lastUsed: record ?? desk.view.lastUsed });
  const isShown = R.Constants.displayCouponDetailHistory && record !== undefined;
  if (page?.name === 'CouponList' && isShown) pushRecord(desk, page, record);
  if (page?.name === 'CouponDetail' && !isShown) leavePage(desk, page);
}

/** Fetches both lists after a use. When they cannot be had, the next connection brings them. */
export async function catchUp(desk: Desk, use?: CouponUse): Promise<void> {
  desk.change({ isBehind: true });
  if (await desk.dispatch(refetchCoupons(use))) desk.change({ isBehind: false });
}

/** The coupon has been used: fetches the lists, and leads the member to the record. */
export async function showUse(desk: Desk, use: CouponUse, since: Before): Promise<CouponInfo | undefined> {
  // Whatever becomes of the lists, this coupon is not offered once more.
  Database.spendCoupon(use);
  await Promise.race([catchUp(desk, use), sleep(LONGEST_FETCH)]);
  const record = recordSince(since, use);
  showRecord(desk, since.page, record);
  return record;
}

/** Uses a coupon and leads the member to what became of it. */
export async function redeemAtDesk(desk: Desk, use: CouponUse): Promise<Redemption & { record?: CouponInfo }> {
  const since = before(desk, use);
  const isOpen = desk.view.popup !== undefined;
  const redemption = await desk.dispatch(redeemCoupon(use));
  if (redemption.kind === 'used') {
    const record = await showUse(desk, use, since);
    if (redemption.isSettled) desk.ninjaCallback('coupon_use_once');
    return { ...redemption, record };
  }
  if (redemption.kind === 'refused') {
    void desk.dispatch(refetchCoupons(use));
    if (since.page?.name === 'CouponDetail') {
      setTimeout(() => leavePage(desk, since.page), isOpen ? READING_TIME : 0);
    }
  }
  return redemption;
}
