/*
 * Checks the rules for rewards: whether one can be exchanged, which ones a segment shows, and
 * which way an exchange goes. The edition is varied by setting switches on R directly. Nothing
 * here sets them back, so checks that need a switch off stand before the line that turns it on.
 */
import { R } from '#/resource/registry';

import { canExchange, type CouponReward, exchangeWay, type Reward, rewardsOfSegment } from './rewards';

/**
 * The price doubles as the id. The second argument goes into the inner coupon, the third over the
 * outer fields, where an explicit undefined replaces the default true.
 */
const coupon = (rewardAmount: number, others: object = {}, info: object = {}): CouponReward =>
  ({
    couponId: String(rewardAmount),
    redeemRequirementsSatisfied: true,
    coupon: { storeInfos: [], ...others },
    rewardInfo: { rewardAmount },
    ...info,
  }) as unknown as CouponReward;
const gift: Reward = { giftId: 'g', rewardAmount: 100 };

test.each([
  ['a price equal to the balance', coupon(100), true],
  ['a higher price', coupon(101), false],
  ['unmet requirements', coupon(1, {}, { redeemRequirementsSatisfied: false }), false],
  ['unknown requirements', coupon(1, {}, { redeemRequirementsSatisfied: undefined }), false],
  ['a gift, which has no requirements', gift, true],
])('whether a reward can be exchanged: %s', (_case, reward, expected) => {
  expect(canExchange(reward, 100)).toBe(expected);
});

test('rewards are filtered by category, and by brand only if there are no categories', () => {
  const list = [coupon(1, { categoryId: 'a', storeInfos: [{ id: 's' }] }), coupon(2, { categoryId: 'b' })];
  const brands = [{ stores: [{ id: 't' }] }, { stores: [{ id: 's' }] }] as never;
  const shown = (selectedIndex: number, categories = [{ id: 'a' }, { id: 'b' }]) =>
    rewardsOfSegment(list, { categories, brands, selectedIndex }).map(({ couponId }) => couponId);
  expect(shown(1)).toEqual(['1', '2']);
  R.Layout.multiBrandPointExchange = true;
  // Store t belongs to no coupon, so brand 0 leaves only coupon 2, which names no stores and
  // therefore fits each brand.
  expect([shown(0), shown(1)]).toEqual([['2'], ['1', '2']]);
  R.Layout.multiCategoryPointExchange = true;
  // Index 2 lies past the end and gives nothing. Without categories the brand filter takes over,
  // so index 0 gives coupon 2 again.
  expect([shown(0), shown(1), shown(2), shown(0, [])]).toEqual([['1'], ['2'], [], ['2']]);
});

test('each kind of reward is exchanged in its own way', () => {
  const order = coupon(1, { redeemStrategy: 'FREE_SHOPPING_ORDER' });
  // Each pair holds the way with an account, then the way without one.
  const ways = () => [gift, order, coupon(1)].map((reward) => [exchangeWay(reward, true), exchangeWay(reward, false)]);
  expect(ways()).toEqual([
    ['giftPage', undefined],
    ['order', 'order'],
    ['till', 'till'],
  ]);
  R.Constants.usingPointExchangeByQuarvel = true;
  expect(ways()).toEqual([
    ['giftPage', undefined],
    ['order', 'order'],
    ['couponPage', 'till'],
  ]);
});
