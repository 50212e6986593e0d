import { fetchAllCoupons, fetchCouponSummary } from '#/action/coupons/couponActions';
import { refetchHistory } from '#/action/coupons/redemption';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { kindOf, nameOfError } from '#/core/failure';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

import { Segment } from './coupons';
import { type Desk, isOnline } from './desk';

function fetchSegment({ dispatch }: Desk, mode: number, storeId?: string): Promise<unknown> {
  // In the layout with orders all segments show what can be used.
  if (mode === Segment.HISTORY && !R.Layout.grusvelCoupon) return dispatch(refetchHistory());
  if (R.Constants.fetchCouponByStore && !storeId) return dispatch(fetchCouponSummary());
  return dispatch(fetchAllCoupons(R.Constants.fetchCouponByStore ? { filterOnStoreId: storeId } : undefined));
}

/** The member asked for it, and is told when it fails. */
export async function refreshSegment(desk: Desk, mode: number, storeId?: string): Promise<void> {
  if (!isOnline(desk)) return;
  try {
    await fetchSegment(desk, mode, storeId);
  } catch (error) {
    // An edition that has no such list is no news to the member, nor are coupons that are on their way already.
    const isOnItsWay = mode === Segment.ALL && nameOfError(error) === 'DUPLICATE_REQUEST';
    if (kindOf(error) !== 'unexpected' && !isOnItsWay)
      desk.ninjaCallback(ErrorMessageFactory.get(error, false) as LocaleKey);
  }
}

const filled = new WeakSet<Desk>();

/** A segment comes to the front: the history is fetched once, and whatever is still empty. */
export async function fillSegment(desk: Desk, mode: number, isEmpty: boolean): Promise<void> {
  if (!isOnline(desk)) return;
  const isHistory = mode === Segment.HISTORY && !R.Layout.grusvelCoupon;
  if (!isEmpty && (!isHistory || filled.has(desk))) return;
  await fetchSegment(desk, mode).then(
    () => isHistory && filled.add(desk),
    () => undefined,
  );
}
