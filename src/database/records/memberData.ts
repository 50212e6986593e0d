import type { CheckedInStore } from '#/core/api/types/store';

/** The card of one membership: points, expiry, rank and the texts of the retailer's rules. */
export interface MemberData {
  type: 'remote';
  accountId: string;
  retailerId: string;
  retailerName?: string;
  retailerRankURL?: string;
  customerId?: string;
  /** The member number on the card. */
  customerLogicalId?: string | number;
  unit: string;
  /**
   * Points and rank progress are animated from their start to their end value. The start is the end value of the
   * previous card.
   */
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
  /** Locale key of the text about the next rank, and the values for its placeholders. */
  tierInfoRankUpKey?: string;
  tierInfoRankUpKeyValues?: { [place: string]: unknown };
  lastCheckedInStore?: CheckedInStore;
  redeemTitle?: string;
  redeemDescription?: string;
  exchangeDescription?: string;
  exchangeNote?: string;
  numberOfStores: number;
}
