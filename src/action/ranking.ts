import { ApiService } from '#/core/api/ApiService';
import type { RankedAccount, RankingChart, RankingCurrency, RankType, ScheduledChart } from '#/core/api/types/ranking';
import type { ListResponse } from '#/core/api/types/response';
import { isTransactionRankType } from '#/core/utils/checks';
import { R } from '#/resource/registry';
import type { DetailRankingEntry } from '#/store/memberRecords';
import { logFailure } from '#/store/thunk';

interface Units {
  unitShort: string;
  unitLong: string;
}

/** One ranking as the ranking screens draw it. */
export interface RankingBoard extends Units {
  id: string;
  name?: string;
  /** The period is still running. */
  current?: boolean;
  rankType?: RankType;
  totalAccounts?: number;
  fromDate: string;
  toDate: string;
  /** The member's own line; null when they are in none. */
  user: RankedAccount | null;
  accounts: RankedAccount[];
}

/** When a ranking is computed. */
export interface RankingSchedule extends Units {
  id: string;
  name?: string;
  scheduleTime?: string;
}

/** Visits have units of their own, whatever currency the chart names. */
function unitsOf({ rankType, rewardCurrency }: { rankType?: RankType; rewardCurrency?: RankingCurrency }): Units {
  if (isTransactionRankType(rankType)) {
    return {
      unitShort: R.I18n.t('ranking_visited_unit_short'),
      unitLong: R.I18n.t('ranking_visited_unit_long'),
    };
  }
  return { unitShort: rewardCurrency?.unitShort ?? '', unitLong: rewardCurrency?.unitLong ?? '' };
}

function ownLine({ customerName, position, rewardAmount, own }: RankedAccount): RankedAccount {
  return { customerName, position, rewardAmount, own: Boolean(own) };
}

/** Null when there is no ranking. */
export function generateDataRanking({ data }: ListResponse<RankingChart>): RankingBoard[] | null {
  if (!data?.length) return null;
  return data.map((chart) => ({
    id: chart.id,
    name: chart.name,
    current: chart.current,
    rankType: chart.rankType,
    totalAccounts: chart.totalPositions,
    fromDate: chart.fromDate ?? '',
    toDate: chart.toDate ?? '',
    user: chart.referenceAccount ? ownLine(chart.referenceAccount) : null,
    accounts: chart.accounts ?? [],
    ...unitsOf(chart),
  }));
}

/** Null when nothing is scheduled. */
export function generateDataScheduleRanking({ data }: ListResponse<ScheduledChart>): RankingSchedule[] | null {
  if (!data?.length) return null;
  return data.map((chart) => ({
    id: chart.id,
    name: chart.name,
    scheduleTime: chart.scheduleTime,
    ...unitsOf(chart),
  }));
}

/** Where the member stands in the running rankings; null when the platform does not tell. */
export async function getDetailRanking(accountId: string): Promise<DetailRankingEntry[] | null> {
  const reply = await ApiService.getDetailRanking?.(accountId).catch(() => undefined);
  if (reply?.status !== 0) return null;
  return (reply.data ?? [])
    .filter(({ current }) => current)
    .map(({ id, referenceAccount, rewardCurrency }) => ({
      chartId: id,
      position: referenceAccount?.position ?? 0,
      rewardAmount: referenceAccount?.rewardAmount ?? 0,
      unitShort: rewardCurrency?.unitShort ?? '',
    }));
}

/** Null when there is no ranking or the platform does not tell. */
export async function getTopRanking(
  accountId: string,
  maxPositions = 100,
  rankTypes: RankType[] = R.Constants.rankingTypes,
): Promise<RankingBoard[] | null> {
  try {
    const reply = await ApiService.getTopRanking?.(accountId, maxPositions, rankTypes);
    return reply?.status === 0 ? generateDataRanking(reply) : null;
  } catch (error) {
    logFailure('getTopRanking', error);
    return null;
  }
}

/** Null when nothing is scheduled or the platform does not tell. */
export async function getScheduleRanking(
  retailerId: string,
  rankTypes: RankType[] = R.Constants.rankingTypes,
): Promise<RankingSchedule[] | null> {
  const reply = await ApiService.getScheduleRanking?.(retailerId, rankTypes).catch(() => undefined);
  return reply?.status === 0 ? generateDataScheduleRanking(reply) : null;
}
