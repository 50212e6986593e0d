import type { RankingBoard, RankingSchedule } from '#/action/ranking';
import { groupBy } from '#/core/utils/list';
import type { DetailRankingEntry } from '#/store/memberRecords';

export interface Charts {
  /** The running period of each scheduled chart. */
  current: RankingBoard[];
  /** Past periods in which the member was ranked. */
  history: RankingBoard[];
}

/** In the order of the schedules. A chart without one is not shown. */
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

/** Where the member stands in the running charts; absent when there are none. */
export function standingsIn({ current }: Charts): DetailRankingEntry[] | undefined {
  if (current.length === 0) return undefined;
  return current.map(({ id, name, unitShort, user }) => ({
    ...{ chartId: id, name, unitShort },
    ...{ position: user?.position ?? 0, rewardAmount: user?.rewardAmount ?? 0 },
  }));
}

/** Where a member looks: at the charts of one unit, and at one of these. */
export interface RankingChoice {
  /** Position of the unit; it outlasts the screen. */
  unit: number;
  /** Position of the chart last chosen in each unit. */
  charts: { readonly [unit: number]: number };
}

export interface RankingView {
  /** The first chart of each unit. */
  units: RankingBoard[];
  /** Position of the unit that is shown. */
  unit: number;
  /** Its charts. */
  charts: RankingBoard[];
  chart: RankingBoard | undefined;
  chartIndex: number;
}

export function viewOf(current: readonly RankingBoard[], choice: RankingChoice): RankingView {
  const groups = groupBy(current, 'unitShort').map(({ items }) => items);
  // The choice outlives the schedule: its unit may be no more.
  const unit = groups[choice.unit] ? choice.unit : 0;
  const charts = groups[unit] ?? [];
  const chartIndex = choice.charts[unit] ?? 0;
  return { units: groups.map(([first]) => first!), unit, charts, chart: charts[chartIndex], chartIndex };
}
