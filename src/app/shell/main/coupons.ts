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

/** Refusals are the rule here, such as for an edition without coupons; the actions log what is worth it. */
const ignore = () => undefined;

export function refreshCouponList({ dispatch }: StoreAccess, options?: FetchCouponsOptions): Promise<unknown> {
  return dispatch(options ? fetchAllCoupons(options) : fetchListedCoupons()).catch(ignore);
}

export function refreshRewards(access: StoreAccess): void {
  void refreshCouponList(access);
  access.dispatch(fetchCouponCategories()).catch(ignore);
}

export function refreshCouponSummary({ dispatch }: StoreAccess): void {
  dispatch(fetchCouponSummary()).catch(ignore);
}

/** As much of the coupons as the tab in front shows; the others need only the badge. */
export function refreshCoupons(access: StoreAccess, position: number): void {
  const tab = R.Constants.fetchCouponByStore ? undefined : tabAt(position);
  if (tab === 'COUPON') void refreshCouponList(access);
  else if (tab === 'REWARD') refreshRewards(access);
  else refreshCouponSummary(access);
}
