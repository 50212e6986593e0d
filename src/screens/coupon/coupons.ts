import type { Product } from '#/core/api/types/shopping';
import type { CouponInfo } from '#/database/records/coupon';
import type { FavoriteStoreInfo } from '#/store/selectors/storeSelectors';

/** The store that a list of coupons is for. */
export interface CouponStore extends FavoriteStoreInfo {
  title?: string;
}

/** A coupon as lists and details show it. */
export interface ListedCoupon extends CouponInfo {
  /** The store that the list is for. Those that accept the coupon are `coupon.storeInfos`. */
  storeInfo?: CouponStore;
  /** The goods that members order with the coupon. */
  productInfo?: Product;
}

export const isAcceptedAt = ({ coupon: { storeInfos } }: CouponInfo, storeId: string): boolean =>
  storeInfos.length === 0 || storeInfos.some(({ id }) => id === storeId);

/** Adds the title that the top bar shows over the store's coupons. */
export const titledStore = (store: CouponStore): CouponStore => ({ ...store, title: store.name || store.namePublic });

/** Positions of the segments. In editions where members order with coupons, these are delivery and take-away. */
export const SegmentMode = { ALL: 0, HISTORY: 1 } as const;

/**
 * Identifies a coupon or a use in all lists, also after they were fetched again. Coupons that nobody has claimed yet may
 * differ only in their distribution, and the platform may send uses without an id.
 */
export const keyOfCoupon = (coupon: CouponInfo): string => {
  const { accountId, storeId, couponId, distributionId, claimId, redeemId, redeemDate, expirationDate } = coupon;
  const times = [redeemDate?.getTime(), expirationDate?.getTime()];
  return [accountId, storeId, couponId, distributionId, claimId, redeemId, ...times].join(' ');
};
