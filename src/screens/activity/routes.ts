import { all, type FeatureRoutes } from '#/app/gate/feature';
import type { Screens } from '#/app/gate/ScreenStack';

import type { InboxHost } from './inbox/inboxHost';
import { rewardPages } from './rewards/rewardPages';

/** In the tab and above the tabs. */
export const inboxPages: Screens<InboxHost> = { MainInbox: { passes: all }, DetailInbox: { passes: all } };

export const activityRoutes: FeatureRoutes = {
  pages: { InboxScreen: {}, RankingScreen: {}, Reward: {}, PurchaseHistory: {} },
  tabs: { INBOX: inboxPages, REWARD: rewardPages },
  wholeTabs: ['RANKING'],
};
