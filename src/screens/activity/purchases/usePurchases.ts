import { fetchPurchaseHistory } from '#/action/session/history';
import { fetchCategories } from '#/action/subscriptions/subscriptionActions';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { useMemberQuery } from '#/store/queries';

/** The orders of the last visit, then the platform's. */
export function usePurchases() {
  const dispatch = useAppDispatch();
  const purchases = useAppSelector(({ user }) => user.purchaseHistory);
  const categories = useMemberQuery({
    queryKey: ['purchaseCategories'],
    queryFn: () => dispatch(fetchCategories(R.Constants.productCategoryShoppingType)),
  });
  const orders = useMemberQuery({
    queryKey: ['purchases'],
    queryFn: () => dispatch(fetchPurchaseHistory()),
    // Opening the page asks for them when their icons have come; the member may ask without.
    enabled: categories.isSuccess,
  });
  const isUnasked = orders.isPending && orders.fetchStatus === 'idle';
  return { purchases, query: isUnasked ? { ...categories, refetch: orders.refetch } : orders };
}
