/*
 * Ties each table name to the type of its rows. `tables` must describe every name listed here, so
 * a table added without a description doesn't compile, and `RowStore` takes its table names from
 * the same list.
 */
import type { CampaignHistoryRow, CampaignInfoRow, CampaignRow } from './records/campaign';
import type { CouponClaimRow, CouponHistoryRow, CouponRow } from './records/coupon';
import type { MessageRow, SenderRow } from './records/inbox';
import type { MediaRow } from './records/media';
import type {
  CouponRedeemRow,
  CurrencyRow,
  PointHistoryRow,
  RewardRow,
  TierRow,
  TransactionRow,
} from './records/pointHistory';
import type { CategoryRow, StoreTableRow } from './records/store';

/**
 * The order has no effect here. Rows are loaded in the order of the `tables` object.
 */
export interface Tables {
  Tier: TierRow;
  Category: CategoryRow;
  Store: StoreTableRow;
  Reward: RewardRow;
  Sender: SenderRow;
  Media: MediaRow;
  Message: MessageRow;
  Currency: CurrencyRow;
  CouponRedeem: CouponRedeemRow;
  Campaign: CampaignRow;
  CampaignInfo: CampaignInfoRow;
  CampaignHistory: CampaignHistoryRow;
  Transaction: TransactionRow;
  PointHistory: PointHistoryRow;
  Coupon: CouponRow;
  CouponHistory: CouponHistoryRow;
  CouponClaims: CouponClaimRow;
}
export type TableName = keyof Tables;
