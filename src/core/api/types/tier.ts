import { anything, flag, listOf, needed, number, only, type Reader, record, text, type Typed } from './readers';
import { reply } from './response';

const tier = record({
  id: text,
  name: text,
  /** "#" and six hexadecimal digits. */
  hexColor: text,
  iconURL: text,
  relativeOrder: number,
});
export type Tier = Typed<typeof tier>;

const tierProgress = record({
  /** The amount still missing for the next rank. 0 means reached. */
  upgradeRemaining: number,
  accumulated: number,
  /** Per cent, 0 to 100. */
  upgradeProgressRate: number,
  upgradeTarget: number,
  keepTarget: number,
  keepTargetAchieved: flag,
  /** Only its presence counts. */
  requiredForKeep: anything,
});
export type TierProgress = Typed<typeof tierProgress>;

export type TierTarget = 'purchaseAmount' | 'purchaseCount' | 'spentAmount' | 'rewardTargetProgress';

/** The platform may send other values, so a lookup by target can find nothing. */
const tierTarget = text as Reader<TierTarget>;

const rewardTargetProgress = record({
  currency: record({ id: text, priority: number, unitShort: text }),
  target: tierProgress,
});
export type RewardTargetProgress = Typed<typeof rewardTargetProgress>;

export const tierInfo = record({
  currentTier: tier,
  /** Absent on the first tier. */
  previousTier: tier,
  /** Absent on the highest tier. */
  nextTier: tier,
  nextExpirationDate: only('string', 'number'),
  tierGroupId: text,
  progress: record({
    /** Only the first entry of each list counts. */
    upgradeTargets: listOf(tierTarget),
    downgradeTargets: listOf(tierTarget),
    purchaseAmount: tierProgress,
    purchaseCount: tierProgress,
    spentAmount: tierProgress,
    rewardTargetProgress: listOf(rewardTargetProgress),
  }),
});
export type TierInfo = Typed<typeof tierInfo>;

const tierThemeMedia = record({ mediaType: needed(text), mediaURL: needed(text) });
export type TierThemeMedia = Typed<typeof tierThemeMedia>;

/** All fields are optional: the session refresh reads this too, and must not fail because of a picture. */
export const tierTheme = reply({
  media: listOf(tierThemeMedia),
  properties: listOf(record({ type: needed(text), value: needed(text) })),
});

export const tierGroup = record({
  id: needed(text),
  priority: number,
  theme: record({ media: listOf(tierThemeMedia) }),
});
export type TierGroup = Typed<typeof tierGroup>;
