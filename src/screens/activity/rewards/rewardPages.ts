import type { Screens } from '#/app/gate/ScreenStack';

/** The same pages stand in the rewards tab and above the tabs. The order page belongs to the coupons. */
export const rewardPages: Screens<object> = { RewardHome: {}, RewardDetail: {}, RewardUsageFreeShoppingOrder: {} };
