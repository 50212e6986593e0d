import { useMemo } from 'react';

import { mapToCouponInfos } from '#/action/coupons/couponInfos';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Database } from '#/database/Database';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';

import type { Spent } from './desk';

/** The list as it is after a use that it does not know of yet. */
export function withoutSpent(coupons: CouponInfo[], spent: Omit<Spent, 'saveDate'> | undefined): CouponInfo[] {
  if (!spent) return coupons;
  return coupons.flatMap((item) => {
    const isSpent = item.couponId === spent.couponId && (!spent.claimId || item.claimId === spent.claimId);
    if (!isSpent) return [item];
    const redeemsLeft = (item.redeemsLeft ?? 0) - spent.quantity;
    return redeemsLeft > 0 ? [{ ...item, redeemsLeft }] : [];
  });
}

/** Both lists of the member, read anew from the database whenever something was fetched, whoever asked for it. */
export function useCouponLists(isGated: boolean, spent: Spent | undefined) {
  const isShown = useAppSelector(({ user }) => user.isLoggedIn) && !isGated;
  const couponSaveDate = useAppSelector(({ user }) => user.couponSaveDate);
  const couponHistorySaveDate = useAppSelector(({ user }) => user.couponHistorySaveDate);
  // The texts of a coupon name its stores.
  const favoriteStores = useAppSelector(({ user }) => user.favoriteStores);
  const stores = useAppSelector(({ store }) => store.stores);

  const data = useMemo(
    () => (isShown ? mapToCouponInfos(Database.getCoupons(), R.Constants.blacklistCouponList) : []),
    // eslint-disable-next-line react-hooks/exhaustive-deps -- they tell that the rows or their stores have changed
    [isShown, couponSaveDate, favoriteStores, stores],
  );
  const history = useMemo(
    () => (isShown ? mapToCouponInfos(Database.getCouponsHistory(), R.Constants.blacklistCouponList) : []),
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the same
    [isShown, couponHistorySaveDate, favoriteStores, stores],
  );
  const isNews = spent !== undefined && spent.saveDate === couponSaveDate;
  return { data: useMemo(() => (isNews ? withoutSpent(data, spent) : data), [data, isNews, spent]), history };
}
