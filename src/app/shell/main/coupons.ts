import {
  fetchAllCoupons,
  fetchCouponCategories,
  type FetchCouponsOptions,
  fetchCouponSummary,
  fetchListedCoupons,
} from '#/action/coupons/couponActions';
import { tabAt } from '#/core/navigation/tabs';
import { R } from '#/resource/registry';
import type { StoreAccess } from '#/store/thunk';

export function refreshCouponList({ dispatch }: StoreAccess, options?: FetchCouponsOptions): Promise<unknown> {
  return dispatch(options ? fetchAllCoupons(options) : fetchListedCoupons());
}

export function refreshRewards(access: StoreAccess): Promise<unknown> {
  return Promise.all([refreshCouponList(access), access.dispatch(fetchCouponCategories())]);
}

/** Failures are normal here, for example in an edition without coupons. The actions log the others. */
const ignore = () => undefined;

export function refreshCouponSummary({ dispatch }: StoreAccess): void {
  dispatch(fetchCouponSummary()).catch(ignore);
}

/** Fetches the coupons for the tab in front. Other tabs only need the badge's count. */
export function refreshCoupons(access: StoreAccess, position: number): void {
  const tab = R.Constants.fetchCouponByStore ? undefined : tabAt(position);
  if (tab === 'COUPON') refreshCouponList(access).catch(ignore);
  else if (tab === 'REWARD') refreshRewards(access).catch(ignore);
  else refreshCouponSummary(access);
}
