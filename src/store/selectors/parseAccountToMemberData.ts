/*
 * Turns the accounts of a member into the records that member cards show. Each entry is paired
 * with its earlier card by account id, then balance, rank and rule texts are merged into one new
 * record. The earlier card supplies the start values of the animation and the rank name that tells
 * whether the rank is new. An entry that throws on the way is logged and left out, so the other
 * cards remain.
 */
import type { AccountEntry, AccountRetailer, RewardBalance } from '#/core/api/types/session';
import type { TierInfo } from '#/core/api/types/tier';
import { getLogger } from '#/core/log/AppLogger';
import { removeUndefinedProps } from '#/core/utils/copy';
import type { MemberData } from '#/database/records/memberData';

/**
 * Takes "2027-03-05 23:59:00" apart into strings and drops the seconds. All five parts are needed:
 * a date without a time gives undefined.
 */
function getExpiredDate({ nextExpirationDate }: RewardBalance): MemberData['expiredDate'] {
  const [date, time] = nextExpirationDate?.split(' ') ?? [];
  const [year, month, day] = date?.split('-') ?? [];
  const [hour, minutes] = time?.split(':') ?? [];
  return year && month && day && hour && minutes ? { year, month, day, hour, minutes } : undefined;
}

type RuleTexts = Pick<MemberData, 'redeemTitle' | 'redeemDescription' | 'exchangeDescription' | 'exchangeNote'>;

/**
 * Reads the rules of the retailer's first currency only. If the first rule has no `ruleTexts`,
 * that rule alone counts, and only if it is for redeeming. Otherwise all rules are read, and a
 * later rule of the same type overwrites the texts of an earlier one.
 */
function ruleTextsOf(retailer: AccountRetailer): RuleTexts {
  const rules = retailer.currencyRules?.[0]?.rewardRules ?? [];
  const [first] = rules;
  if (!first?.ruleTexts) {
    return first?.ruleType === 'REDEEM' ? { exchangeNote: first.note, exchangeDescription: first.rulesText?.[0] } : {};
  }
  const texts: RuleTexts = {};
  for (const { ruleType, ruleTexts } of rules) {
    if (ruleType === 'REDEEM') {
      texts.redeemTitle = ruleTexts?.RULE_SHORT_TEXT1 || ruleTexts?.RULE_SHORT_TEXT;
      texts.redeemDescription = ruleTexts?.RULE_DETAILED_TEXT;
      texts.exchangeNote = first.note;
    } else if (ruleType === 'EARN') {
      texts.exchangeDescription = ruleTexts?.RULE_SHORT_TEXT;
    }
  }
  return texts;
}

/** The member's progress to the next rank, measured by the target that decides it. */
function progressOf({ progress }: TierInfo) {
  const target = progress?.upgradeTargets?.[0];
  // Reward targets come as a list with the figures one level deeper, under `target`. The other
  // kinds hold the figures directly.
  const found =
    target === 'rewardTargetProgress' ? progress?.rewardTargetProgress?.[0]?.target : target && progress?.[target];
  return { target, rate: found?.upgradeProgressRate ?? 0, remaining: found?.upgradeRemaining ?? 0 };
}

type RankUp = [key: string, ...values: unknown[]];

/**
 * Returns a text key followed by the values for its placeholders. The order of the checks matters:
 * without a next rank there is nothing to reach, and an amount of 0 must be caught before the
 * switch, or the text would say that 0 is missing.
 */
function rankUpText(tierInfo: TierInfo, unit: string, { tierScheduleTime }: AccountRetailer): RankUp | undefined {
  const { target, remaining } = progressOf(tierInfo);
  if (!tierInfo.nextTier?.name) return ['main_reach_highest_rank'];
  if (!remaining) {
    return Array.isArray(tierScheduleTime)
      ? ['main_remain_rank_up_rank_achieved', tierScheduleTime.join(', ')]
      : ['main_wait_to_rank_up'];
  }
  switch (target) {
    case 'rewardTargetProgress':
      return ['main_remain_rank_up_point', remaining, unit];
    case 'spentAmount':
    case 'purchaseAmount':
      return ['main_remain_rank_up_purchase_amount', remaining];
    case 'purchaseCount':
      return ['main_remain_rank_up_purchase_count', remaining];
    default:
      return undefined;
  }
}

type RankFields = Pick<
  MemberData,
  | 'startProgress'
  | 'endProgress'
  | 'hasNextRank'
  | 'tierInfoRankName'
  | 'tierInfoHexColor'
  | 'tierInfoIconURL'
  | 'tierInfoRelativeOrder'
  | 'tierInfoRankUpKey'
  | 'tierInfoRankUpKeyValues'
>;

/**
 * Progress normally runs on from where the earlier card ended. After a change of rank it starts at
 * 0: a card that ended at 80 and now has a new rank at 10 fills from 0 to 10 instead of falling
 * from 80. Without a next rank the bar ends at 100.
 */
function rankOf({ account, retailer }: AccountEntry, unit: string, previous: MemberData | undefined): RankFields {
  const { tierInfo } = account;
  const startProgress = previous?.endProgress ?? 0;
  const none = {
    startProgress,
    endProgress: 0,
    hasNextRank: false,
    tierInfoRelativeOrder: 0,
    tierInfoRankUpKeyValues: {},
  };
  if (!tierInfo) return none;
  const { currentTier, nextTier } = tierInfo;
  const hasNextRank = Boolean(nextTier?.name);
  const hasNewRank = currentTier && previous && previous.tierInfoRankName !== currentTier.name;
  // The values become an object keyed by position: 30 and "P" turn into { 0: 30, 1: "P" }. A key
  // without values gets undefined, and no key at all gets an empty object.
  const [key, ...values] = rankUpText(tierInfo, unit, retailer) ?? [];
  return {
    startProgress: hasNewRank ? 0 : startProgress,
    endProgress: hasNextRank ? progressOf(tierInfo).rate : 100,
    hasNextRank,
    tierInfoRankName: currentTier?.name,
    tierInfoHexColor: currentTier?.hexColor,
    tierInfoIconURL: currentTier?.iconURL,
    tierInfoRelativeOrder: currentTier?.relativeOrder ?? 0,
    tierInfoRankUpKey: key,
    tierInfoRankUpKeyValues: key && values.length === 0 ? undefined : { ...values },
  };
}

function toMemberData(entry: AccountEntry, registered: boolean, previous: MemberData | undefined): MemberData {
  const { account, retailer, customer, checkedInStore } = entry;
  // Caught in `parseAccountToMemberData`, so it costs only this account its card.
  if (!customer) throw new Error('An account has no customer');
  const [balance] = account.rewardsBalance ?? [];
  const unit = retailer.currencyRules?.[0]?.currency?.unitShort ?? '';
  return removeUndefinedProps<MemberData>({
    type: 'remote',
    accountId: account.id,
    retailerId: retailer.id,
    retailerName: retailer.namePublic,
    retailerRankURL: retailer.tierInfoUrl,
    customerId: customer.id,
    customerLogicalId: customer.logicalIdStr || customer.logicalId,
    unit,
    startPoint: previous?.endPoint ?? 0,
    endPoint: balance?.redeemableBalance ?? 0,
    expiredDate: balance && getExpiredDate(balance),
    ...rankOf(entry, unit, previous),
    hasRankDetail: Boolean(retailer.tierInfoUrl),
    registered: registered && customer.dataRegistered === true,
    lastCheckedInStore: checkedInStore,
    ...ruleTextsOf(retailer),
    numberOfStores: retailer.totalStores ?? 0,
  });
}

/**
 * The cards of a member's accounts. Points and progress start at the end values of the previous cards, so that the
 * screens can animate the change. An account that cannot be read has no card.
 */
export function parseAccountToMemberData(
  accounts: readonly AccountEntry[] | null | undefined,
  previous: readonly MemberData[] | null | undefined,
  registered: boolean,
): MemberData[] {
  return (accounts ?? []).flatMap((entry) => {
    try {
      // Read inside the try, so that an entry without an account is skipped like any other
      // unreadable one.
      const { id } = entry.account;
      return toMemberData(
        entry,
        registered,
        previous?.find(({ accountId }) => accountId === id),
      );
    } catch (error) {
      getLogger().warn('An account has no member card', error);
      return [];
    }
  });
}
