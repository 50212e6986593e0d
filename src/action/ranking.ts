import { api } from '#/core/api/api';
import type { RankedAccount, RankingChart, RankingCurrency, RankType, ScheduledChart } from '#/core/api/types/ranking';
import type { ListResponse } from '#/core/api/types/response';
import { isTransactionRankType } from '#/core/utils/checks';
import { R } from '#/resource/registry';
import { UserUpdateDetailRanking } from '#/store/actionTypes';
import type { DetailRankingEntry } from '#/store/memberRecords';
import { memberAction } from '#/store/thunk';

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
  /** The member's own line; null if they are not ranked. */
  user: RankedAccount | null;
  accounts: RankedAccount[];
}

/** When a ranking is computed. */
export interface RankingSchedule extends Units {
  id: string;
  name?: string;
  scheduleTime?: string;
}

/** Rankings by visits have their own units, even if the chart names a currency. */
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

/** Null if there is no ranking. */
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

/** Null if nothing is scheduled. */
export function generateDataScheduleRanking({ data }: ListResponse<ScheduledChart>): RankingSchedule[] | null {
  if (!data?.length) return null;
  return data.map((chart) => ({
    id: chart.id,
    name: chart.name,
    scheduleTime: chart.scheduleTime,
    ...unitsOf(chart),
  }));
}

/** The member's positions in the running rankings; null if the platform does not answer. */
export async function getDetailRanking(accountId: string): Promise<DetailRankingEntry[] | null> {
  const charts = await api.getDetailRanking?.(accountId).catch(() => undefined);
  if (!charts) return null;
  return charts
    .filter(({ current }) => current)
    .map(({ id, referenceAccount, rewardCurrency }) => ({
      chartId: id,
      position: referenceAccount?.position ?? 0,
      rewardAmount: referenceAccount?.rewardAmount ?? 0,
      unitShort: rewardCurrency?.unitShort ?? '',
    }));
}

/** Throws if the platform does not answer. An empty list means that there is no ranking. */
export async function fetchBoards(
  accountId: string,
  maxPositions = 100,
  rankTypes: RankType[] = R.Constants.rankingTypes,
): Promise<RankingBoard[]> {
  const data = await api.getTopRanking?.(accountId, maxPositions, rankTypes);
  return generateDataRanking({ data }) ?? [];
}

/** The schedules, in the order in which the rankings are shown. Throws like `fetchBoards`. */
export async function fetchSchedules(
  retailerId: string,
  rankTypes: RankType[] = R.Constants.rankingTypes,
): Promise<RankingSchedule[]> {
  const data = await api.getScheduleRanking?.(retailerId, rankTypes);
  return generateDataScheduleRanking({ data }) ?? [];
}

/**
 * Stores the member's positions: one entry per running chart, in the order of the schedules. If an answer is missing,
 * the stored positions stay.
 */
export const refreshStandings = memberAction(
  'refreshStandings',
  async (_store, accountId: string, retailerId: string) => {
    const [standings, schedules] = await Promise.all([getDetailRanking(accountId), fetchSchedules(retailerId)]);
    if (!standings) return undefined;
    const detailRanking = schedules.flatMap(({ id, name, unitShort }) => {
      const standing = standings.find(({ chartId }) => chartId === id);
      // The schedule has the unit of visits too, the standing only that of a currency.
      return standing ? [{ ...standing, name, unitShort: unitShort || standing.unitShort }] : [];
    });
    return UserUpdateDetailRanking.of({ detailRanking });
  },
);
