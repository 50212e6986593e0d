import { memo } from 'react';

import { R } from '#/resource/registry';

import { Segment, type ListedCoupon } from '../coupons';
import { GorventItem } from './GorventItem';
import { LotteryItem } from './LotteryItem';
import { TicketItem } from './TicketItem';

export interface CouponItemProps {
  data: ListedCoupon;
  /** Of the list: one of `Segment`. */
  mode: number;
  index?: number;
  /** The list is there to choose a coupon from: its button chooses too. */
  changeCouponMode?: boolean;
  /** These stay the same functions, or the ticket is drawn anew. */
  onPress: (item: ListedCoupon, index: number) => void;
  onRedeemPress?: (item: ListedCoupon) => void;
  onOrderPress?: (item: ListedCoupon) => void;
}

/** A coupon in a list: a paper ticket whose stub uses it. */
export const CouponItemView = memo(function CouponItemView(props: CouponItemProps) {
  if (R.Layout.couponItemType === 'gorvent') return <GorventItem {...props} />;
  const isLottery = props.data.coupon.redeemStrategy === 'LOTTERY' && props.mode === Segment.ALL;
  return isLottery ? <LotteryItem {...props} /> : <TicketItem {...props} />;
});
