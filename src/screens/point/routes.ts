import { all, type FeatureRoutes } from '#/app/gate/feature';
import type { SubscriptionRecord } from '#/store/slices/subscription';

export type ScanMode = 'MULTI_QR_TRANSACTION' | 'USE_PRODUCT' | 'FRIEND_ID' | 'SCAN_USER_ID' | 'SEARCH_STORE';

export type ScanParameters = {
  mode?: ScanMode;
  /** If set, the screen draws its own top bar with this title. */
  navTitle?: string;
  completionSuccess?: (result?: unknown) => void;
  completionFailed?: (message: string) => void;
  /** The opener closes the screen. */
  selfBack?: boolean;
  subscription?: SubscriptionRecord;
  accountId?: string;
  showCreatorQRButton?: boolean;
  showButtonsWhenCameraUnauthorized?: boolean;
  noUseGuildForScanQR?: boolean;
  useBypassCode?: boolean;
  /** The guide text speaks of a visit instead of a purchase. */
  purchased?: boolean;
};

declare module '#/core/navigation/routes' {
  interface RouteParameters {
    PointView: undefined;
    ScanQR: ScanParameters | undefined;
    BypassCode: { completionSuccess?: () => void } | undefined;
    QRCreator: { title?: string; buttonTitle?: string } | undefined;
    /** Without an account, the member's current one. */
    PointHistory: { currentAccountId?: string } | undefined;
    ThankYouView: { storeId: string };
  }
}

export const pointRoutes: FeatureRoutes = {
  pages: {
    ScanQR: {},
    BypassCode: {},
    PointHistory: {},
    ThankYouView: {},
  },
  tabs: {
    POINT: {
      PointView: { passes: all },
      AddRetailerView: {},
      StoresView: { passes: all },
      OnlineShoppingScreen: {},
      WebPage: { options: { gestureEnabled: false } },
    },
  },
};
