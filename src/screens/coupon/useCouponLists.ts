/*
 * Gives the coupon screens two lists from the database, both empty while the member is logged out
 * or gated.
 */
import { useCouponInfos } from '#/action/coupons/useCouponInfos';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Database } from '#/database/Database';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';

/**
 * One shared array, so the empty result stays identical between renders.
 */
const nothing: CouponInfo[] = [];

/** The member's coupons and their history, live from the database. */
export function useCouponLists(isGated: boolean) {
  const isShown = useAppSelector(({ user }) => user.isLoggedIn) && !isGated;
  const { blacklistCouponList } = R.Constants;
  // Both hooks run even when nothing is shown, because React needs the same hooks in each render.
  const data = useCouponInfos(Database.watchCoupons(), blacklistCouponList);
  const history = useCouponInfos(Database.watchCouponsHistory(), blacklistCouponList);
  return isShown ? { data, history } : { data: nothing, history: nothing };
}
