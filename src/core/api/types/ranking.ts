import { dateText, flag, listOf, needed, number, type Reader, record, text, type Typed } from './readers';

export type RankType = 'TRANSACTIONS_COUNT' | 'ACCUMULATED_REWARDS' | 'CURRENT_REWARDS';

/** The platform may send other values. The ranking boards show those like rewards. */
const rankType = text as Reader<RankType>;

const rankedAccount = record({
  customerName: text,
  /** 0 or absent: not ranked. */
  position: number,
  rewardAmount: number,
  /** The member's own row. */
  own: flag,
});
export type RankedAccount = Typed<typeof rankedAccount>;

const rankingCurrency = record({ unitShort: text, unitLong: text });
export type RankingCurrency = Typed<typeof rankingCurrency>;

/** A ranking chart. Its running period, its past periods and its schedule all have the same id. */
export const rankingChart = record({
  id: needed(text),
  name: text,
  /** The period is still running. */
  current: flag,
  rankType,
  totalPositions: number,
  fromDate: dateText,
  toDate: dateText,
  referenceAccount: rankedAccount,
  accounts: listOf(rankedAccount),
  rewardCurrency: rankingCurrency,
});
export type RankingChart = Typed<typeof rankingChart>;

export const scheduledChart = record({
  id: needed(text),
  name: text,
  /** HH:mm */
  scheduleTime: dateText,
  rankType,
  rewardCurrency: rankingCurrency,
});
export type ScheduledChart = Typed<typeof scheduledChart>;
