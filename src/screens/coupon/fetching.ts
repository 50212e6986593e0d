import { useIsFocused } from '@react-navigation/native';

import { fetchAllCoupons, fetchCouponSummary, fetchListedCoupons } from '#/action/coupons/couponActions';
import { refetchHistory } from '#/action/coupons/redemption';
import { FRESH_FOR } from '#/core/freshness';
import { useAppStore } from '#/core/hooks/useAppStore';
import { R } from '#/resource/registry';
import { useMemberQuery } from '#/store/queries';
import type { StoreAccess } from '#/store/thunk';
import type { Fetch } from '#/uikit/lists/FetchedList';

import { type CouponStore, SegmentMode } from './coupons';

function fetchSegment({ dispatch }: StoreAccess, isHistory: boolean, accountId = '', storeId = ''): Promise<unknown> {
  if (isHistory) return dispatch(refetchHistory());
  if (!R.Constants.fetchCouponByStore) return dispatch(fetchListedCoupons());
  if (!storeId) return dispatch(fetchCouponSummary());
  return dispatch(fetchAllCoupons({ fetchCouponByStore: { accountId, storeId } }));
}

interface ListInFront {
  store?: CouponStore;
  isInFront?: boolean;
  isEmpty?: boolean;
}

/**
 * Fetches a list when it comes to the front:
 *
 * | The list is                            | It is fetched                                               |
 * | -------------------------------------- | ----------------------------------------------------------- |
 * | empty                                  | every time                                                  |
 * | the history                            | when it is old                                              |
 * | of a store that has coupons of its own | each time the store is opened, and when it is old           |
 * | any other                              | not here: the shell does it when the tab comes to the front |
 */
export function useCouponFetch(mode: number, { store, isInFront = false, isEmpty = false }: ListInFront = {}): Fetch {
  const access = useAppStore();
  const isSeen = useIsFocused() && isInFront;
  const { accountId, id: storeId } = store ?? {};
  const isOfStore = store !== undefined && R.Constants.fetchCouponByStore;
  const isHistory = mode === SegmentMode.HISTORY;
  const { error, errorUpdatedAt, isFetching, isPaused, refetch } = useMemberQuery({
    queryKey: ['coupons', isHistory, accountId, storeId],
    queryFn: () => fetchSegment(access, isHistory, accountId, storeId),
    enabled: isSeen && (isEmpty || isOfStore || isHistory),
    staleTime: isEmpty ? 0 : FRESH_FOR,
    refetchOnMount: isOfStore ? 'always' : true,
  });
  // Do not say "none" while new coupons may be on their way.
  const isLoading = isEmpty && isFetching;
  return { error, errorUpdatedAt, isFetching, isLoading, isPaused, refetch };
}
