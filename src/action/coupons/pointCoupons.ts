import { Database } from '#/database/Database';
import type { CouponInfo } from '#/database/records/coupon';
import type { Thunk } from '#/store/dispatch';

import { fetchAllCoupons } from './couponActions';
import { mapToCouponInfos } from './couponInfos';

export const priceInPoints = ({ coupon }: CouponInfo): number => coupon.redeemSettings.rewardAmount ?? 0;

/** Asks the platform for a coupon that costs points. Undefined if the member cannot buy it any more. */
export const fetchPointCoupon =
  ({ accountId, claimId, couponId }: CouponInfo): Thunk<Promise<CouponInfo | undefined>> =>
  async (dispatch) => {
    await dispatch(fetchAllCoupons({ fetchCouponByStore: { accountId } }));
    return mapToCouponInfos(Database.getPointExchangeCoupons().read()).find(
      (offer) => offer.accountId === accountId && offer.claimId === claimId && offer.couponId === couponId,
    );
  };
