import type { CouponInfo } from '#/database/records/coupon';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

import { type CouponStore, Segment } from '../coupons';

export interface CouponSegment {
  title: LocaleKey;
  /** What kind of list it is: one of `Segment`. */
  mode: number;
  /** Nothing when the member has to choose a store first. */
  coupons?: CouponInfo[];
}

export interface SegmentFacts {
  data: CouponInfo[];
  history: CouponInfo[];
  storeInfo?: CouponStore;
  /** The member has accounts and favourite stores. */
  canUseStores: boolean;
  /** Coupons whose code the member has typed. */
  unlockedIds: readonly string[];
}

/** The lists that stand side by side, each with its place in the bar above them. */
export function couponSegments({ data, history, storeInfo, canUseStores, unlockedIds }: SegmentFacts): CouponSegment[] {
  if (!R.Layout.grusvelCoupon) {
    const all: CouponSegment = { title: 'all_coupons', mode: Segment.ALL, coupons: data };
    return R.Constants.fetchCouponsHistory
      ? [all, { title: 'history', mode: Segment.HISTORY, coupons: history }]
      : [all];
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
    segments.push({ title: 'coupon_delivery', mode: Segment.ALL, coupons: ofUsage('DELIVERY') });
  }
  if (storeInfo?.systemSettingEnableTakeout) {
    segments.push({ title: 'coupon_take_away', mode: Segment.ALL, coupons: ofUsage('TAKE_OUT') });
  }
  return segments;
}

/** Those fetched for the store; else, of the account's own, those that it takes. */
export function couponsOfStore(data: CouponInfo[], storeId: string | undefined): CouponInfo[] {
  if (!storeId) return data;
  const fetched = data.filter((coupon) => coupon.storeId === storeId);
  if (fetched.length > 0) return fetched;
  return data.filter(({ storeId: of, coupon: { storeInfos } }) => {
    return !of && (storeInfos.length === 0 || storeInfos.some(({ id }) => id === storeId));
  });
}
