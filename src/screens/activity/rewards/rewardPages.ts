import type { Screens } from '#/app/gate/ScreenStack';

/** The rewards, inside their tab or above the tabs. Orders are the coupons' own pages. */
export const rewardPages: Screens<object> = { RewardHome: {}, RewardDetail: {}, RewardUsageFreeShoppingOrder: {} };
