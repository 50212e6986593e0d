import type { ApiResponse } from './response';

export interface CouponRedeemSettings {
  productId?: string;
  shippingTypeTag?: 'COUPON_DELIVERY' | 'TONG' | 'POINTEXCHANGE' | (string & {});
  /** The price in points. */
  rewardAmount?: number;
  /** The limit per account; the second stands in for the first, neither means no limit. */
  redeemLimitablePeriodTimes?: number;
  redeemLimitablePerAccount?: number;
  allowMultipleUsagesAtOnce?: boolean;
}

export interface Coupon {
  id: string;
  name?: string;
  title?: string;
  subtitle?: string;
  description?: string;
  /** Takes the place of `description` when it is not empty. */
  descriptionHtml?: string;
  policy?: string;
  mediaURL?: string;
  displayUsage?: 'SHOW' | 'PAYMENT' | 'CODE_ONLY' | 'DELIVERY' | 'TAKE_OUT' | 'POINT_EXCHANGE' | (string & {});
  /** The number that is shown or typed. */
  humanCode?: string;
  /** Spelled so by the platform. */
  reedemable?: boolean;
  storeIds?: string[];
  redeemStrategy?: 'LOTTERY' | 'FREE_SHOPPING_ORDER' | 'SHOPPING_DISCOUNT' | (string & {});
  redeemSettings?: CouponRedeemSettings;
  categoryId?: string;
}

/** A member's claim on a coupon. Date-times carry no zone. */
export interface CouponClaim {
  claimId?: string;
  distributionId?: string;
  distributionStoreId?: string;
  redeemed?: boolean | number;
  redeemsLeft?: number;
  claimDate?: string;
  expirationDate?: string;
  redeemRequirementsSatisfied?: boolean;
}

export interface CouponClaimEntry {
  accountId: string;
  coupon: Coupon;
  claimable: CouponClaim;
}

export interface RedeemedCouponEntry {
  coupon: Coupon;
  redeem: {
    redeemId?: string;
    usageId?: string;
    /** Wall clock of Japan, without a zone. */
    redeemDate?: string;
    redeemStoreId?: string;
    awardId?: string;
    claimId?: string;
  };
}

export interface ExpiredCouponEntry {
  coupon: Coupon;
  expirationDate?: string;
}

export interface CouponCategory {
  id: string;
  title?: string;
  name?: string;
  namePublic?: string;
}

/** How a redemption went; a lottery coupon says whether and what the member won. */
export interface CouponUsageDetails {
  win?: boolean | string;
  wonCouponId?: string;
}

export interface CouponUsageResponse extends ApiResponse {
  usageDetails?: CouponUsageDetails;
}

export interface CouponSummaryResponse extends ApiResponse {
  newEligibleCouponsFound?: boolean;
}

export interface EligibleCouponsBody {
  accountId: string;
  storeId?: string;
  saveDistributionTarget: boolean;
  registerLastFetch: boolean;
  redeemStrategy?: string;
}

export interface RedeemCouponBody {
  accountId: string;
  couponId: string;
  storeId?: string;
  quantity: number;
  distributionId?: string;
  claimId?: string;
}
