import { useCouponInfos } from '#/action/coupons/useCouponInfos';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Database } from '#/database/Database';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';

const nothing: CouponInfo[] = [];

/** Both lists of the member, whoever has changed them. */
export function useCouponLists(isGated: boolean) {
  const isShown = useAppSelector(({ user }) => user.isLoggedIn) && !isGated;
  const { blacklistCouponList } = R.Constants;
  const data = useCouponInfos(Database.watchCoupons(), blacklistCouponList);
  const history = useCouponInfos(Database.watchCouponsHistory(), blacklistCouponList);
  return isShown ? { data, history } : { data: nothing, history: nothing };
}
