import { couponOrders } from '#/action/coupons/redemption';
import { api } from '#/core/api/api';
import type { CouponOrder, Product } from '#/core/api/types/shopping';
import type { Answer } from '#/core/askUntilKnown';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { kindOf } from '#/core/failure';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';
import { entryOf } from '#/store/selectors/membership';
import type { RootState } from '#/store/slices/slices';

/**
 * The product that the coupon pays for: only with it can an order carry the name to engrave. Undefined if the coupon
 * names none, or the platform has none. Throws if the platform cannot be asked.
 */
export async function productOf(
  { user }: Pick<RootState, 'user'>,
  { accountId, couponId, coupon }: CouponInfo,
): Promise<Product | undefined> {
  const { productId } = coupon.redeemSettings;
  const known = user.couponProductMapping[couponId];
  if (known || !productId) return known;
  const [product] = await api.searchCouponProduct(entryOf({ user }, accountId)?.retailer.id ?? '', productId);
  return product;
}

/** Places the order once or not at all. Never throws. */
export const placeOrder = (order: CouponOrder, name: string, isThere?: () => boolean): Promise<Answer<unknown>> => {
  const { accountId, couponId } = order;
  const what = { accountId, couponId, name: R.I18n.t('booking_order_of', { name }) };
  return couponOrders.book(what, (requestId) => api.orderPlace(order, requestId), isThere);
};

/** Does not show the platform's own text for a refused order, because it is not written for members. */
export function orderFailureText({ kind, error }: Extract<Answer<unknown>, { error: unknown }>): string {
  if (kind === 'unknown') return R.I18n.t('coupon_order_unknown');
  return kindOf(error) === 'refused' ? R.I18n.t('error_has_occurred') : ErrorMessageFactory.get(error);
}
