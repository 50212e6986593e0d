import { useCallback, useState } from 'react';

import { fetchPurchaseHistory } from '#/action/session/history';
import { fetchCategories } from '#/action/subscriptions/subscriptionActions';
import type { Purchase } from '#/core/api/types/shopping';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useTransitionEnd } from '#/core/navigation/useTransitionEnd';
import { R } from '#/resource/registry';
import { useListFailure } from '#/uikit/lists/useListFailure';

interface Purchases {
  purchases: readonly Purchase[];
  isFetching: boolean;
  /** Why the last fetch brought nothing. */
  failure: string | undefined;
  /** The categories with their icons, then the orders. */
  open: () => void;
  refresh: () => void;
}

/** The orders of the last visit, then the platform's. What cannot be fetched leaves them as they were. */
export function usePurchases(): Purchases {
  const dispatch = useAppDispatch();
  const purchases = useAppSelector(({ user }) => user.purchaseHistory);
  const [isFetching, setFetching] = useState(true);
  const [failure, note] = useListFailure(purchases.length > 0);

  const fetch = useCallback(
    async (withCategories: boolean) => {
      setFetching(true);
      try {
        if (withCategories) await dispatch(fetchCategories(R.Constants.productCategoryShoppingType));
        await dispatch(fetchPurchaseHistory());
        note();
      } catch (error) {
        note(error);
      }
      setFetching(false);
    },
    [dispatch, note],
  );
  const open = useCallback(() => void fetch(true), [fetch]);
  const refresh = useCallback(() => void fetch(false), [fetch]);
  useTransitionEnd(open);
  return { purchases, isFetching, failure, open, refresh };
}
