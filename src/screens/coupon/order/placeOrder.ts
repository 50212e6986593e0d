import { type Answer, askUntilKnown } from '#/action/coupons/askUntilKnown';
import { ApiService } from '#/core/api/ApiService';
import type { CouponOrder } from '#/core/api/types/shopping';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { accepted, kindOf } from '#/core/failure';
import { crypto } from '#/platform/crypto';
import { R } from '#/resource/registry';

interface OpenOrder {
  order: CouponOrder;
  requestId: string;
}

/** Orders whose answer was lost, by the coupon that pays for them. */
const openOrders = new Map<string, OpenOrder>();

async function settle({ order, requestId }: OpenOrder, isInDoubt: boolean): Promise<Answer<unknown>> {
  const key = `${order.accountId} ${order.couponId}`;
  openOrders.set(key, { order, requestId });
  const answer = await askUntilKnown(async () => accepted(await ApiService.orderPlace(order, requestId)), isInDoubt);
  if (answer.kind !== 'unknown') openOrders.delete(key);
  return answer;
}

/** Places an order, once or not at all: one of which nothing is known yet is asked for before a coupon pays another. */
export async function placeOrder(order: CouponOrder): Promise<Answer<unknown>> {
  const open = openOrders.get(`${order.accountId} ${order.couponId}`);
  if (open) {
    const answer = await settle(open, true);
    if (answer.kind !== 'refused') return answer;
  }
  return settle({ order, requestId: crypto.randomUUID() }, false);
}

/** The platform's own words for a refused order are not written for members. */
export const orderFailureText = ({ kind, error }: Exclude<Answer<unknown>, { kind: 'done' }>): string =>
  kind === 'refused' && kindOf(error) === 'refused' ? R.I18n.t('error_has_occurred') : ErrorMessageFactory.get(error);
