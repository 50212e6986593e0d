import { isFreeShoppingOrderCoupon } from '#/action/coupons/couponKinds';
import { priceInPoints } from '#/action/coupons/pointCoupons';
import type { CouponCategory } from '#/core/api/types/coupon';
import type { RewardGift } from '#/core/api/types/point';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';
import type { RootState } from '#/store/slices/slices';

export type RewardInfo = Pick<RewardGift, 'giftName' | 'giftMediaURL' | 'giftDescription' | 'rewardAmount'>;
export type CouponReward = CouponInfo & { rewardInfo: RewardInfo };
/** What the member can get for points: a gift of the retailer, or a coupon that costs points. */
export type Reward = RewardGift | CouponReward;

export const isCouponReward = (reward: Reward): reward is CouponReward => 'rewardInfo' in reward;
export const infoOf = (reward: Reward): RewardInfo => (isCouponReward(reward) ? reward.rewardInfo : reward);
export const priceOf = (reward: Reward): number => Number(infoOf(reward).rewardAmount) || 0;

/** A member can hold one coupon several times. */
export const rewardKey = (reward: Reward): string =>
  isCouponReward(reward) ? `${reward.couponId} ${reward.claimId} ${reward.accountId}` : reward.giftId;

export function canExchange(reward: Reward, balance: number): boolean {
  if (priceOf(reward) > balance) return false;
  return !isCouponReward(reward) || reward.redeemRequirementsSatisfied === true;
}

export function asReward(info: CouponInfo): CouponReward {
  const { title, mediaURL, description } = info.coupon;
  const rewardInfo = {
    giftName: title,
    giftMediaURL: mediaURL,
    giftDescription: description,
    rewardAmount: priceInPoints(info),
  };
  return { ...info, rewardInfo };
}

interface Segments {
  categories: readonly CouponCategory[];
  brands: RootState['store']['brands'];
  selectedIndex: number;
}

/** The rewards of the selected category or brand. Without segments, these are all. */
export function rewardsOfSegment(rewards: readonly CouponReward[], segments: Segments): readonly CouponReward[] {
  const { multiCategoryPointExchange, multiBrandPointExchange } = R.Layout;
  const { categories, brands, selectedIndex } = segments;
  if (multiCategoryPointExchange && categories.length > 0) {
    const category = categories[selectedIndex];
    return rewards.filter(({ coupon }) => category !== undefined && coupon.categoryId === category.id);
  }
  if (!multiBrandPointExchange) return rewards;
  const storeIds = new Set(brands[selectedIndex]?.stores?.map(({ id }) => id));
  return rewards.filter(
    ({ coupon: { storeInfos } }) => !storeInfos.length || storeInfos.some(({ id }) => storeIds.has(id)),
  );
}

/** On a page of the tap service (`giftPage`, `couponPage`), by an order of goods, or at the till. */
export type ExchangeWay = 'giftPage' | 'order' | 'couponPage' | 'till';

/** How a reward is exchanged. Undefined for a gift if the member has not joined the retailer yet. */
export function exchangeWay(reward: Reward, hasAccount: boolean): ExchangeWay | undefined {
  if (!isCouponReward(reward)) return hasAccount ? 'giftPage' : undefined;
  if (isFreeShoppingOrderCoupon(reward.coupon)) return 'order';
  return hasAccount && R.Constants.usingPointExchangeByQuarvel ? 'couponPage' : 'till';
}
