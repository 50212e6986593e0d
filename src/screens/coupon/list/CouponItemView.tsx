import { memo } from 'react';

import { R } from '#/resource/registry';

import { Segment } from '../coupons';
import { GorventItem } from './GorventItem';
import type { CouponItemProps } from './itemParts';
import { LotteryItem } from './LotteryItem';
import { TicketItem } from './TicketItem';

/** A coupon in a list: a paper ticket whose stub uses it. */
export const CouponItemView = memo(function CouponItemView(props: CouponItemProps) {
  if (R.Layout.couponItemType === 'gorvent') return <GorventItem {...props} />;
  const isLottery = props.data.coupon.redeemStrategy === 'LOTTERY' && props.mode === Segment.ALL;
  return isLottery ? <LotteryItem {...props} /> : <TicketItem {...props} />;
});
