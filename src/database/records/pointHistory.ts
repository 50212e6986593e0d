import type { StoreTableRow } from './store';

export interface TierRow {
  id: string;
  relativeOrder: number;
  name: string;
  status: string;
  iconURL: string;
  internalName: string;
}

export interface CurrencyRow {
  id: string;
  name: string;
  unitLong: string;
  unitShort: string;
  /** 1 is the retailer's main currency. */
  priority: number;
}

export interface RewardRow {
  id: string;
  amount: number;
  transactionType: string;
  bonusBasisLogic: {
    rewardAmount: number;
    rewardMultiplier: number;
    type: string;
    referenceId: string;
  } | null;
}

export interface TransactionRow {
  id: string;
  deleted: boolean;
  amount: number;
  paymentAmount: number;
  discountAmount: number;
  transactionDate: string;
  store: StoreTableRow | null;
  rewards: RewardRow[];
}

export interface CouponRedeemRow {
  id: string;
  title: string;
}

/** One line of an account's point history. */
export interface PointHistoryRow {
  accountId: string;
  /** YYYY-MM-DD HH:mm, sorted as text. */
  date: string;
  type: string;
  transactionType: string;
  changeType: string;
  comments: string;
  amount: number;
  gainAmount: number;
  lossAmount: number;
  /** The balance after this entry. */
  redeemableBalance: number;
  toTier: TierRow | null;
  fromTier: TierRow | null;
  transaction: TransactionRow | null;
  currency: CurrencyRow | null;
  couponRedeem: CouponRedeemRow | null;
  /** Where points were granted or taken back. */
  store: { id: string; namePublic: string } | null;
  /** The other member, if points were given from one member to another. */
  relatedRewardAccount: { customerName: string; logicalId: string } | null;
}
