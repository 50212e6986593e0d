/*
 * Maps page names to the components of the inbox, ranking, reward and purchase pages. Some keys
 * differ from the component they hold, as `RANKING` gives `RankingTab` and `Reward` gives
 * `RewardScreen`, so renaming a component must leave its key as it is.
 */
import type { PageCode } from '#/app/gate/lazyPage';

import { DetailInbox } from './inbox/DetailInbox';
import { InboxScreen } from './inbox/InboxScreen';
import { MainInbox } from './inbox/MainInbox';
import { PurchaseHistoryScreen } from './purchases/PurchaseHistoryScreen';
import { RankingHistory } from './ranking/RankingHistory';
import { RankingMain } from './ranking/RankingMain';
import { RankingScreen, RankingTab } from './ranking/RankingScreen';
import { RewardDetailView } from './rewards/RewardDetailView';
import { RewardHomeView } from './rewards/RewardHomeView';
import { RewardScreen } from './rewards/RewardScreen';

export const activityPages: PageCode = {
  InboxScreen,
  MainInbox,
  DetailInbox,
  RANKING: RankingTab,
  RankingScreen,
  RankingMain,
  RankingHistory,
  Reward: RewardScreen,
  RewardHome: RewardHomeView,
  RewardDetail: RewardDetailView,
  PurchaseHistory: PurchaseHistoryScreen,
};
