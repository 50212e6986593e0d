import { couponOrders } from '#/action/coupons/redemption';
import { ApiService } from '#/core/api/ApiService';
import type { CouponOrder } from '#/core/api/types/shopping';
import type { Answer } from '#/core/askUntilKnown';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { accepted, kindOf } from '#/core/failure';
import { R } from '#/resource/registry';

/** Places the order once or not at all. Never throws. */
export const placeOrder = (order: CouponOrder, name: string): Promise<Answer<unknown>> => {
  const { accountId, couponId } = order;
  return couponOrders.book({ accountId, name, couponId }, async (requestId) =>
    accepted(await ApiService.orderPlace(order, requestId)),
  );
};

/** Does not show the platform's own text for a refused order, because it is not written for members. */
export function orderFailureText({ kind, error }: Extract<Answer<unknown>, { error: unknown }>): string {
  if (kind === 'unknown') return R.I18n.t('coupon_order_unknown');
  return kindOf(error) === 'refused' ? R.I18n.t('error_has_occurred') : ErrorMessageFactory.get(error);
}
