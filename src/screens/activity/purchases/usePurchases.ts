import { fetchPurchaseHistory } from '#/action/session/history';
import { fetchCategories } from '#/action/subscriptions/subscriptionActions';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { useMemberQuery } from '#/store/queries';

/** Shows the stored orders of the last visit until the platform has answered. */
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
    // The orders wait for the categories, which bring their icons. The member's pull does not wait.
    enabled: categories.isSuccess,
  });
  const isWaiting = orders.isPending && orders.fetchStatus === 'idle';
  return { purchases, query: isWaiting ? { ...categories, refetch: orders.refetch } : orders };
}
