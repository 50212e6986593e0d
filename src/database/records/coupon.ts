import type {
  CouponClaimEntry,
  CouponRedeemSettings,
  ExpiredCouponEntry,
  RedeemedCouponEntry,
} from '#/core/api/types/coupon';

import type { StoreRecord } from './store';

export interface CouponRow {
  id: string;
  name: string;
  title: string;
  subtitle: string;
  description: string;
  descriptionHtml: string;
  policy: string;
  mediaURL: string;
  displayUsage: string;
  humanCode: string;
  /** The platform's own spelling. */
  reedemable: boolean;
  /** JSON text of the list of store ids. */
  storeIds: string;
  redeemStrategy: string;
  /** JSON text of the settings. */
  redeemSettingsString: string;
  categoryId: string;
}

interface AccountCouponRow {
  accountId: string;
  coupon: CouponRow | null;
  couponId: string;
  claimId: string;
  expirationDate: Date | null;
  /** Grows with each saved row, so it keeps the server's order. */
  saveDate: number;
}

/** A coupon that an account may use. */
export interface CouponClaimRow extends AccountCouponRow {
  /** The store for which the list was fetched; empty when it was fetched for the whole account. */
  storeId: string;
  distributionId: string;
  distributionStoreId: string;
  redeemed: boolean;
  redeemsLeft: number;
  claimDate: Date | null;
  redeemRequirementsSatisfied: boolean;
}

/** A coupon that an account has redeemed, or that expired before it was used. */
export interface CouponHistoryRow extends AccountCouponRow {
  redeemId: string;
  usageId: string;
  redeemDate: Date | null;
  redeemStoreId: string;
  awardId: string;
  expired: boolean;
  /** The app's own record of a use that the platform has not listed yet. */
  isUnlisted: boolean;
  /** How many uses were booked at once. Only the app's own records have a number. */
  quantity: number;
}

/** The claims of one account, or of one account at one store, as they were fetched. */
export interface FetchedCoupons {
  accountId: string;
  storeId?: string;
  coupons?: CouponClaimEntry[];
}

export interface FetchedCouponHistory {
  accountId: string;
  redeemedCoupons: RedeemedCouponEntry[];
  expiredCoupons: ExpiredCouponEntry[];
}

/** What the coupon screens draw: a stored claim or history row, with its texts and stores. */
export interface CouponInfo
  extends
    Omit<AccountCouponRow, 'coupon'>,
    Partial<Omit<CouponClaimRow, keyof AccountCouponRow>>,
    Partial<Omit<CouponHistoryRow, keyof AccountCouponRow>> {
  coupon: CouponRow & {
    /** The stores that accept the coupon. Empty: all of them. */
    storeInfos: StoreRecord[];
    redeemSettings: CouponRedeemSettings;
    /** 0: no limit. */
    redeemLimitPerAccount: number;
  };
  timeStrings: string;
  retailerName: string;
}

export interface CouponSummaryEntry {
  accountId: string;
  /** 1 if the account has new coupons, otherwise 0. */
  number: number;
  numberOfUnreadExchangeCoupon: number;
}
