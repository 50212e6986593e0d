import { api } from '#/core/api/api';
import { Toast } from '#/core/handles/toast';
import { useAppQuery } from '#/store/queries';
import { useFailure } from '#/uikit/lists/FetchedList';

interface Order {
  accountId: string;
  storeId: string;
}

/** The member's discounts for orders at the store. They are fetched when first wanted, and again only after a failure. */
export function useDiscounts(isWanted: boolean, { accountId, storeId }: Order) {
  const query = useAppQuery({
    queryKey: ['discounts', accountId, storeId],
    queryFn: () => api.fetchAllCoupons(accountId, storeId, true, false, 'SHOPPING_DISCOUNT'),
    enabled: isWanted,
    staleTime: Infinity,
    // Each visit to the shop fetches anew: the last one may have used a coupon.
    gcTime: 0,
  });
  useFailure(query, Toast.tell);
  return query;
}
