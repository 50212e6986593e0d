import { all, type FeatureRoutes } from '#/app/gate/feature';
import type { Screens } from '#/app/gate/ScreenStack';
import type { Inside, Titled } from '#/core/navigation/routes';

import type { InboxHost } from './inbox/inboxHost';
import { rewardPages } from './rewards/rewardPages';
import type { Reward } from './rewards/rewards';

type InboxPage = Inside<'MainInbox' | 'DetailInbox'>;

declare module '#/core/navigation/routes' {
  interface RouteParameters {
    INBOX: InboxPage | undefined;
    InboxScreen: ({ title?: string } & Partial<InboxPage>) | undefined;
    /** `awaited` is the id of a message that opens as soon as it arrives. */
    MainInbox: { awaited?: string } | undefined;
    DetailInbox: { item: { id: string }; title?: string };
    RankingScreen: Titled;
    RankingMain: undefined;
    RankingHistory: { title?: string; selectedChartId: string };
    Reward: undefined;
    RewardHome: undefined;
    RewardDetail: { item: Reward };
    PurchaseHistory: undefined;
  }
}

/** The same pages stand in the inbox tab and above the tabs. */
export const inboxPages: Screens<InboxHost> = { MainInbox: { passes: all }, DetailInbox: { passes: all } };

export const activityRoutes: FeatureRoutes = {
  pages: { InboxScreen: {}, RankingScreen: {}, Reward: {}, PurchaseHistory: {} },
  tabs: { INBOX: inboxPages, REWARD: rewardPages },
  wholeTabs: ['RANKING'],
};
