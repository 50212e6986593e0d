import { useMemo, useState } from 'react';

import { fetchAllCoupons, fetchCouponCategories } from '#/action/coupons/couponActions';
import { fetchPointCoupon } from '#/action/coupons/pointCoupons';
import { useCouponInfos } from '#/action/coupons/useCouponInfos';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { getRewardListAction } from '#/action/stores/storeActions';
import { useIsInTab } from '#/app/gate/useIsInTab';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { sleep } from '#/core/utils/waiting';
import { Database } from '#/database/Database';
import { R } from '#/resource/registry';
import type { Thunk } from '#/store/dispatch';
import { useMemberQuery } from '#/store/queries';

import { asReward, type CouponReward, isCouponReward, rewardKey, type Reward, rewardsOfSegment } from './rewards';
import { useRewardBalance } from './useRewardBalance';

/** Lets the page finish its opening animation before the list changes. */
const PAUSE = 1000;

const fetchCoupons = (): Thunk<Promise<unknown>> => async (dispatch, getState) => {
  if (!getState().user.accounts) return;
  await Promise.all([dispatch(fetchAllCoupons()), dispatch(fetchCouponCategories())]);
};

/** Fetches the gifts or coupons that the edition offers. They arrive in the state and the database. */
function useFetch(currencyId: string, hasCoupons: boolean) {
  const { dispatch } = useAppStore();
  const isInTab = useIsInTab();
  const ofCoupons = R.Constants.pointExchangeType === 'coupon';
  // In the tab, the shell fetches the coupons, but reports no failure. So an empty list fetches them itself.
  const isFetchedByShell = isInTab && hasCoupons;
  return useMemberQuery({
    queryKey: ['rewards', ofCoupons || currencyId],
    queryFn: async () => {
      await sleep(PAUSE);
      // The page also shows the member's points.
      dispatch(getSessionInfo()).catch(() => undefined);
      if (ofCoupons) await dispatch(fetchCoupons());
      else dispatch(await getRewardListAction(currencyId));
      return true;
    },
    enabled: ofCoupons ? !isFetchedByShell : currencyId !== '',
  });
}

/** Asks the platform for the reward as it is now. Undefined if it is gone. */
export const fetchReward =
  (opened: Reward, currencyId: string): Thunk<Promise<Reward | undefined>> =>
  async (dispatch, getState) => {
    if (isCouponReward(opened)) {
      const coupon = await dispatch(fetchPointCoupon(opened));
      return coupon && asReward(coupon);
    }
    dispatch(await getRewardListAction(currencyId));
    return getState().user.rewards.find(({ giftId }) => giftId === opened.giftId);
  };

/** The coupons that cost points. There are none in editions that offer gifts. */
function useCouponRewards(): readonly CouponReward[] {
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const ofCoupons = R.Constants.pointExchangeType === 'coupon';
  const infos = useCouponInfos(Database.getPointExchangeCoupons());
  return useMemo(() => (ofCoupons && isLoggedIn ? infos.map(asReward) : []), [infos, isLoggedIn, ofCoupons]);
}

/** The current record of a reward that a page was opened with. One that is gone stays as it was, but cannot be had. */
export function useCurrentReward(opened: Reward): { reward: Reward; isGone: boolean } {
  const gifts = useAppSelector(({ user }) => user.rewards);
  const coupons = useCouponRewards();
  const rewards: readonly Reward[] = isCouponReward(opened) ? coupons : gifts;
  const current = rewards.find((reward) => rewardKey(reward) === rewardKey(opened));
  return { reward: current ?? opened, isGone: !current };
}

/** What the points of the current account can buy, with the segments that filter it. */
export function useRewards() {
  const balance = useRewardBalance();
  const [selectedIndex, setSelectedIndex] = useState(0);

  const gifts = useAppSelector(({ user }) => user.rewards);
  const categories = useAppSelector(({ user }) => user.couponCategories);
  const brands = useAppSelector(({ store }) => store.brands);
  const ofCoupons = R.Constants.pointExchangeType === 'coupon';
  const ofAllAccounts = useCouponRewards();
  const coupons = useMemo(
    () => ofAllAccounts.filter(({ accountId }) => accountId === balance.accountId),
    [ofAllAccounts, balance.accountId],
  );
  const rewards: readonly Reward[] = useMemo(
    () => (ofCoupons ? rewardsOfSegment(coupons, { categories, brands, selectedIndex }) : gifts),
    [brands, categories, coupons, gifts, ofCoupons, selectedIndex],
  );
  const query = useFetch(balance.currencyId, coupons.length > 0);
  const segments = { categories: coupons.length > 0 ? categories : [], brands, selectedIndex, setSelectedIndex };
  return { rewards, balance, segments, categories, query };
}
