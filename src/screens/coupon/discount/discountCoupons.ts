/*
 * Picks the claimed coupons that can be offered for an order and turns them into the shape that
 * the coupon lists draw. Entries are filtered in their raw form first, and only the ones that
 * remain are mapped and given the store.
 */
import { mapToCouponInfos } from '#/action/coupons/couponInfos';
import type { CouponClaimEntry } from '#/core/api/types/coupon';
import { Database } from '#/database/Database';

import type { CouponStore, ListedCoupon } from '../coupons';

export interface DiscountFilter {
  storeInfo?: CouponStore;
  /** Only coupons with this usage, and those that the member unlocked by a code. */
  displayUsage?: string;
  unlockedIds: readonly string[];
  /** Coupons that are already part of the order. */
  couponIds?: readonly string[];
}

export const toListed = (entries: readonly CouponClaimEntry[], storeInfo?: CouponStore): ListedCoupon[] =>
  mapToCouponInfos(entries.map(Database.mapToCouponClaimEntity)).map((info) => ({ ...info, storeInfo }));

/**
 * A missing flag counts as not satisfied, so such a coupon is left out.
 */
export const isUsable = ({ claimable }: CouponClaimEntry): boolean => Boolean(claimable.redeemRequirementsSatisfied);

export function discountCoupons(entries: readonly CouponClaimEntry[], filter: DiscountFilter): ListedCoupon[] {
  const { storeInfo, displayUsage, unlockedIds, couponIds = [] } = filter;
  // Being part of the order already outweighs the rest, even an unlocking code. With usage
  // TAKE_OUT and unlocked id "code", a CODE_ONLY coupon of that id passes and a DELIVERY coupon
  // does not.
  const isOffered = ({ coupon }: CouponClaimEntry) =>
    !couponIds.includes(coupon.id) &&
    (!displayUsage || coupon.displayUsage === displayUsage || unlockedIds.includes(coupon.id));
  return toListed(
    entries.filter((entry) => isUsable(entry) && isOffered(entry)),
    storeInfo,
  );
}
