import type { CheckedInStore } from '#/core/api/types/store';

/** The card of one membership: points, expiry, rank and the texts of the retailer's rules. */
export interface MemberData {
  /** The list of cards also holds other kinds. */
  type: 'remote';
  accountId: string;
  retailerId: string;
  retailerName?: string;
  retailerRankURL?: string;
  customerId?: string;
  /** The member number shown. */
  customerLogicalId?: string | number;
  unit: string;
  /** Points and rank progress run from where the last card ended. */
  startPoint: number;
  endPoint: number;
  expiredDate?: { year: string; month: string; day: string; hour: string; minutes: string };
  /** Per cent, 0 to 100. */
  startProgress: number;
  endProgress: number;
  hasRankDetail: boolean;
  hasNextRank: boolean;
  registered: boolean;
  tierInfoRankName?: string;
  tierInfoHexColor?: string;
  tierInfoIconURL?: string;
  tierInfoRelativeOrder: number;
  /** Locale key of the text on the way to the next rank, and what fills its places. */
  tierInfoRankUpKey?: string;
  tierInfoRankUpKeyValues?: { [place: string]: unknown };
  lastCheckedInStore?: CheckedInStore;
  redeemTitle?: string;
  redeemDescription?: string;
  exchangeDescription?: string;
  exchangeNote?: string;
  numberOfStores: number;
}
