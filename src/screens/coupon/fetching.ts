import { useIsFocused } from '@react-navigation/native';

import { fetchAllCoupons, fetchCouponSummary, fetchListedCoupons } from '#/action/coupons/couponActions';
import { refetchHistory } from '#/action/coupons/redemption';
import { useAppStore } from '#/core/hooks/useAppStore';
import { R } from '#/resource/registry';
import { useMemberQuery } from '#/store/queries';
import type { StoreAccess } from '#/store/thunk';
import type { Fetch } from '#/uikit/lists/FetchedList';

import { type CouponStore, Segment } from './coupons';

// In the layout with orders all segments show what can be used.
const isHistory = (mode: number): boolean => mode === Segment.HISTORY && !R.Layout.grusvelCoupon;

function fetchSegment({ dispatch }: StoreAccess, mode: number, store?: CouponStore): Promise<unknown> {
  if (isHistory(mode)) return dispatch(refetchHistory());
  if (!R.Constants.fetchCouponByStore) return dispatch(fetchListedCoupons());
  if (!store) return dispatch(fetchCouponSummary());
  return dispatch(fetchAllCoupons({ fetchCouponByStore: { accountId: store.accountId, storeId: store.id } }));
}

interface ListInFront {
  store?: CouponStore;
  isInFront?: boolean;
  isEmpty?: boolean;
}

/**
 * How the fetch of a list goes. When it comes to the front, the history is fetched once, and whatever is empty each
 * time; the coupons of a store whenever it is opened. All others come with the tab.
 */
export function useCouponFetch(mode: number, { store, isInFront = false, isEmpty = false }: ListInFront = {}): Fetch {
  const access = useAppStore();
  const isSeen = useIsFocused() && isInFront;
  const isOfStore = store !== undefined && R.Constants.fetchCouponByStore;
  const { error, errorUpdatedAt, isFetching, isPaused, refetch } = useMemberQuery({
    queryKey: ['coupons', isHistory(mode), store?.id],
    queryFn: () => fetchSegment(access, mode, store),
    enabled: isSeen && (isEmpty || isOfStore || isHistory(mode)),
    staleTime: isEmpty ? 0 : Infinity,
    refetchOnMount: isOfStore ? 'always' : true,
  });
  // There may be new coupons since the last answer, which said that there are none.
  const isLoading = isEmpty && isFetching;
  return { error, errorUpdatedAt, isFetching, isLoading, isPaused, refetch };
}
