import { createContext, useContext } from 'react';

import type { CouponUse, Redemption } from '#/action/coupons/redemption';
import type { MainNavigation, NinjaCallback } from '#/app/gate/shell';
import type { Product } from '#/core/api/types/shopping';
import type { CouponInfo } from '#/database/records/coupon';
import type { FavoriteStoreInfo } from '#/store/selectors/storeSelectors';

/** The store that a list of coupons is for. */
export interface CouponStore extends FavoriteStoreInfo {
  title?: string;
}

/** A coupon as lists and details show it. */
export interface ListedCoupon extends CouponInfo {
  storeInfo?: CouponStore;
  /** What an order of goods brings. */
  productInfo?: Product;
}

/** The list of a store's coupons, as its route names it. */
export const listOf = (store: CouponStore): CouponStore => ({ ...store, title: store.name || store.namePublic });

export const Segment = { ALL: 0, HISTORY: 1 } as const;

/** Uses a coupon, fetches the lists anew and leads the member to what became of it. Never fails. */
export type RedeemCoupon = (use: CouponUse) => Promise<Redemption>;

/** What all screens of the coupon stack share. Whatever needs the platform tells the member first when offline. */
export interface Coupons {
  /** What the member can use, and what was used or has expired. */
  data: CouponInfo[];
  history: CouponInfo[];
  /** The record of the last use that was made here. */
  lastUsed?: CouponInfo;
  /** Position of the segment in front: one of `Segment`, or in the layout with orders delivery and take-away. */
  segmentMode: number;
  updateSegmentMode: (mode: number) => void;
  /**
   * The member pressed a coupon's button: leads on to the order of goods, the tap service, several uses at once, the
   * lottery or the popup.
   */
  pressRedeem: (item: ListedCoupon, index?: number) => void;
  /** Begins an order with the coupon. `mode` is the segment that it was opened from. */
  orderViaApp: (item: ListedCoupon, mode?: number) => void;
  /** Shows the code of a used coupon once more. */
  showCode: (item: ListedCoupon, index?: number) => void;
  isCodeShown: boolean;
  redeemCoupon: RedeemCoupon;
  /** A coupon was used elsewhere, such as by an order: fetches the lists anew and shows the history. */
  refreshCoupon: (item: ListedCoupon) => Promise<void>;
  /** Of the main stack. */
  rootNavigation: MainNavigation;
  /** Shows the text of a locale key in the host's bottom alert. */
  ninjaCallback: NinjaCallback;
}

export const CouponsContext = createContext<Coupons | undefined>(undefined);

/** For screens and controls inside the coupon stack. */
export function useCoupons(): Coupons {
  const coupons = useContext(CouponsContext);
  if (!coupons) throw new Error('Outside the coupon stack');
  return coupons;
}
