import type { FeatureRoutes } from '#/app/gate/feature';
import type { CouponClaimEntry } from '#/core/api/types/coupon';
import type { Alert } from '#/core/navigation/routes';

import type { CouponStore, ListedCoupon, RedeemCoupon } from './coupons';

export type ShoppingDiscountParameters = {
  storeId?: string;
  /** Only coupons of this usage, and those found by their code. */
  displayUsage?: string;
  /** In the order already. */
  couponIds?: string[];
  /** As the platform sent them. */
  couponData?: CouponClaimEntry[];
  /** They are still on their way. */
  loading?: boolean;
  changeCouponMode?: boolean;
  searchHumanCode?: boolean;
  onCouponPress?: (coupon: ListedCoupon) => void;
  onRedeemPress?: (coupon: ListedCoupon) => void;
  backToTop?: () => void;
};

export type FreeShoppingOrderParameters = {
  coupon: ListedCoupon;
  item?: { title: string };
  isInRewardFlow?: boolean;
};

declare module '#/core/navigation/routes' {
  interface RouteParameters {
    CouponScreen: { title?: string; ninjaCallback?: Alert } | undefined;
    CouponStoreList: undefined;
    CouponList: { item?: CouponStore } | undefined;
    CouponDetail: {
      item: ListedCoupon;
      index?: number;
      /** Position of the segment that it was opened from. */
      mode?: number;
      /** Takes the place of the order that the detail's button begins. */
      onRedeemItemPressAction?: (coupon: ListedCoupon) => void;
      /** The page around has its own title in place of the store's. */
      invisibleHeader?: boolean;
    };
    EmptyView: {
      showTopView?: boolean;
      showTextRequireFavorite?: boolean;
      item?: { title: string };
    };
    HumanCodeCouponView: {
      initialName: 'detail' | 'list';
      initialParams?: { item?: ListedCoupon; index?: number; segmentMode?: number };
      /** Lists these, of which the member chooses one for an order. */
      discounts?: ShoppingDiscountParameters;
    };
    ShoppingDiscountCouponList: ShoppingDiscountParameters | undefined;
    LotteryScreen: {
      lotteryItem: ListedCoupon;
      refreshCoupon: (couponId: string, error?: unknown) => Promise<unknown> | void;
    };
    UseCouponMultipleFlow: {
      coupon: ListedCoupon;
      redeemCouponAction: RedeemCoupon;
    };
    QuantitySelection: undefined;
    CouponFreeShoppingOrder: FreeShoppingOrderParameters;
    RewardUsageFreeShoppingOrder: FreeShoppingOrderParameters;
    CouponInputEngrave: undefined;
    CouponSelectDeliveryType: undefined;
    CouponInputAddress: { label?: string } | undefined;
    CouponAddressConfirm:
      { guide?: string; inputLabel?: string; deliveryLabel?: string; showCouponName?: boolean } | undefined;
    CouponUsageTypeSelect: undefined;
    CouponStoreSelect: undefined;
    CouponStoreConfirm: undefined;
  }
}

export const couponRoutes: FeatureRoutes = {
  pages: { CouponScreen: {}, HumanCodeCouponView: {}, LotteryScreen: {}, UseCouponMultipleFlow: {} },
  wholeTabs: ['COUPON'],
};
