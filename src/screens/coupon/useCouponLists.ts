import { useMemo } from 'react';

import { mapToCouponInfos } from '#/action/coupons/couponInfos';
import type { CouponUse } from '#/action/coupons/redemption';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Database } from '#/database/Database';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';

import type { Spent } from './desk';

const isOf = ({ couponId, accountId, claimId }: CouponUse, item: CouponInfo): boolean =>
  item.couponId === couponId && (!accountId || item.accountId === accountId) && (!claimId || item.claimId === claimId);

/** The list as it is after uses that it does not know of yet. */
export function withoutSpent(coupons: CouponInfo[], spent: readonly CouponUse[]): CouponInfo[] {
  if (spent.length === 0) return coupons;
  return coupons.flatMap((item) => {
    const uses = spent.filter((use) => isOf(use, item));
    if (uses.length === 0) return [item];
    const redeemsLeft = uses.reduce((left, { quantity = 1 }) => left - quantity, item.redeemsLeft ?? 0);
    return redeemsLeft > 0 ? [{ ...item, redeemsLeft }] : [];
  });
}

/** Both lists of the member, read anew from the database whenever something was fetched, whoever asked for it. */
export function useCouponLists(isGated: boolean, spent: readonly Spent[]) {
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
  const left = useMemo(
    () =>
      withoutSpent(
        data,
        spent.filter(({ saveDate }) => saveDate === couponSaveDate),
      ),
    [data, spent, couponSaveDate],
  );
  return { data: left, history };
}
