import { mapToCouponInfos } from '#/action/coupons/couponInfos';
import type { CouponClaimEntry } from '#/core/api/types/coupon';
import { Database } from '#/database/Database';

import type { CouponStore, ListedCoupon } from '../coupons';

export interface DiscountFilter {
  storeInfo?: CouponStore;
  /** Only coupons of this usage, and those that the member has unlocked. */
  displayUsage?: string;
  unlockedIds: readonly string[];
  /** Part of the order already. */
  couponIds?: readonly string[];
}

export const toListed = (entries: readonly CouponClaimEntry[], storeInfo?: CouponStore): ListedCoupon[] =>
  mapToCouponInfos(entries.map(Database.mapToCouponClaimEntity)).map((info) => ({ ...info, storeInfo }));

export const isUsable = ({ claimable }: CouponClaimEntry): boolean => Boolean(claimable.redeemRequirementsSatisfied);

/** The coupons that the member can choose for an order. */
export function discountCoupons(entries: readonly CouponClaimEntry[], filter: DiscountFilter): ListedCoupon[] {
  const { storeInfo, displayUsage, unlockedIds, couponIds = [] } = filter;
  const isOffered = ({ coupon }: CouponClaimEntry) =>
    !couponIds.includes(coupon.id) &&
    (!displayUsage || coupon.displayUsage === displayUsage || unlockedIds.includes(coupon.id));
  return toListed(
    entries.filter((entry) => isUsable(entry) && isOffered(entry)),
    storeInfo,
  );
}
