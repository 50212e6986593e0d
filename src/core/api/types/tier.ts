import type { ApiResponse } from './response';

export interface Tier {
  id?: string;
  name?: string;
  /** "#" and six hexadecimal digits. */
  hexColor?: string;
  iconURL?: string;
  relativeOrder?: number;
}

export interface TierProgress {
  /** Still missing to the next rank; 0 means reached. */
  upgradeRemaining?: number;
  accumulated?: number;
  /** Per cent, 0 to 100. */
  upgradeProgressRate?: number;
  upgradeTarget?: number;
  keepTarget?: number;
  keepTargetAchieved?: boolean;
  /** Only its presence counts. */
  requiredForKeep?: unknown;
}

export type TierTarget = 'purchaseAmount' | 'purchaseCount' | 'spentAmount' | 'rewardTargetProgress';

export interface RewardTargetProgress {
  currency?: { id?: string; priority?: number; unitShort?: string };
  target?: TierProgress;
}

export interface TierInfo {
  currentTier?: Tier;
  /** Absent on the first tier. */
  previousTier?: Tier;
  /** Absent on the highest tier. */
  nextTier?: Tier;
  nextExpirationDate?: string | number;
  tierGroupId?: string;
  progress?: {
    /** Only the first entry of each list counts. */
    upgradeTargets?: TierTarget[];
    downgradeTargets?: TierTarget[];
    purchaseAmount?: TierProgress;
    purchaseCount?: TierProgress;
    spentAmount?: TierProgress;
    rewardTargetProgress?: RewardTargetProgress[];
  };
}

export interface TierThemeMedia {
  mediaType: string;
  mediaURL: string;
}

export interface TierThemeResponse extends ApiResponse {
  media?: TierThemeMedia[];
  properties?: { type: string; value: string }[];
}

export interface TierGroup {
  id: string;
  priority?: number;
  theme?: { media?: TierThemeMedia[] };
}
