/*
 * Declares which parameters the pages of ordering and member cards take, and lists the routes that
 * the feature adds. The parameter types are merged into the app's shared `RouteParameters`, so
 * calls to navigate are checked without the core importing this feature. Only `commerceRoutes`
 * exists at run time; the rest is types.
 */
import type { NavigationProp } from '@react-navigation/native';

import type { FeatureRoutes } from '#/app/gate/feature';
import type { SubscriptionCategory, SubscriptionProduct } from '#/core/api/types/shopping';
import type { BarStyle, Routes, ShopParameters, Titled } from '#/core/navigation/routes';
import type { SubscriptionRecord } from '#/store/slices/subscription';

export type FaceCameraParameters = {
  /** Called without `refreshURI` if no new photo was needed. */
  onCompleteUploadCamera?: (result: { refreshURI?: string; navigation: NavigationProp<Routes> }) => void;
  /**
   * `page` may be missing here, while `leftButtonHandler` always gets one.
   */
  onBackHandler?: (page?: number) => void;
  leftButtonHandler?: (page: number) => void;
  leftButtonIcon?: string;
};

/**
 * Several card routes share this type, so every field is optional and a page must cope without any
 * of them. `SubscriptionDetail` narrows it and demands an `item`.
 */
export type MemberCardParameters = {
  item?: SubscriptionProduct;
  title?: string;
  detailTitle?: string;
  selectedCategory?: SubscriptionCategory;
  barStyle?: BarStyle;
  onPurchasedSuccess?: () => void;
  section?: SubscriptionCategory;
};

export type SubscriptionFlowParameters = { product?: SubscriptionProduct };

/**
 * Merges with the interface of the same name in that module. A key added here becomes a known
 * route across the app.
 */
declare module '#/core/navigation/routes' {
  interface RouteParameters {
    /**
     * The three shop routes show the same component and so take the same parameters. `undefined`
     * allows opening them with none; the page then reads from an empty object.
     */
    OnlineShopping: ShopParameters | undefined;
    OnlineShoppingScreen: ShopParameters | undefined;
    TakeOut: ShopParameters | undefined;
    StoresView:
      | {
          shoppingMode?: string;
          showTabBar?: boolean;
          navigateToOnlineShopping?: boolean;
          hideTopViewInTakeout?: boolean;
          title?: string;
        }
      | undefined;
    SearchMapStore: undefined;
    DeliveryHome: undefined;
    DeliveryPickAddress: undefined;
    DeliveryWebPage: ShopParameters | undefined;
    CoinScreen: undefined;
    CoinList: undefined;
    /**
     * Without `undefined` in the type, the compiler rejects opening this page without an `item`.
     */
    CoinInput: { item: SubscriptionProduct };
    ContractScreen: Titled;
    MemberCardScreen: MemberCardParameters | undefined;
    MemberCard: MemberCardParameters | undefined;
    MemberCardCategory: undefined;
    MemberCardList: MemberCardParameters | undefined;
    MemberCardDetail: MemberCardParameters | undefined;
    SubscriptionFlow: SubscriptionFlowParameters | undefined;
    /** `screenProps` override what the page gets from its stack. */
    SubscriptionDetail: MemberCardParameters & { item: SubscriptionProduct; screenProps?: object };
    SelectBrand: undefined;
    ProductList: { products?: SubscriptionProduct[]; category?: SubscriptionCategory } | undefined;
    ProductDetail: MemberCardParameters | undefined;
    SubscriptionMain: undefined;
    MemberCardUsingScreen: {
      subscription: SubscriptionRecord;
      productId?: string;
      isCheckSubscriptionStoreStatus?: boolean;
      barStyle?: BarStyle;
    };
    MemberCardCameraScreen: FaceCameraParameters | undefined;
    CameraView: undefined;
    CaptureView: { uri: string };
    RaroziRavaSettingScreen: undefined;
  }
}

/**
 * What `passes` returns reaches the page as `screenProps`. `OnlineShoppingContainer` takes
 * `hasTopBar` out of it and wraps the shop in a `Page`. `OnlineShoppingScreen` has an empty entry
 * below, so the same component shows the bare shop there.
 */
const withTopBar = { passes: () => ({ hasTopBar: true }) };

export const commerceRoutes: FeatureRoutes = {
  pages: {
    OnlineShopping: withTopBar,
    TakeOut: withTopBar,
    OnlineShoppingScreen: {},
    CoinScreen: {},
    MemberCardScreen: {},
    MemberCardUsingScreen: {},
    MemberCardCameraScreen: {},
    SubscriptionDetail: {},
    SubscriptionFlow: {},
    ContractScreen: {},
    RaroziRavaSettingScreen: {},
  },
  wholeTabs: ['ONLINE_SHOP', 'TAKEOUT', 'DELIVERY', 'MEMBER_CARD'],
};
