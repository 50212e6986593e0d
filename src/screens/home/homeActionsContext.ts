import { createContext, useContext } from 'react';

import type { SubscriptionContract } from '#/core/api/types/shopping';
import type { HomeButtonConfig, HomeListButtonConfig } from '#/resource/buttons';

import type { HomeCmsItem } from './homeCms.types';

/** What the home's blocks can do when they are pressed. The object stays the same while the home is mounted. */
export interface HomeActions {
  openPointHistory(): void;
  openPointExchange(): void;
  openTipForFriend(navTitle?: string, noUseGuildForScanQR?: boolean): void;
  openTipForStaff(): void;
  openRanking(): void;
  signIn(): void;
  openRankDetail(): void;
  openGroupRankDetail(): void;
  openImage(url?: string | number, title?: string, iconName?: string, textEmpty?: string): void;
  openCoins(): void;
  openAvatarCamera(): void;
  openMemberCards(): void;
  refreshMemberCards(): void;
  openCheckIn(): void;
  openTakeout(): void;
  /** Takes a position from `R.Enums.TAB_POSITION`. If the edition lacks the tab, nothing happens. */
  switchTab(position: number | undefined): void;
  showPin(): void;
  openTapService(): void;
  /** One of `R.Enums.ACTION_RANK_POINT_BTN_TYPE`. */
  pressRankPoint(type?: string): void;
  scanCode(): void;
  scanForSubscription(subscription: SubscriptionContract): void;
  openContent(item: HomeCmsItem | undefined): void;
  openLink(url: string): void;
  /** An entry of `R.Enums.HOME_BOTTOM_BUTTONS`. */
  pressButton(button: HomeButtonConfig & { type: string }): void;
  /** An entry of `R.Enums.BOTTOM_BUTTONS_HOME_VIEW`. */
  pressListButton(button: HomeListButtonConfig): void;
}

const HomeActionsContext = createContext<HomeActions | undefined>(undefined);

export const HomeActionsProvider = HomeActionsContext.Provider;

export function useHomeActions(): HomeActions {
  const actions = useContext(HomeActionsContext);
  if (!actions) throw new Error('Only within the home screen');
  return actions;
}
