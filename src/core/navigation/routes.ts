import type { NavigatorScreenParams } from '@react-navigation/native';

import type { PlatformStore } from '#/core/api/types/store';
import type { TabKey } from '#/resource/enums';

type Texts = { [name: string]: string };
type Values = { [name: string]: string | number | boolean | null | undefined };
export type Titled = { title?: string } | undefined;

export type BarStyle = {
  titleColor?: string;
  iconColor?: string;
  secondIconColor?: string;
  backgroundColor?: string;
};

export type WebPageParameters = {
  url?: string;
  headers?: Texts;
  /** Arguments that the page's `load` function gets. */
  cookies?: Values;
  command?: string;
  useTopBar?: boolean;
  topBarTitle?: string;
  isLongTitleStyle?: boolean;
  useMainTopBar?: boolean;
  customTopBarHeight?: number;
  hideMainTopView?: boolean;
  canHideTopView?: boolean;
  isOnlineShopping?: boolean;
  scrollEnabled?: boolean;
  goBackToRoot?: boolean;
  requireChangeKey?: boolean;
  mediaPlaybackRequiresUserAction?: boolean;
  allowsBackForwardNavigationGestures?: boolean;
  /** Links to other hosts open in the device's browser. */
  useDeviceBrowser?: boolean;
  attachWithTopViewLeftButton?: boolean;
  useWebViewRef?: boolean;
  emptyText?: string;
  emptyIcon?: string;
  emptyIconSize?: number;
  emptyTintColor?: string;
  /** Runs before the default handling of each page command. */
  callback?: () => Promise<unknown>;
  /** Takes the place of the default handling. */
  onCallback?: (command?: string, data?: unknown) => void;
  cancelCallback?: () => void;
  /** Asked before the page loads once more. If it answers false, it has also led the member away. */
  mayLoad?: () => Promise<boolean>;
  /** Called once when the page moves on or posts something, after it has loaded: it may have sent what was typed in. */
  onAct?: () => void;
  /** Called once when the member has left the page. */
  onLeave?: () => void;
  orderPlaceCallback?: () => void;
  showPinCallback?: () => void;
  redeemCoupon?: (couponId: string, distributionId?: string, claimId?: string, storeId?: string) => void;
  redeemPointExchange?: (couponId: string, distributionId?: string, claimId?: string, storeId?: string) => void;
  title?: string;
  navTitle?: string;
};

export type ShopParameters = {
  url?: string;
  /** Request headers with the page's arguments. */
  cookies?: Texts;
  canHideTopView?: boolean;
  needPaddingTop?: boolean;
  /** Content style of the status bar. */
  barStyle?: string;
  switchTab?: (tab: TabKey | number) => void;
  agreeChangeShippingAddress?: () => void;
  title?: string;
};

/**
 * Every route with its parameters. A feature adds its own in its `routes.ts`:
 *
 *   declare module '#/core/navigation/routes' { interface RouteParameters { CouponDetail: { item: ListedCoupon } } }
 *
 * Some names stand in several navigators. A request by name goes to the focused navigator first, then to those around
 * it, then to nested ones.
 */
export interface RouteParameters {
  // Root stack: one first screen, chosen by the member's state. "Home" is also the one route of the drawer.
  Home: undefined;

  // First-run home stack.
  HomeScreen: undefined;
  MainScreen: undefined;

  // Main stack. "Main" holds the tabs. It is also the root stack's route around the drawer, and the first page of the
  // stores tab.
  Main: Titled;
  ImageView: { url?: string | number; title?: string; iconName?: string; textEmpty?: string } | undefined;
  WebPage: WebPageParameters | undefined;
  RootWebPage: WebPageParameters | undefined;

  // Bottom tabs, named by the keys of the edition's tab positions.
  DELIVERY: { store?: PlatformStore; coupon?: object } | undefined;
  SEARCH: undefined;
  SEARCH_STORES_MAP: undefined;
  STORE_WEBSITE: undefined;
  WEB: undefined;
  BOOKING: undefined;
  SETTINGS: undefined;
  TAKEOUT: { store?: PlatformStore; coupon?: object } | undefined;
  POINT: undefined;
  ONLINE_SHOP: undefined;
  STORES: undefined;
  MEMBER_CARD: undefined;
  CMS: undefined;
  HOME: undefined;
  CAMERA: undefined;
  RANKING: undefined;
  REWARD: undefined;
}

/** Opens a tab, or a page with a stack of its own, at one of the pages inside. */
export type Inside<Name extends keyof RouteParameters> = NavigatorScreenParams<Pick<RouteParameters, Name>>;

/** Navigators take a type, not an interface. */
export type Routes = { [Name in keyof RouteParameters]: RouteParameters[Name] };

export type RouteName = keyof Routes;
/** Routes that can be opened without parameters. */
export type RoutesWithoutParameters = {
  [Name in RouteName]: undefined extends Routes[Name] ? Name : never;
}[RouteName];

/** The arguments after the route's name. A page that needs parameters cannot be opened without them. */
export type ParametersOf<Name extends RouteName> = Name extends RoutesWithoutParameters
  ? [parameters?: Routes[Name]]
  : [parameters: Routes[Name]];
