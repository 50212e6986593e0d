import { dateText, flag, listOf, needed, number, only, record, text, type Typed, word } from './readers';
import { reply } from './response';

const couponRedeemSettings = record({
  productId: text,
  shippingTypeTag: word<'COUPON_DELIVERY' | 'TONG' | 'POINTEXCHANGE'>(),
  /** The price in points. */
  rewardAmount: number,
  /** The limit per account. The second field counts if the first is missing. Without both there is no limit. */
  redeemLimitablePeriodTimes: number,
  redeemLimitablePerAccount: number,
  allowMultipleUsagesAtOnce: flag,
});
export type CouponRedeemSettings = Typed<typeof couponRedeemSettings>;

const coupon = record({
  id: needed(text),
  name: text,
  title: text,
  subtitle: text,
  description: text,
  /** Takes the place of `description` when it is not empty. */
  descriptionHtml: text,
  policy: text,
  mediaURL: text,
  displayUsage: word<'SHOW' | 'PAYMENT' | 'CODE_ONLY' | 'DELIVERY' | 'TAKE_OUT' | 'POINT_EXCHANGE'>(),
  /** The number that is shown or typed. */
  humanCode: text,
  /** The platform's own spelling. */
  reedemable: flag,
  storeIds: listOf(text),
  redeemStrategy: word<'LOTTERY' | 'FREE_SHOPPING_ORDER' | 'SHOPPING_DISCOUNT'>(),
  redeemSettings: couponRedeemSettings,
  categoryId: text,
});
export type Coupon = Typed<typeof coupon>;

/** A member's claim on a coupon. Its date-times have no time zone. */
const couponClaim = record({
  claimId: text,
  distributionId: text,
  distributionStoreId: text,
  redeemed: flag,
  redeemsLeft: number,
  claimDate: dateText,
  expirationDate: dateText,
  redeemRequirementsSatisfied: flag,
});
export type CouponClaim = Typed<typeof couponClaim>;

export const couponClaimEntry = record({
  /** Some platforms leave it out. The entry then belongs to the requested account. */
  accountId: text,
  coupon: needed(coupon),
  claimable: needed(couponClaim),
});
export type CouponClaimEntry = Typed<typeof couponClaimEntry>;

export const redeemedCouponEntry = record({
  coupon: needed(coupon),
  redeem: needed(
    record({
      redeemId: text,
      usageId: text,
      /** Japanese local time, without a zone. */
      redeemDate: dateText,
      redeemStoreId: text,
      awardId: text,
      claimId: text,
    }),
  ),
});
export type RedeemedCouponEntry = Typed<typeof redeemedCouponEntry>;

export const expiredCouponEntry = record({ coupon: needed(coupon), expirationDate: dateText });
export type ExpiredCouponEntry = Typed<typeof expiredCouponEntry>;

export const couponCategory = record({ id: needed(text), title: text, name: text, namePublic: text });
export type CouponCategory = Typed<typeof couponCategory>;

/** How a redemption went; a lottery coupon says whether and what the member won. */
const couponUsageDetails = record({ win: only('boolean', 'string'), wonCouponId: text });
export type CouponUsageDetails = Typed<typeof couponUsageDetails>;

export const couponUsage = reply({ usageDetails: couponUsageDetails });
export const couponSummary = reply({ newEligibleCouponsFound: flag });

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
