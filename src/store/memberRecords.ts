import type { RewardAccumulation } from '#/core/api/types/point';

/** Pictures of an account's rank, by their kind. */
export interface TierMediaEntry {
  accountId: string;
  /** The account's current rank. */
  tierId?: string;
  media?: { [mediaType: string]: string };
}

/** Display values of an account's rank, by their type. */
export interface TierPropertiesEntry {
  accountId: string;
  tierId?: string;
  properties?: { [type: string]: string };
}

/** An account's stamps, oldest first: each transaction as many times as it gave stamps. */
export interface AccountStampList {
  accountId: string;
  stampList: RewardAccumulation[];
  rankActiveDay: string;
}

/** Where the member stands in a running chart. */
export interface DetailRankingEntry {
  chartId: string;
  /** 0: not ranked. */
  position: number;
  rewardAmount: number;
  unitShort: string;
  name?: string;
}

/** What the member's Google account tells of them; its tokens are never kept. */
export interface GoogleProfile {
  userId: string;
  email?: string;
  displayName?: string;
}

/** The "X-ARG-" headers of a page of the online shop. */
export interface ShoppingWebHeaders {
  [name: string]: string | undefined;
}

/** Lets a visitor who is not signed in into the online shop, when it has both a retailer and an account. */
export interface OnlineShopAccess {
  retailerId?: string;
  accountId?: string;
  storeId?: string;
  webHeaders?: ShoppingWebHeaders;
}

/** Of a member who has left this phone without the platform hearing of it: it still sends their pushes here. */
export interface LeftSession {
  sessionId: string;
  token?: string;
  /** Name of the environment that opened it. */
  environment?: string;
}
