import type { Coupon, CouponRedeemSettings } from '#/core/api/types/coupon';

/** How the goods of a coupon reach the member. */
export const ShippingTypeTags = {
  COUPON_DELIVERY: 'COUPON_DELIVERY',
  /** Tongs with an engraving. */
  TONG: 'TONG',
  POINTEXCHANGE: 'POINTEXCHANGE',
} as const;
export type ShippingTypeTag = keyof typeof ShippingTypeTags;

type OrderCoupon = Pick<Coupon, 'redeemStrategy'>;

/** Whether the member orders goods by redeeming the coupon. */
export function isFreeShoppingOrderCoupon(coupon: OrderCoupon | null | undefined): boolean {
  return coupon?.redeemStrategy === 'FREE_SHOPPING_ORDER';
}

/** Null if the coupon orders nothing. Undefined if its tag is missing or unknown. */
export function getShippingTypeTag(
  coupon: (OrderCoupon & { redeemSettings?: CouponRedeemSettings }) | null | undefined,
): ShippingTypeTag | null | undefined {
  if (!isFreeShoppingOrderCoupon(coupon)) return null;
  const tag = coupon?.redeemSettings?.shippingTypeTag;
  return Object.values(ShippingTypeTags).find((known) => known === tag);
}
