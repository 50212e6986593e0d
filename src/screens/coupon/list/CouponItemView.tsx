import { memo } from 'react';

import { R } from '#/resource/registry';

import { SegmentMode } from '../coupons';
import { GorventItem } from './GorventItem';
import type { CouponItemProps } from './itemParts';
import { LotteryItem } from './LotteryItem';
import { TicketItem } from './TicketItem';

/** A coupon in a list, drawn as a paper ticket with a button. */
export const CouponItemView = memo(function CouponItemView(props: CouponItemProps) {
  if (R.Layout.couponItemType === 'gorvent') return <GorventItem {...props} />;
  const isLottery = props.data.coupon.redeemStrategy === 'LOTTERY' && props.mode === SegmentMode.ALL;
  return isLottery ? <LotteryItem {...props} /> : <TicketItem {...props} />;
});
