/*
 * Opens a reward at one price, saves other lists, and checks what useCurrentReward then reports.
 * The same steps run for gifts, which go through the store, and for coupons, which go through the
 * database, so each table row brings its own way to save and to read. Every saved record keeps the
 * same id, and only the price differs between saves.
 */
import { act, renderHook } from '@testing-library/react';

import { mapToCouponInfos } from '#/action/coupons/couponInfos';
import { Database } from '#/database/Database';
import { R } from '#/resource/registry';
import { UserLoggedInAction, UserSaveRewardListAction } from '#/store/actionTypes';
import { persistor, store } from '#/store/store';
import { inPage } from '#tests/unit/renderPage';

import { asReward, priceOf, type Reward } from './rewards';
import { useCurrentReward } from './useRewards';

const saveGifts = (...prices: number[]) =>
  void store.dispatch(
    UserSaveRewardListAction.of({ rewards: prices.map((rewardAmount) => ({ giftId: 'drink', rewardAmount })) }),
  );
const saveCoupons = (...prices: number[]) =>
  void Database.saveCoupons([
    {
      accountId: '1',
      coupons: prices.map((rewardAmount) => ({
        accountId: '1',
        coupon: { id: 'voucher', displayUsage: 'POINT_EXCHANGE', redeemSettings: { rewardAmount } },
        claimable: { redeemRequirementsSatisfied: true },
      })),
    },
  ]);

beforeAll(() => persistor.ready);

test.each<[string, (...prices: number[]) => void, () => Reward]>([
  ['gift', saveGifts, () => store.getState().user.rewards[0]!],
  ['coupon', saveCoupons, () => asReward(mapToCouponInfos(Database.getPointExchangeCoupons().read())[0]!)],
])('an open %s shows its new price, and cannot be had when it is gone', async (type, save, read) => {
  // useCouponRewards returns an empty list unless coupons are offered and the member is logged in,
  // so both are set before the hook renders.
  R.Constants.pointExchangeType = type === 'gift' ? 'reward' : 'coupon';
  store.dispatch(UserLoggedInAction.of({ id: 'hanako', sessionId: 'me' }));
  save(100);
  const opened = read();
  const { result } = renderHook(() => useCurrentReward(opened), { wrapper: inPage() });
  const shown = () => ({ price: priceOf(result.current.reward), isGone: result.current.isGone });
  await act(async () => save(200));
  expect(shown()).toEqual({ price: 200, isGone: false });
  await act(async () => save());
  // Saving no prices empties the list. The price is 100 again, not 200, because the hook falls
  // back to the record it was opened with.
  expect(shown()).toEqual({ price: 100, isGone: true });
});
