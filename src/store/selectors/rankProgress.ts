import type { AccountEntry } from '#/core/api/types/session';
import type { RewardTargetProgress, TierInfo, TierProgress, TierTarget } from '#/core/api/types/tier';
import { formatDate } from '#/core/utils/dates';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

import { findDataWithinPriorityCurrency } from './currencyPriority';

type Progress = TierInfo['progress'];

/** The member's progress to the next rank. */
export interface RankUpgrade {
  hint: string;
  /** Null if the platform does not say how much is missing. */
  remaining: number | null;
  /** Per cent. */
  rate: number;
  accumulated: number;
  /** Absent if the app does not know what the rank is measured in. */
  target?: number;
  /** The next rank is reached, but the platform has not booked it yet. */
  isReached: boolean;
  /** Text with the deadline; empty if there is none. */
  expiration: string;
}

/** What the member needs to keep the current rank. */
export interface RankKeeping {
  hint: string;
  accumulated: number;
  expiration: string;
}

interface Target {
  progress?: TierProgress;
  textOf(amount: number): string;
}

const amountTexts = new Map<TierTarget, LocaleKey>([
  ['purchaseAmount', 'purchase_amount'],
  ['purchaseCount', 'purchase_count'],
  ['spentAmount', 'spend_amount'],
]);

/** The point target of a rank. With several currencies, that of the main one. */
export function rewardTargetOf(progress: Progress): RewardTargetProgress | undefined {
  const targets = progress?.rewardTargetProgress ?? [];
  return targets.length > 1 ? findDataWithinPriorityCurrency(targets) : targets[0];
}

/**
 * Only the first kind in the list counts. Platforms may send kinds that this app does not know. `ownUnit` is the unit
 * for points whose currency has none.
 */
function targetOf(progress: Progress, [kind]: readonly TierTarget[] = [], ownUnit = ''): Target | undefined {
  if (kind === 'rewardTargetProgress') {
    const entry = rewardTargetOf(progress);
    const unit = entry?.currency?.unitShort ?? ownUnit;
    return entry && { progress: entry.target, textOf: (amount) => `${R.I18n.t('target_reach')}${amount}${unit}` };
  }
  const key = kind && amountTexts.get(kind);
  return key && { progress: progress?.[kind], textOf: (amount) => R.I18n.t(key, { value: amount }) };
}

function expirationText(tierInfo: TierInfo | undefined): string {
  const value = formatDate(tierInfo?.nextExpirationDate);
  return value === null ? '' : R.I18n.t('expiration_date_rank', { value });
}

export function rankUpgradeOf({ account: { tierInfo }, retailer }: AccountEntry, ownUnit?: string): RankUpgrade {
  const none: RankUpgrade = {
    hint: '',
    remaining: null,
    rate: 0,
    accumulated: 0,
    isReached: false,
    expiration: '',
  };
  if (!tierInfo?.nextTier) return { ...none, hint: R.I18n.t('next_rank_highest'), rate: 100 };
  const target = targetOf(tierInfo.progress, tierInfo.progress?.upgradeTargets ?? undefined, ownUnit);
  if (!target?.progress) return none;
  const { upgradeRemaining, upgradeProgressRate, accumulated, upgradeTarget } = target.progress;
  const counted = {
    ...none,
    remaining: upgradeRemaining ?? null,
    rate: upgradeProgressRate ?? 0,
    accumulated: accumulated ?? 0,
    target: upgradeTarget ?? 0,
  };
  // Null means "unknown", not "nothing missing".
  if (counted.remaining === null) return counted;
  if (counted.remaining === 0) {
    const isScheduled = Boolean(retailer.tierScheduleTime?.length);
    const hint = R.I18n.t(isScheduled ? 'reach_to_next_rank_title' : 'next_rank_waiting');
    return { ...counted, hint, isReached: true };
  }
  const expiration = expirationText(tierInfo);
  const hint = R.I18n.t('next_rank_hint', {
    value: target.textOf(counted.remaining),
    rank: tierInfo.nextTier.name ?? '',
    action: R.I18n.t('rank_up_name'),
    condition: expiration && R.I18n.t('condition_next_rank_hint'),
  });
  return { ...counted, hint, expiration };
}

/** Undefined if the member need not do anything to keep the rank. */
export function rankKeepingOf({ account: { tierInfo } }: AccountEntry, ownUnit?: string): RankKeeping | undefined {
  const kinds = tierInfo?.progress?.downgradeTargets;
  if (!kinds?.length) return undefined;
  const isHighest = !tierInfo?.nextTier;
  const target = targetOf(tierInfo?.progress, kinds, ownUnit);
  const isAchieved = target?.progress?.keepTargetAchieved ?? false;
  const accumulated = target?.progress?.accumulated ?? 0;
  const expiration = isHighest && isAchieved ? '' : expirationText(tierInfo);
  if (isAchieved) {
    const hint = R.I18n.t(isHighest ? 'keep_rank_view_achived_for_highest' : 'keep_rank_view_achived');
    return { hint, accumulated, expiration };
  }
  const keepTarget = target?.progress?.keepTarget ?? 0;
  const missing = keepTarget - accumulated;
  // The platform decides what is achieved. If nothing seems to be missing but it does not agree, show the whole target.
  const remain = missing > 0 ? missing : keepTarget;
  const hint = target
    ? R.I18n.t('keep_rank_view', {
        value: target.textOf(remain),
        rank: tierInfo?.previousTier?.name ?? '',
        remain,
      })
    : '';
  return { hint, accumulated, expiration };
}
