import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';

import { redeemCoupon, redemptionFailureKey, wantedUse } from '#/action/coupons/redemption';
import { Analytics } from '#/core/analytics/Analytics';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import type { Routes } from '#/core/navigation/routes';
import { sleep } from '#/core/utils/waiting';
import { Database } from '#/database/Database';
import type { CouponRow } from '#/database/records/coupon';
import { R } from '#/resource/registry';

import { drawOutcome } from './drawOutcome';

/** The animation runs at least this long, even if the platform answers sooner. */
const SHORTEST_DRAW = 1000;
/** After this time, the hook stops waiting for the coupon list that contains the prize. */
const LONGEST_FETCH = 15_000;
/** For the member to read why there was no draw. */
const READING_TIME = 2000;

type Draw =
  | { phase: 'ready' | 'drawing' | 'lost' }
  /** `coupon` is undefined if the prize did not arrive with the coupons. */
  | { phase: 'won'; coupon?: CouponRow };

const findPrize = (couponId?: string): CouponRow | undefined =>
  Database.getCoupons().find((row) => row.couponId === couponId)?.coupon ?? undefined;

/** One draw with a lottery coupon. */
export function useDraw({ lotteryItem, refreshCoupon }: Routes['LotteryScreen']) {
  const [draw, setDraw] = useState<Draw>({ phase: 'ready' });
  const isDrawing = useRef(false);
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const isOnline = useConnectionCheck();
  const { couponId } = lotteryItem;

  /** If the member has left the page, they see the outcome in the coupon lists. */
  const tell: typeof Toast.tell = (key) => navigation.isFocused() && Toast.tell(key);

  const show = (next: Draw) => {
    isDrawing.current = next.phase === 'drawing';
    setDraw(next);
  };

  const play = async () => {
    if (isDrawing.current || !isOnline()) return;
    show({ phase: 'drawing' });
    const redemption = await dispatch(redeemCoupon({ ...wantedUse(lotteryItem), storeId: undefined, purpose: 'draw' }));
    if (redemption.kind !== 'used') {
      tell(redemptionFailureKey(redemption));
      void refreshCoupon(couponId, redemption.error);
      await sleep(READING_TIME);
      show({ phase: 'ready' });
      if (navigation.isFocused()) navigation.goBack();
      return;
    }
    await sleep(SHORTEST_DRAW);
    const { details } = redemption;
    const refreshed = refreshCoupon(couponId);
    const outcome = drawOutcome(details, R.Constants.lotterySupportFailureCase);
    if (outcome === 'none') {
      tell('empty_coupon');
      show({ phase: 'ready' });
    } else if (outcome === 'lost') {
      show({ phase: 'lost' });
    } else {
      await Promise.race([refreshed, sleep(LONGEST_FETCH)]);
      const coupon = findPrize(details.wonCouponId);
      if (!coupon) {
        Analytics.logEvent('lottery_won_coupon_not_found', { wonCouponId: details.wonCouponId ?? '' });
        tell('lottery_reward_success');
      }
      show({ phase: 'won', coupon });
    }
  };
  return { draw, play };
}
