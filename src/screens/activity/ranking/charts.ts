import type { RankingBoard, RankingSchedule } from '#/action/ranking';
import { groupBy } from '#/core/utils/list';
import type { DetailRankingEntry } from '#/store/memberRecords';

export interface Charts {
  /** The running period of each scheduled chart. */
  current: RankingBoard[];
  /** Past periods in which the member was ranked. */
  history: RankingBoard[];
}

/** Splits the boards, in the order of the schedules. Charts without a schedule are left out. */
export function splitCharts(boards: readonly RankingBoard[], schedules: readonly RankingSchedule[]): Charts {
  const charts: Charts = { current: [], history: [] };
  for (const { id } of schedules) {
    const periods = boards.filter((board) => board.id === id);
    const running = periods.find(({ current }) => current);
    if (running) charts.current.push(running);
    charts.history.push(...periods.filter(({ current, user }) => !current && user));
  }
  return charts;
}

/** The member's places in the current charts. Undefined if there are no charts. */
export function standingsIn({ current }: Charts): DetailRankingEntry[] | undefined {
  if (current.length === 0) return undefined;
  return current.map(({ id, name, unitShort, user }) => ({
    ...{ chartId: id, name, unitShort },
    ...{ position: user?.position ?? 0, rewardAmount: user?.rewardAmount ?? 0 },
  }));
}

/** The unit and the charts that the member has chosen. */
export interface RankingChoice {
  /** Index of the unit. The state keeps it when the screen is closed. */
  unit: number;
  /** Index of the chart last chosen in each unit. */
  charts: { readonly [unit: number]: number };
}

export interface RankingView {
  /** The first chart of each unit. */
  units: RankingBoard[];
  /** Index of the shown unit. */
  unit: number;
  /** The charts of the shown unit. */
  charts: RankingBoard[];
  chart: RankingBoard | undefined;
  chartIndex: number;
}

export function viewOf(current: readonly RankingBoard[], choice: RankingChoice): RankingView {
  const groups = groupBy(current, 'unitShort').map(({ items }) => items);
  // The stored unit may have no chart any more.
  const unit = groups[choice.unit] ? choice.unit : 0;
  const charts = groups[unit] ?? [];
  const chartIndex = choice.charts[unit] ?? 0;
  return { units: groups.map(([first]) => first!), unit, charts, chart: charts[chartIndex], chartIndex };
}
