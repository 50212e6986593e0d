import type { RankingBoard, RankingSchedule } from '#/action/ranking';
import { groupBy } from '#/core/utils/list';
import type { DetailRankingEntry } from '#/store/memberRecords';

// A chart is a ranking that the chain repeats, such as the visits of each month. A board is one period of it.

export interface Boards {
  /** The running period of each scheduled chart. */
  current: RankingBoard[];
  /** Past periods in which the member was ranked. */
  history: RankingBoard[];
}

/** Splits the boards, in the order of the schedules. Charts without a schedule are left out. */
export function splitBoards(boards: readonly RankingBoard[], schedules: readonly RankingSchedule[]): Boards {
  const split: Boards = { current: [], history: [] };
  for (const { id } of schedules) {
    const periods = boards.filter((board) => board.id === id);
    const running = periods.find(({ current }) => current);
    if (running) split.current.push(running);
    split.history.push(...periods.filter(({ current, user }) => !current && user));
  }
  return split;
}

/** The member's places in the current charts. Undefined if there are no charts. */
export function standingsIn({ current }: Boards): DetailRankingEntry[] | undefined {
  if (current.length === 0) return undefined;
  return current.map(({ id, name, unitShort, user }) => ({
    chartId: id,
    name,
    unitShort,
    position: user?.position ?? 0,
    rewardAmount: user?.rewardAmount ?? 0,
  }));
}

/** The unit and the chart that the member has chosen. */
export interface RankingChoice {
  /** Index of the unit. The state keeps it when the screen is closed. */
  unit: number;
  /** Index of the chart last chosen in each unit. */
  chartIndexes: { readonly [unit: number]: number };
}

export interface RankingView {
  /** One board of each unit, for its name. */
  units: RankingBoard[];
  /** Index of the shown unit. */
  unit: number;
  /** The current board of each chart in the shown unit. */
  charts: RankingBoard[];
  /** The shown one of them. */
  chart: RankingBoard | undefined;
  chartIndex: number;
}

export function viewOf(current: readonly RankingBoard[], choice: RankingChoice): RankingView {
  const groups = groupBy(current, 'unitShort').map(({ items }) => items);
  // The stored unit may have no chart any more.
  const unit = groups[choice.unit] ? choice.unit : 0;
  const charts = groups[unit] ?? [];
  const chartIndex = choice.chartIndexes[unit] ?? 0;
  return { units: groups.map(([first]) => first!), unit, charts, chart: charts[chartIndex], chartIndex };
}
