import { useIsFocused } from '@react-navigation/native';

import { fetchProducts, getChargeInfo } from '#/action/shopping/productActions';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppQuery } from '#/store/queries';
import { currentOrFirstAccount } from '#/store/selectors/membership';
import { useFailureNotice } from '#/uikit/lists/FetchedList';

/** What can be charged. The query also fetches how much the member may still charge. */
export function useOffers() {
  const dispatch = useAppDispatch();
  const accountId = useAppSelector((state) => currentOrFirstAccount(state)?.account.id);
  const retailerId = useAppSelector((state) => currentOrFirstAccount(state)?.retailer.id);
  const products = useAppSelector(({ product }) => product.listProduct);
  const query = useAppQuery({
    queryKey: ['coins', accountId, retailerId],
    async queryFn() {
      if (accountId) await dispatch(getChargeInfo(accountId));
      return dispatch(fetchProducts(retailerId));
    },
    subscribed: useIsFocused(),
    // The member may have paid just before the connection was lost.
    refetchOnReconnect: 'always',
  });
  useFailureNotice(query, products.length > 0);
  return { products, query };
}
