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

/** Options of every web page in the app. */
export type WebPageOptions = {
  url?: string;
  /** Sent with the first page, and with pages of the platform's domain that the member opens from it. */
  headers?: Texts;
  /** Arguments for the page's `load` function. If set, the page opens at its load address. */
  cookies?: Values;
  /** Tells the page's `load` function what to show. */
  command?: string;

  /** A bar with a title and the back button. */
  useTopBar?: boolean;
  /** Inside a tab, only a strip remains of the bar over the tabs. Notices then have a back button of their own. */
  canHideTopView?: boolean;
  scrollEnabled?: boolean;
  /** A swipe from the edge goes back and forward in the page's history. iOS only. */
  allowsBackForwardNavigationGestures?: boolean;
  /** Sounds and videos wait for a touch. */
  mediaPlaybackRequiresUserAction?: boolean;
  /** Links to other hosts open in the phone's browser. */
  useDeviceBrowser?: boolean;
  /** Opens each further page that gets the headers in a new web view. With `canHideTopView`, it is always so. */
  requireChangeKey?: boolean;
  /** When the page closes itself, the member returns to the first screen of the stack. */
  goBackToRoot?: boolean;

  /** What the member sees if there is no `url`. */
  emptyText?: string;
  emptyIcon?: string;
  emptyIconSize?: number;
  emptyTintColor?: string;

  /** Called when the member has cancelled on the page. */
  cancelCallback?: () => void;
  /**
   * Called before the page loads again after a lost connection, because the member may have paid on it. If it returns
   * false, it has also taken the member to another page.
   */
  mayLoad?: () => Promise<boolean>;
  /** Called once when the page moves on or posts something, after it has loaded: it may have sent what was typed in. */
  onAct?: () => void;
  /** Called once when the member has left the page. */
  onLeave?: () => void;
};

type RedeemAtStore = (couponId: string, distributionId?: string, claimId?: string, storeId?: string) => void;

/** Most pages need a `url`, `useTopBar` and a `topBarTitle`. `commonPages.ts` has what several openers share. */
export type WebPageParameters = WebPageOptions & {
  topBarTitle?: string;
  /** Gives a long title two lines. Only for the gorvent look. */
  isLongTitleStyle?: boolean;
  /** The back button first goes back inside the page. */
  attachWithTopViewLeftButton?: boolean;
  /** The top bar gets a button that shows the member's PIN, if the edition wants it there. */
  showPinCallback?: () => void;
  /** The top bar gets a button that scans a store's code. Called with that store and the ids in `cookies`. */
  redeemCoupon?: RedeemAtStore;
  redeemPointExchange?: RedeemAtStore;

  /** Without a top bar: the height of the space that is left for the status bar. */
  customTopBarHeight?: number;
  /** Without a top bar: the status bar looks as it does over the tabs. */
  useMainTopBar?: boolean;
  /** Without a top bar: the same as `canHideTopView`. */
  isOnlineShopping?: boolean;
  /** Inside a tab: hides the bar over the tabs. */
  hideMainTopView?: boolean;
  /** Inside the settings tab: the back button over the tabs first goes back inside the page. */
  useWebViewRef?: boolean;
  /** Inside a tab: the title in the bar over the tabs. */
  title?: string;
  /** The page's name for analytics. By default, that is its title. */
  navTitle?: string;

  /** Runs before the app does what the page asks for, such as closing it. No command: the member has placed an order. */
  callback?: (command?: string) => Promise<unknown>;
  /** Runs instead of what the page asks for. */
  onCallback?: (command?: string, data?: unknown) => void;
  /** Called when the page says that the member has placed an order. */
  orderPlaceCallback?: () => void;
};

/** A navigation object that can open the app's web page. */
export interface WebPageOpener {
  navigate(name: 'WebPage', parameters: WebPageParameters): void;
}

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
