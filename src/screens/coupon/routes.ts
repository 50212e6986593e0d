import type { CouponUse, Redemption } from '#/action/coupons/redemption';
import type { FeatureRoutes } from '#/app/gate/feature';
import type { CouponClaimEntry } from '#/core/api/types/coupon';
import type { Inside } from '#/core/navigation/routes';

import type { CouponStore, ListedCoupon } from './coupons';

export type ShoppingDiscountParameters = {
  storeId?: string;
  /** Only coupons with this usage, and those that the member unlocked by a code. */
  displayUsage?: string;
  /** Coupons that are already part of the order. */
  couponIds?: string[];
  /** As the platform sent them. */
  couponData?: CouponClaimEntry[];
  /** `couponData` is still being fetched. */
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

type CouponPage = Inside<'CouponStoreList' | 'CouponList' | 'CouponDetail'>;

declare module '#/core/navigation/routes' {
  interface RouteParameters {
    COUPON: CouponPage | undefined;
    CouponScreen: ({ title?: string } & Partial<CouponPage>) | undefined;
    CouponStoreList: undefined;
    CouponList: { item?: CouponStore } | undefined;
    CouponDetail: {
      item: ListedCoupon;
      index?: number;
      /** Position of the segment from which the coupon was opened. */
      mode?: number;
      /** Called by the order button, in place of beginning an order. */
      onRedeemItemPressAction?: (coupon: ListedCoupon) => void;
      /** Leaves out the store's header, because the page around has a title of its own. */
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
      /** If set, the page lists these discounts, and the member chooses one for an order. */
      discounts?: ShoppingDiscountParameters;
    };
    ShoppingDiscountCouponList: ShoppingDiscountParameters | undefined;
    LotteryScreen: {
      lotteryItem: ListedCoupon;
      /** Resolves when the lists have been fetched again, or could not be. */
      refreshCoupon: (couponId: string, error?: unknown) => Promise<unknown>;
    };
    UseCouponMultipleFlow: {
      coupon: ListedCoupon;
      redeemCouponAction: (use: CouponUse) => Promise<Redemption>;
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
