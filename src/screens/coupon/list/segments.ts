import type { CouponInfo } from '#/database/records/coupon';
import { couponLook } from '#/resource/couponLook';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

import { type CouponStore, isAcceptedAt, SegmentMode } from '../coupons';

export interface CouponSegment {
  title: LocaleKey;
  /** One of `SegmentMode`. Delivery and take-away both list usable coupons: ALL. */
  mode: number;
  /** Undefined if the member must choose a favourite store first. */
  coupons?: CouponInfo[];
}

export interface SegmentFacts {
  data: CouponInfo[];
  history: CouponInfo[];
  storeInfo?: CouponStore;
  /** The member has accounts and favourite stores. */
  canUseStores: boolean;
  /** Coupons that the member unlocked by typing a code. */
  unlockedIds: readonly string[];
}

export const hasHistorySegment = (): boolean => couponLook().hasHistory && R.Constants.fetchCouponsHistory;

/** The segments in the order of the bar above the lists. */
export function couponSegments({ data, history, storeInfo, canUseStores, unlockedIds }: SegmentFacts): CouponSegment[] {
  if (couponLook().hasHistory) {
    const all: CouponSegment = { title: 'all_coupons', mode: SegmentMode.ALL, coupons: data };
    return hasHistorySegment() ? [all, { title: 'history', mode: SegmentMode.HISTORY, coupons: history }] : [all];
  }
  const unlocked = new Set(unlockedIds);
  const ofUsage = (usage: string) =>
    canUseStores
      ? data.filter(
          ({ couponId, coupon: { displayUsage } }) =>
            displayUsage === usage || (displayUsage === 'CODE_ONLY' && unlocked.has(couponId)),
        )
      : undefined;
  const segments: CouponSegment[] = [];
  if (storeInfo?.systemSettingEnableDelivery) {
    segments.push({ title: 'coupon_delivery', mode: SegmentMode.ALL, coupons: ofUsage('DELIVERY') });
  }
  if (storeInfo?.systemSettingEnableTakeout) {
    segments.push({ title: 'coupon_take_away', mode: SegmentMode.ALL, coupons: ofUsage('TAKE_OUT') });
  }
  return segments;
}

/** The coupons that were fetched for the store. If there are none, those of the whole account that the store accepts. */
export function couponsOfStore(data: CouponInfo[], storeId: string | undefined): CouponInfo[] {
  if (!storeId) return data;
  const fetched = data.filter((coupon) => coupon.storeId === storeId);
  if (fetched.length > 0) return fetched;
  return data.filter((coupon) => !coupon.storeId && isAcceptedAt(coupon, storeId));
}
