import { createContext, useContext } from 'react';

import type { SubscriptionContract } from '#/core/api/types/shopping';
import type { HomeListButtonConfig } from '#/resource/buttons';

import type { HomeCmsItem } from './homeCms.types';

/** What the blocks of the home do when they are pressed. The record stays the same for as long as the home lives. */
export interface HomeActions {
  openPointHistory(): void;
  openPointExchange(): void;
  openTipForFriend(navTitle?: string, noUseGuildForScanQR?: boolean): void;
  openTipForStaff(): void;
  openRanking(): void;
  signIn(): void;
  /** Buttons hand over whatever they have; only a text is a title. */
  openRankDetail(title?: unknown): void;
  openGroupRankDetail(): void;
  openImage(url?: string | number, title?: string, iconName?: string, textEmpty?: string): void;
  openCoins(): void;
  openAvatarCamera(): void;
  openMemberCards(): void;
  refreshMemberCards(): void;
  openCheckIn(): void;
  openTakeout(): void;
  openKidsClub(): void;
  /** A position of the edition's table; one that it lacks does nothing. */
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
  pressButton(button: { type: string }): void;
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
