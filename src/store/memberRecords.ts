import type { RewardAccumulation } from '#/core/api/types/point';

/** Pictures of an account's rank. */
export interface TierMediaEntry {
  accountId: string;
  /** The account's current rank. */
  tierId?: string;
  media?: { [mediaType: string]: string };
}

/** Display values of an account's rank. */
export interface TierPropertiesEntry {
  accountId: string;
  tierId?: string;
  properties?: { [type: string]: string };
}

/** An account's stamps, oldest first. A transaction that gave three stamps appears three times. */
export interface AccountStampList {
  accountId: string;
  stampList: RewardAccumulation[];
  rankActiveDay: string;
}

/** The member's position in a running ranking chart. */
export interface DetailRankingEntry {
  chartId: string;
  /** 0: not ranked. */
  position: number;
  rewardAmount: number;
  unitShort: string;
  name?: string;
}

/** Profile of the member's Google account. Its tokens are never stored. */
export interface GoogleProfile {
  userId: string;
  email?: string;
  displayName?: string;
}

/** The "X-ARG-" headers of a page of the online shop. */
export interface ShoppingWebHeaders {
  [name: string]: string | undefined;
}

/** Lets visitors use the online shop without a sign-in. This needs both a retailer and an account. */
export interface OnlineShopAccess {
  retailerId?: string;
  accountId?: string;
  storeId?: string;
  webHeaders?: ShoppingWebHeaders;
}

/**
 * A session whose sign-out has not reached the platform yet. Until then, the platform sends that member's push messages
 * to this phone.
 */
export interface LeftSession {
  sessionId: string;
  token?: string;
  /** Name of the environment that opened it. */
  environment?: string;
}

/** How many points a member may give at one time. */
export interface TipValidation {
  textShort?: string;
  minimumPerTime: number;
  maximumPerTime: number;
  unit: number;
}

export interface CurrencyRule {
  currencyId: string;
  validation?: TipValidation;
}
