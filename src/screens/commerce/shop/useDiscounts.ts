import { useEffect, useRef, useState } from 'react';

import { ApiService } from '#/core/api/ApiService';
import type { CouponClaimEntry } from '#/core/api/types/coupon';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { accepted } from '#/core/failure';
import { Toast } from '#/core/handles/toast';

interface DiscountQuery {
  accountId: string;
  storeId: string;
}

/** The member's discounts for orders at the store. They are fetched when first wanted, and again only after a failure. */
export function useDiscounts(isWanted: boolean, { accountId, storeId }: DiscountQuery, onFailure: () => void) {
  const [coupons, setCoupons] = useState<CouponClaimEntry[]>();
  const isFetching = useRef(false);
  const failed = useRef(onFailure);
  failed.current = onFailure;
  const isFetched = coupons !== undefined;
  useEffect(() => {
    if (!isWanted || isFetched || isFetching.current) return;
    isFetching.current = true;
    ApiService.fetchAllCoupons(accountId, storeId, true, false, 'SHOPPING_DISCOUNT')
      .then((reply) => setCoupons(accepted(reply).data ?? []))
      .catch((error: unknown) => {
        Toast.show({ message: ErrorMessageFactory.get(error) });
        failed.current();
      })
      .finally(() => {
        isFetching.current = false;
      });
  }, [isWanted, isFetched, accountId, storeId]);
  return coupons;
}
