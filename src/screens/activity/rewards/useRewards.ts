import { useMemo, useState } from 'react';

import { fetchAllCoupons, fetchCouponCategories } from '#/action/coupons/couponActions';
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

import { asReward, type Reward, rewardsOfSegment } from './rewards';
import { useRewardBalance } from './useRewardBalance';

/** The page has come to rest before its list changes. */
const PAUSE = 1000;

const fetchCoupons = (): Thunk<Promise<unknown>> => async (dispatch, getState) => {
  if (!getState().user.accounts) return;
  await Promise.all([dispatch(fetchAllCoupons()), dispatch(fetchCouponCategories())]);
};

/** Fetches what the edition offers for points. It arrives through the application state. */
function useFetch(currencyId: string, hasCoupons: boolean) {
  const { dispatch } = useAppStore();
  const isInTab = useIsInTab();
  const ofCoupons = R.Constants.pointExchangeType === 'coupon';
  // The shell fetches the coupons whenever their tab comes to the front, but tells nobody when it cannot.
  const isOfShell = isInTab && hasCoupons;
  return useMemberQuery({
    queryKey: ['rewards', ofCoupons || currencyId],
    queryFn: async () => {
      await sleep(PAUSE);
      // What the member can spend is part of the page.
      dispatch(getSessionInfo()).catch(() => undefined);
      if (ofCoupons) await dispatch(fetchCoupons());
      else dispatch(await getRewardListAction(currencyId));
      return true;
    },
    enabled: ofCoupons ? !isOfShell : currencyId !== '',
  });
}

/** The rewards with the segments that sort them. */
export function useRewards() {
  const balance = useRewardBalance();
  const [selectedIndex, setSelectedIndex] = useState(0);

  const gifts = useAppSelector(({ user }) => user.rewards);
  const categories = useAppSelector(({ user }) => user.couponCategories);
  const brands = useAppSelector(({ store }) => store.brands);
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const ofCoupons = R.Constants.pointExchangeType === 'coupon';
  const infos = useCouponInfos(Database.getPointExchangeCoupons());
  const coupons = useMemo(() => (ofCoupons && isLoggedIn ? infos.map(asReward) : []), [infos, isLoggedIn, ofCoupons]);
  const rewards: readonly Reward[] = useMemo(
    () => (ofCoupons ? rewardsOfSegment(coupons, { categories, brands, selectedIndex }) : gifts),
    [brands, categories, coupons, gifts, ofCoupons, selectedIndex],
  );
  const query = useFetch(balance.currencyId, coupons.length > 0);
  const segments = { categories: coupons.length > 0 ? categories : [], brands, selectedIndex, setSelectedIndex };
  return { rewards, balance, segments, categories, query };
}
