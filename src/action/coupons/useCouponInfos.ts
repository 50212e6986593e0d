/*
 * Joins the coupon rows of the database with accounts and stores from the app state, and maps them
 * again only when one of these inputs is a new object.
 */
import { useMemo, useSyncExternalStore } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { CouponInfo } from '#/database/records/coupon';
import type { Rows } from '#/database/rows';

import { type CouponRecord, mapToCouponInfos } from './couponInfos';

/** Live coupons for the screens: they follow the database, the accounts and the stores. */
export function useCouponInfos(coupons: Rows<CouponRecord>, excludedStrategies?: readonly string[]): CouponInfo[] {
  const rows = useSyncExternalStore(coupons.subscribe, coupons.read);
  const accounts = useAppSelector(({ user }) => user.accounts);
  const favoriteStores = useAppSelector(({ user }) => user.favoriteStores);
  const stores = useAppSelector(({ store }) => store.stores);
  // Callers should keep one `excludedStrategies` array between renders: a literal written in the
  // call is new each time and repeats the mapping.
  return useMemo(
    () => mapToCouponInfos(rows, excludedStrategies, { accounts, favoriteStores, stores }),
    [rows, excludedStrategies, accounts, favoriteStores, stores],
  );
}
