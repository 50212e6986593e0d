import { useStore } from 'react-redux';

import { fetchAllCoupons, fetchCouponSummary, fetchListedCoupons } from '#/action/coupons/couponActions';
import { refetchHistory } from '#/action/coupons/redemption';
import { R } from '#/resource/registry';
import { useMemberQuery } from '#/store/queries';
import type { AppStore } from '#/store/store';
import type { StoreAccess } from '#/store/thunk';

import { Segment } from './coupons';

// In the layout with orders all segments show what can be used.
const isHistory = (mode: number): boolean => mode === Segment.HISTORY && !R.Layout.grusvelCoupon;

function fetchSegment({ dispatch }: StoreAccess, mode: number, storeId?: string): Promise<unknown> {
  if (isHistory(mode)) return dispatch(refetchHistory());
  if (!R.Constants.fetchCouponByStore) return dispatch(fetchListedCoupons());
  return storeId ? dispatch(fetchAllCoupons({ filterOnStoreId: storeId })) : dispatch(fetchCouponSummary());
}

interface CouponFetchOptions {
  storeId?: string;
  /** Whether there was nothing to show when the list came to the front; nothing while another one is there. */
  wasEmpty?: boolean;
}

/** How the fetch of a list goes: when it comes to the front the history is fetched once, and whatever is still empty. */
export function useCouponFetch(mode: number, { storeId, wasEmpty }: CouponFetchOptions = {}) {
  const store = useStore() as AppStore;
  return useMemberQuery({
    queryKey: ['coupons', isHistory(mode), storeId],
    queryFn: () => fetchSegment(store, mode, storeId),
    enabled: wasEmpty || (wasEmpty === false && isHistory(mode)),
    staleTime: wasEmpty ? 0 : Infinity,
  });
}
