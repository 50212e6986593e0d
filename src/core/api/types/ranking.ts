export type RankType = 'TRANSACTIONS_COUNT' | 'ACCUMULATED_REWARDS' | 'CURRENT_REWARDS';

export interface RankedAccount {
  customerName?: string;
  /** 0 or absent: not ranked. */
  position?: number;
  rewardAmount?: number;
  /** The member's own row. */
  own?: boolean;
}

export interface RankingCurrency {
  unitShort?: string;
  unitLong?: string;
}

/** A chart; its id is shared by the running and past periods and by its schedule. */
export interface RankingChart {
  id: string;
  name?: string;
  /** The period is still running. */
  current?: boolean;
  rankType?: RankType;
  totalPositions?: number;
  fromDate?: string;
  toDate?: string;
  referenceAccount?: RankedAccount;
  accounts?: RankedAccount[];
  rewardCurrency?: RankingCurrency;
}

export interface ScheduledChart {
  id: string;
  name?: string;
  /** HH:mm */
  scheduleTime?: string;
  rankType?: RankType;
  rewardCurrency?: RankingCurrency;
}
