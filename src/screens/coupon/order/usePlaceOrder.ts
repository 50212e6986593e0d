import { useRef, useState } from 'react';

import { getShippingTypeTag } from '#/action/coupons/couponKinds';
import { fetchPointCoupon, priceInPoints } from '#/action/coupons/pointCoupons';
import { refetchCoupons } from '#/action/coupons/redemption';
import { getSessionInfo } from '#/action/session/sessionInfo';
import type { CouponOrder } from '#/core/api/types/shopping';
import { checkConnection } from '#/core/connectionCheck';
import { Failure } from '#/core/failure';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppStore } from '#/core/hooks/useAppStore';
import { NavigationService } from '#/core/navigation/NavigationService';
import { sleep } from '#/core/utils/waiting';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

import type { ListedCoupon } from '../coupons';
import type { OrderFlow } from './orderFlow';
import { orderFailureText, placeOrder, productOf } from './placeOrder';

/** Gives the coupon lists time to arrive before the confirmation opens over them. */
const REFRESH_TIME = 1000;

interface Placing extends Pick<OrderFlow, 'coupon' | 'choice' | 'cancel'> {
  refreshCoupon?: (coupon: ListedCoupon) => unknown;
  isInRewardFlow: boolean;
}

export interface PlacedOrder {
  title: string;
  imageUrl?: string;
}

function describe({ type }: CouponOrder, { coupon, productInfo }: ListedCoupon, isInRewardFlow: boolean): PlacedOrder {
  if (type === 'PICK_UP') return { title: R.I18n.t('popup_order_point_exchange') };
  const ofCoupon: LocaleKey =
    getShippingTypeTag(coupon) === 'TONG' ? 'popup_order_tong_content' : 'popup_order_coupon_delivery';
  return {
    title: R.I18n.t(isInRewardFlow ? 'popup_order_point_exchange' : ofCoupon, { value: coupon.title }),
    imageUrl: productInfo?.media?.[0]?.mediaURL,
  };
}

/** Places one order at a time, and tells the member the outcome. */
export function usePlaceOrder({ coupon, choice, cancel, refreshCoupon, isInRewardFlow }: Placing) {
  const store = useAppStore();
  const dispatch = useAppDispatch();
  const [isSending, setSending] = useState(false);
  const [placed, setPlaced] = useState<PlacedOrder>();
  // A ref, because a second tap can come before the next render.
  const isBusy = useRef(false);
  // After a lost answer, the next press repeats the same order, which may have been paid already.
  const isInDoubt = useRef(false);

  const place: OrderFlow['place'] = async (makeOrder) => {
    if (isBusy.current) return;
    if (!checkConnection(store)) return;
    const state = store.getState();
    const isThere = NavigationService.watchPage();
    isBusy.current = true;
    setSending(true);
    const fail = (answer: Parameters<typeof orderFailureText>[0]) => {
      Toast.say(orderFailureText(answer));
      isBusy.current = false;
      setSending(false);
    };
    let order: CouponOrder;
    try {
      if (isInRewardFlow && !isInDoubt.current) {
        const offer = await dispatch(fetchPointCoupon(coupon));
        if (!offer || priceInPoints(offer) !== priceInPoints(coupon)) {
          // The page of the reward shows the new price.
          if (isThere()) cancel();
          throw new Failure('unexpected', 'exchange_changed');
        }
      }
      order = makeOrder(state, coupon, await productOf(state, coupon), choice);
    } catch (error) {
      return fail({ kind: 'refused', error });
    }
    const answer = await placeOrder(order, coupon.coupon.title, isThere);
    isInDoubt.current = answer.kind === 'unknown';
    if (answer.kind !== 'done') return fail(answer);
    // Otherwise, news tell the member.
    const isSeen = isThere();
    if (isInRewardFlow) {
      // The order was paid with points, so show the new balance at once.
      dispatch(getSessionInfo()).catch(() => undefined);
      void dispatch(refetchCoupons());
    }
    void refreshCoupon?.(coupon);
    if (refreshCoupon && order.type === 'DELIVERY') await sleep(REFRESH_TIME);
    if (isSeen) setPlaced(describe(order, coupon, isInRewardFlow));
    setSending(false);
  };
  return { isSending, placed, place };
}
