import type { RewardAccumulation } from '#/core/api/types/point';
import type { AccountEntry, AccountRetailer, RewardBalance, RewardCurrency } from '#/core/api/types/session';
import type { Tier } from '#/core/api/types/tier';
import { formatDate } from '#/core/utils/dates';
import type { MediaRecord } from '#/database/records/media';
import { R } from '#/resource/registry';
import type { UserState } from '#/store/slices/user';

import { findDataWithinPriorityCurrency } from './currencyPriority';
import { readJsonSettings } from './jsonSettings';
import { firstAccount } from './membership';
import { rankKeepingOf, rankUpgradeOf, rewardTargetOf } from './rankProgress';

/** The part of the member's state from which a point card is made. */
export type PointMember = Pick<
  UserState,
  'accounts' | 'stampList' | 'tierMediaInfo' | 'tierProperties' | 'isDataRegistered'
>;

/** Everything that a point card shows of one account, ready for the screen. */
export interface PointAccountView {
  accountId: string;
  retailer: AccountRetailer;
  retailerBackground?: MediaRecord;
  isDataRegistered: boolean;

  redeemableBalance: number;
  earnedBalance: number;
  unit: string;
  /** Until when the points are valid. */
  validDate: string;
  /** Earning rate of the retailer's rule; empty without a rule. */
  rate: unknown;
  /** Unit of the currency that the rule grants, which may differ from the account's first currency. */
  rateUnit: string;
  purchaseCount: number;
  unitPurchaseCount?: string;
  thirdCurrencyValue: number;
  thirdCurrencyUnit?: string;
  stampList?: RewardAccumulation[];

  tierName?: string;
  tierIcon?: string;
  tierColor?: string;
  tierMediaInfo?: { [mediaType: string]: string };
  tierProperties?: { [type: string]: string };
  previousTier?: Tier;
  nextTier?: Tier;
  isHighestRank: boolean;
  /** The last day of the rank. */
  nextExpirationDate: string | null;
  /** Deadline for reaching the next rank or keeping this one. */
  expirationDate: string;

  /** What the member needs for the next rank, in words. */
  percentToNextRank: string;
  /** Null if the platform does not say. */
  remainPoint: number | null;
  /** Per cent. */
  progressValue: number;
  upgradeTarget: number;
  upgradeAccumulated: number;
  /** The next rank is reached, but the platform has not booked it yet. */
  waitingNextRank: boolean;

  /** What the member needs to keep the rank, in words. */
  keepTargets: string;
  keepTargetValue: number;
  downgradeAccumulated: number;
}

export interface RewardBalanceInfo {
  unit: string;
  unitShort: string;
  unitLong: string;
  redeemableBalance: number;
  validDate: string;
  currencyDisplayName: string;
}

/** Formats the day of a time such as "2027-3-5 00:00:00" in the locale's long form. */
function longDate(text: string): string {
  const [year = '', month = '', day = ''] = text.split(/[ T]/, 1)[0]?.split('-') ?? [];
  return R.I18n.t('year_month_day', { year, month: month.padStart(2, '0'), day: day.padStart(2, '0') });
}

/**
 * The last day of the balance. If the edition's text has the placeholder `{{fromto}}`, the period of the rank instead.
 */
function validityText(member: PointMember, { account }: AccountEntry, balance: RewardBalance | undefined): string {
  if (R.I18n.lookup('title_valid_date')?.includes('{{fromto}}')) {
    const end = formatDate(account.tierInfo?.nextExpirationDate);
    if (end === null) return '';
    const target = rewardTargetOf(account.tierInfo?.progress)?.target;
    const isKept = Boolean(target?.keepTarget && target.requiredForKeep);
    const start = member.stampList.find(({ accountId }) => accountId === account.id)?.rankActiveDay ?? '';
    return R.I18n.t('title_valid_date', { fromto: (isKept ? start : '') + end });
  }
  const end = balance?.nextExpirationDate;
  return end ? `${R.I18n.t('title_valid_date')} ${longDate(end)}` : '';
}

const unitOfCurrency = (currency: RewardCurrency | undefined): string =>
  (R.Layout.useDisplayNameUnit ? currency?.displayName : currency?.unitShort) ?? '';

/** What members get for money at the retailer. The last valid rule counts. */
export function earningOf({ currencyRules }: AccountRetailer) {
  const earning = (currencyRules ?? [])
    .flatMap(({ currency, rewardRules }) => (rewardRules ?? []).map((rule) => ({ currency, rule })))
    .filter(({ rule }) => rule.ruleType === 'EARN' && rule.ruleStrategy === 'RATE_EARNING')
    .map(({ currency, rule }) => ({ currency, settings: readJsonSettings(rule.ruleSettings) }))
    .findLast(({ settings }) => settings !== undefined);
  return { rate: earning?.settings ? earning.settings.rate : '', rateUnit: unitOfCurrency(earning?.currency) };
}

/**
 * Null if the member has no account at the position. `isOnCard` is for screens that follow all accounts. It adds the
 * account's unit to rank hints whose target has no unit, and hides the valid date if the rank's last day is empty.
 */
export function getAccountDataFrom(
  member: PointMember,
  listMedia: readonly MediaRecord[] = [],
  position = 0,
  { isOnCard = false } = {},
): PointAccountView | null {
  const entry = member.accounts?.[position];
  if (!entry) return null;
  const { account, retailer } = entry;
  const { tierInfo } = account;
  const { enableSecondRewardBalance, shouldUseOnlyFirstPriorityCurrency } = R.Constants;

  const balances = account.rewardsBalance ?? [];
  const usesMainBalance = enableSecondRewardBalance || shouldUseOnlyFirstPriorityCurrency;
  const balance = usesMainBalance ? findDataWithinPriorityCurrency(balances) : balances[0];
  const redeemableBalance = balance?.redeemableBalance ?? 0;
  const balanceOf = (priority: number) => findDataWithinPriorityCurrency(balances, priority)?.redeemableBalance ?? 0;
  const currency = retailer.currencyRules?.[0]?.currency;
  const unitOf = (priority: number) =>
    findDataWithinPriorityCurrency(retailer.currencyRules, priority)?.currency?.unitShort;

  const rewardTarget = rewardTargetOf(tierInfo?.progress)?.target;
  const keepTargetValue = rewardTarget?.keepTarget ?? 0;
  const unit = unitOfCurrency(currency);
  const upgrade = rankUpgradeOf(entry, isOnCard ? unit : undefined);
  const keeping = upgrade.isReached ? undefined : rankKeepingOf(entry, isOnCard ? unit : undefined);
  const hasValidDate = balances.length > 0 && !(isOnCard && tierInfo?.nextExpirationDate === '');
  const isHighestRank = !tierInfo?.nextTier;
  const ofAccount = ({ accountId }: { accountId: string }) => accountId === account.id;

  return {
    accountId: account.id,
    retailer,
    retailerBackground: R.Constants.enableRetailerBackground
      ? listMedia.findLast(({ retailerId }) => retailerId === retailer.id)
      : undefined,
    isDataRegistered: member.isDataRegistered,

    redeemableBalance,
    earnedBalance: balance?.earnedBalance ?? 0,
    unit,
    validDate: hasValidDate ? validityText(member, entry, balance) : '',
    ...earningOf(retailer),
    purchaseCount: enableSecondRewardBalance ? balanceOf(2) : (account.purchaseCount ?? 0),
    unitPurchaseCount: shouldUseOnlyFirstPriorityCurrency ? undefined : unitOf(2),
    thirdCurrencyValue: enableSecondRewardBalance ? balanceOf(3) : 0,
    thirdCurrencyUnit: unitOf(3),
    stampList: member.stampList.find(ofAccount)?.stampList,

    tierName: tierInfo?.currentTier?.name,
    tierIcon: tierInfo?.currentTier?.iconURL,
    tierColor: tierInfo?.currentTier?.hexColor,
    tierMediaInfo: member.tierMediaInfo?.find(ofAccount)?.media,
    tierProperties: member.tierProperties?.find(ofAccount)?.properties,
    previousTier: tierInfo?.previousTier,
    nextTier: tierInfo?.nextTier,
    isHighestRank,
    nextExpirationDate: formatDate(tierInfo?.nextExpirationDate),
    expirationDate: upgrade.expiration || (keeping?.expiration ?? ''),

    percentToNextRank: upgrade.hint,
    remainPoint: isHighestRank ? Math.max(keepTargetValue - redeemableBalance, 0) : upgrade.remaining,
    progressValue: upgrade.rate,
    upgradeTarget: upgrade.target ?? rewardTarget?.upgradeTarget ?? 0,
    upgradeAccumulated: upgrade.accumulated,
    waitingNextRank: upgrade.isReached,

    keepTargets: keeping?.hint ?? '',
    keepTargetValue,
    downgradeAccumulated: keeping?.accumulated ?? 0,
  };
}

/**
 * The member's balance in one currency of their first retailer. `position` is the currency's index in the retailer's
 * rules.
 */
export function getRewardBalanceInfo(
  member: PointMember,
  position = R.Constants.rewardBalanceCurrencyIndex,
): RewardBalanceInfo {
  const entry = firstAccount({ user: member });
  const currency = entry?.retailer.currencyRules?.[position]?.currency;
  if (!entry || !currency) {
    return {
      unit: 'P',
      unitShort: 'P',
      unitLong: 'Point',
      redeemableBalance: 0,
      validDate: '',
      currencyDisplayName: '',
    };
  }
  const balance = entry.account.rewardsBalance?.find((candidate) => candidate.currency.id === currency.id);
  const { unitShort = '', unitLong = '', displayName = '' } = currency;
  return {
    unit: unitLong,
    unitShort,
    unitLong,
    redeemableBalance: balance?.redeemableBalance ?? 0,
    validDate: validityText(member, entry, balance),
    currencyDisplayName: displayName,
  };
}

/** What the member needs for the next rank at their first retailer, in words. */
export function getRankInfo(member: PointMember): string {
  const entry = firstAccount({ user: member });
  return entry ? rankUpgradeOf(entry).hint : R.I18n.t('next_rank_highest');
}
