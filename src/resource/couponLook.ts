import { R } from '#/resource/registry';

interface CouponLook {
  /** The app fetches used and expired coupons, and they have a segment of their own. */
  hasHistory: boolean;
  /** What the button of a coupon does: use the coupon at the till, or begin an order through the app. */
  button: 'redeem' | 'order';
  /** Flat tickets have no stub: their button stands under the texts. */
  isFlat: boolean;
  /** Of a ticket in a list, without the lines that only some coupons have. */
  ticketHeight: number;
  /** Under the segments, members type codes that unlock coupons. */
  hasCodeSearch: boolean;
  /** Where members choose a discount for an order. The page offers only discounts for that kind of order. */
  discountPicker: 'popup' | 'page';
  /** When the member returns to the coupon tab, the app fetches only the coupons of the store that the tab shows. */
  refreshesShownStore: boolean;
}

const usual: CouponLook = {
  hasHistory: true,
  button: 'redeem',
  isFlat: false,
  ticketHeight: 132,
  hasCodeSearch: false,
  discountPicker: 'popup',
  refreshesShownStore: false,
};

/** Coupons for orders: the segments are delivery and take-away. */
const grusvel: CouponLook = {
  hasHistory: false,
  button: 'order',
  isFlat: true,
  ticketHeight: 151,
  hasCodeSearch: true,
  discountPicker: 'page',
  refreshesShownStore: true,
};

/** The look of the coupon screens that the edition has chosen. */
export const couponLook = (): CouponLook => (R.Layout.grusvelCoupon ? grusvel : usual);
