import { mapToCouponInfos } from '#/action/coupons/couponInfos';
import {
  type CouponUse,
  lastUseOf,
  redeemCoupon,
  type Redemption,
  refetchCoupons,
  idOfUse,
} from '#/action/coupons/redemption';
import { sleep } from '#/core/utils/waiting';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';

import { Segment } from './coupons';
import { type Desk, leavePage, pushRecord, topPage } from './desk';

/** The member has used the coupon already and does not wait for the lists any longer. */
const LONGEST_FETCH = 5000;
/** For the member to read why the coupon could not be used. */
const READING_TIME = 2000;

/** Fetches the lists after a use and leads the member to its record. Answers that record, if the platform has it yet. */
export async function showUse(desk: Desk, use: CouponUse, page = topPage(desk)): Promise<CouponInfo | undefined> {
  const before = idOfUse(lastUseOf(use));
  await Promise.race([desk.dispatch(refetchCoupons(use)), sleep(LONGEST_FETCH)]);
  const last = lastUseOf(use);
  const record = last && idOfUse(last) !== before ? mapToCouponInfos([last])[0] : undefined;
  desk.change({ segmentMode: Segment.HISTORY, lastUsed: record ?? desk.view.lastUsed });
  const showsRecord = R.Constants.displayCouponDetailHistory && record !== undefined;
  if (page?.name === 'CouponList' && showsRecord) pushRecord(desk, page, record);
  // An open detail turns into the record by itself.
  if (page?.name === 'CouponDetail' && !showsRecord) leavePage(desk, page);
  return record;
}

/** Uses a coupon and leads the member to what became of it. */
export async function redeemAtDesk(desk: Desk, use: CouponUse): Promise<Redemption & { record?: CouponInfo }> {
  const page = topPage(desk);
  const isOpen = desk.view.popup !== undefined;
  const redemption = await desk.dispatch(redeemCoupon(use));
  if (redemption.kind === 'used') {
    const { couponId, claimId = '', quantity = 1 } = use;
    const saveDate = desk.getState().user.couponSaveDate;
    // Whatever becomes of the lists, this coupon is not offered once more.
    desk.change({ spent: { couponId, claimId, quantity, saveDate } });
    return { ...redemption, record: await showUse(desk, use, page) };
  }
  if (redemption.kind === 'unknown') desk.change({ doubtSince: Date.now() });
  else {
    void desk.dispatch(refetchCoupons(use));
    if (page?.name === 'CouponDetail') setTimeout(() => leavePage(desk, page), isOpen ? READING_TIME : 0);
  }
  return redemption;
}
