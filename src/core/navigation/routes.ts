import type { NavigationProp } from '@react-navigation/native';

import type { FoundAccount } from '#/core/api/types/account';
import type { CouponClaimEntry } from '#/core/api/types/coupon';
import type { GalleryFolder } from '#/core/api/types/media';
import type { AccountEntry } from '#/core/api/types/session';
import type { SubscriptionCategory, SubscriptionProduct } from '#/core/api/types/shopping';
import type { PlatformStore } from '#/core/api/types/store';
import type { TabKey } from '#/resource/enums';
import type { Environment } from '#/resource/environment';
import type { LocaleKey } from '#/resource/locales/locales';

/**
 * Records that routes carry and whose types belong to rooms further down. Such a room adds its type here:
 *
 *   declare module '#/core/navigation/routes' { interface RouteRecords { coupon: CouponInfo } }
 *
 * Names in use: favouriteStore, coupon, couponStore, redeemCoupon, reward, subscription, message, areaGroup, genre.
 */
export interface RouteRecords {
  store: PlatformStore;
}
type Item<Name extends string> = Name extends keyof RouteRecords ? RouteRecords[Name] : object;

type Texts = { [name: string]: string };
type Values = { [name: string]: string | number | boolean | null | undefined };
/** Shows a text of this locale key in the opener's bottom alert. */
type Alert = (key: LocaleKey, values?: object) => void;
type StoreSearchType = 'favorite' | 'takeout';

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
  hideBottomMenu?: boolean;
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
  /** The member has left the page, before or after it had loaded. */
  onLeave?: (hasLoaded: boolean) => void;
  orderPlaceCallback?: () => void;
  showPinCallback?: () => void;
  redeemCoupon?: (couponId: string, distributionId?: string, claimId?: string, storeId?: string) => void;
  redeemPointExchange?: (couponId: string, distributionId?: string, claimId?: string, storeId?: string) => void;
  title?: string;
  navTitle?: string;
};

export type ScanMode = 'MULTI_QR_TRANSACTION' | 'USE_PRODUCT' | 'FRIEND_ID' | 'SCAN_USER_ID' | 'SEARCH_STORE';

export type ScanParameters = {
  mode?: ScanMode;
  /** Given, the screen draws a top bar of its own with this title. */
  navTitle?: string;
  completionSuccess?: (result?: unknown) => void;
  completionFailed?: (message: string) => void;
  /** The opener closes the screen. */
  selfBack?: boolean;
  subscription?: Item<'subscription'>;
  personId?: string;
  favoriteStores?: Item<'favouriteStore'>[];
  accountId?: string;
  showCreatorQRButton?: boolean;
  showButtonsWhenCameraUnauthorized?: boolean;
  noUseGuildForScanQR?: boolean;
  useBypassCode?: boolean;
  /** The guide speaks of a visit, not of a purchase. */
  purchased?: boolean;
};

export type ShopParameters = {
  url?: string;
  /** Request headers with the page's arguments. */
  cookies?: Texts;
  canHideTopView?: boolean;
  needPaddingTop?: boolean;
  navigateToOnlineShopping?: boolean;
  hideBottomMenu?: boolean;
  /** Content style of the status bar. */
  barStyle?: string;
  switchTab?: (tab: TabKey | number) => void;
  agreeChangeShippingAddress?: () => void;
  title?: string;
};

export type PolicyParameters = {
  type?: 'contract' | 'user_delete';
  url?: string;
  htmlString?: string;
  title?: string;
  agreeTitle?: string;
  disagreeTitle?: string;
  argeeCallback?: () => void;
  disArgeeCallback?: () => void;
  restrictCancelContract?: boolean;
  showTopView?: boolean;
};

export type StoreDetailParameters = {
  item?: Item<'store'>;
  title?: string;
  showTopView?: boolean;
  favoriteStore?: boolean;
  switchTab?: (tab: TabKey | number) => void;
};

export type StoreSearchParameters = {
  type?: StoreSearchType;
  title?: string;
  includeTab?: boolean;
  noFavoriteStore?: boolean;
  checkOutOfService?: boolean;
  useSafeArea?: boolean;
  hideHeader?: boolean;
  onStoreClicked?: (store: Item<'store'>) => void;
  storeSelectedAction?: (store: Item<'store'>) => void;
};

export type FaceCameraParameters = {
  /** Without an address the member has a photo already. */
  onCompleteUploadCamera?: (result: { refreshURI?: string; navigation: NavigationProp<Routes> }) => void;
  onBackHandler?: (page?: number) => void;
  leftButtonHandler?: (page: number) => void;
  leftButtonIcon?: string;
};

export type MemberCardParameters = {
  item?: SubscriptionProduct;
  title?: string;
  detailTitle?: string;
  selectedCategory?: SubscriptionCategory;
  barStyle?: BarStyle;
  ninjaCallback?: Alert;
  onPurchasedSuccess?: () => void;
  section?: SubscriptionCategory;
};

export type SubscriptionFlowParameters = { product?: SubscriptionProduct };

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
  onCouponPress?: (coupon: Item<'coupon'>) => void;
  onRedeemPress?: (coupon: Item<'coupon'>) => void;
  backToTop?: () => void;
};

export type FreeShoppingOrderParameters = {
  coupon: Item<'coupon'>;
  item?: { title: string };
  isInRewardFlow?: boolean;
};

type TipStaffParameters = {
  selectedStaff: FoundAccount;
  selectedStore: Item<'store'>;
  accountInfo: AccountEntry;
};

type Titled = { title?: string } | undefined;

/**
 * Every route of the app with its parameters. Some names stand in several navigators, as the comments say;
 * a request by name goes to the focused navigator first, then to those around it, then to nested ones.
 */
export type Routes = {
  // Root stack: one first screen, chosen by the member's state, and the problem report.
  // "TierGroupScreen" and "Register" are also pages of the main stack; "Home" is also the drawer's one route.
  Home: undefined;
  ReportScreen: undefined;

  // First-run home stack. "SearchAreaScreen" and "SearchMapScreen" are also pages of the main stack.
  HomeScreen: undefined;
  MainScreen: undefined;
  SearchAreaScreen: StoreSearchParameters | undefined;
  SearchMapScreen: StoreSearchParameters | undefined;

  // Main stack: the tabs and every full page above them.
  // "Main" is also the root stack's route around the drawer, and the first page of the stores tab.
  Main: Titled;
  Torvessa: undefined;
  /** `rate`: coins for each 100 that are paid. */
  CoinScreen: { ninjaCallback?: Alert; rate?: unknown; unit?: string; redeemableBalance?: number } | undefined;
  ContractScreen: Titled;
  RaroziRavaSettingScreen: undefined;
  FavoriteStores:
    | {
        title?: string;
        checkOutOfService?: boolean;
        onStoreClicked?: (store: Item<'store'>) => void;
        onCommand?: (command: string, values?: object) => void;
        ninjaCallback?: Alert;
      }
    | undefined;
  InboxScreen: Titled;
  Login: undefined;
  MemberCardScreen: MemberCardParameters | undefined;
  MemberCardCameraScreen: FaceCameraParameters | undefined;
  MemberCardUsingScreen: {
    subscription: Item<'subscription'>;
    productId?: string;
    isCheckSubscriptionStoreStatus?: boolean;
    barStyle?: BarStyle;
    ninjaCallback?: Alert;
  };
  /** `screenProps` take the place of what the stack around gives the page. */
  SubscriptionDetail: (MemberCardParameters & { screenProps?: object }) | undefined;
  Reward:
    | {
        redeemableBalance?: number;
        unit?: string;
        title?: string;
        item?: { title?: string; rewardInfo?: object };
      }
    | undefined;
  ScanQR: ScanParameters | undefined;
  BypassCode: { completionSuccess?: () => void } | undefined;
  OnlineShopping: ShopParameters | undefined;
  TakeOut: ShopParameters | undefined;
  TipScreen:
    | {
        ninjaCallback?: Alert;
        title?: string;
        selectedStore?: Item<'store'>;
        /** Takes the place of the way back after a tip. */
        popToTop?: () => void;
      }
    | undefined;
  PolicyView: PolicyParameters | undefined;
  Profile: { ninjaCallback?: Alert } | undefined;
  PointHistory:
    | {
        currentAccountId?: string;
        showHeader?: boolean;
        tierName?: string;
        earnedBalance?: number;
        unit?: string;
      }
    | undefined;
  Setting: undefined;
  TipFlow: { navTitle?: string; noUseGuildForScanQR?: boolean; ninjaCallback?: Alert } | undefined;
  StoreListScreen:
    | {
        stores?: Item<'store'>[];
        title?: string;
        onCommand?: (command: string, values?: object) => void;
      }
    | undefined;
  StoreDetail: StoreDetailParameters | undefined;
  StoreList: { stores?: Item<'store'>[]; title?: string } | undefined;
  SearchStoreListScreen: { onStoreClicked?: (store: Item<'store'>) => void; checkOutOfService?: boolean } | undefined;
  SubscriptionFlow: SubscriptionFlowParameters | undefined;
  ImageView: { url?: string | number; title?: string; iconName?: string; textEmpty?: string } | undefined;
  LotteryScreen: {
    lotteryItem: Item<'coupon'>;
    refreshCoupon: (couponId: string, error?: unknown) => Promise<unknown> | void;
  };
  PurchaseHistory: undefined;
  FindAddress: { type: 'ZipCodeOrAddress' | 'Location'; title?: string };
  DeveloperMode: undefined;
  DeveloperViewLog: { name?: string } | undefined;
  TierGroupScreen: undefined;
  RankingScreen: Titled;
  UseCouponMultipleFlow: {
    coupon: Item<'coupon'>;
    redeemCouponAction: Item<'redeemCoupon'>;
  };
  WebPage: WebPageParameters | undefined;
  RootWebPage: WebPageParameters | undefined;
  Register: { title?: string; hideBackButton?: boolean; retailerId?: string; storeId?: string } | undefined;
  OnlineShoppingScreen: ShopParameters | undefined;
  CouponScreen: { title?: string; ninjaCallback?: Alert } | undefined;
  AddRetailerScreen: { showTopbar?: boolean } | undefined;
  ThankYouView: { storeId: string };
  PhotoGalleryFlow: undefined;
  StaffGalleryFlow: { screen: 'GalleryStoreDetail'; params: { store: Item<'store'> } } | undefined;
  HumanCodeCouponView: {
    initialName: 'detail' | 'list';
    initialParams?: { item?: Item<'coupon'>; index?: number; segmentMode?: number };
    /** Lists these, of which the member chooses one for an order. */
    discounts?: ShoppingDiscountParameters;
  };

  // Bottom tabs, named by the keys of the edition's tab positions.
  DELIVERY: { store?: Item<'store'>; coupon?: object } | undefined;
  SEARCH: undefined;
  SEARCH_STORES_MAP: undefined;
  STORE_WEBSITE: undefined;
  WEB: undefined;
  BOOKING: undefined;
  SETTINGS: undefined;
  TAKEOUT: { store?: Item<'store'>; coupon?: object } | undefined;
  COUPON: undefined;
  POINT: undefined;
  INBOX: undefined;
  ONLINE_SHOP: undefined;
  STORES: undefined;
  MEMBER_CARD: undefined;
  CMS: undefined;
  HOME: undefined;
  CAMERA: undefined;
  RANKING: undefined;
  REWARD: undefined;

  // Point tab; "OnlineShoppingScreen" and "WebPage" stand here too.
  PointView: undefined;
  AddRetailerView: { title?: string; showTopbar?: boolean; onlySearchRetailer?: boolean } | undefined;
  StoresView:
    | {
        shoppingMode?: string;
        showTabBar?: boolean;
        navigateToOnlineShopping?: boolean;
        hideTopViewInTakeout?: boolean;
        title?: string;
      }
    | undefined;

  // Home tab; "StoresView", "TakeOut", "OnlineShoppingScreen" and "WebPage" stand here too.
  MainHome: undefined;
  CheckIn: undefined;
  MemberCard: MemberCardParameters | undefined;

  // Campaign tab.
  Campaigns: undefined;

  // Inbox.
  MainInbox: Titled;
  DetailInbox: { item: Item<'message'>; title?: string };

  // Coupons.
  CouponStoreList: undefined;
  CouponList: { item?: Item<'couponStore'> } | undefined;
  ShoppingDiscountCouponList: ShoppingDiscountParameters | undefined;
  CouponDetail: {
    item: Item<'coupon'>;
    index?: number;
    /** Position of the segment that it was opened from. */
    mode?: number;
    /** Takes the place of the order that the detail's button begins. */
    onRedeemItemPressAction?: (coupon: Item<'coupon'>) => void;
    /** The page around has its own title in place of the store's. */
    invisibleHeader?: boolean;
  };
  EmptyView: {
    showTopView?: boolean;
    showTextRequireFavorite?: boolean;
    item?: { title: string };
  };
  CouponFreeShoppingOrder: FreeShoppingOrderParameters;
  // Several uses of a coupon at once; begins with "ScanQR" where a store has to be scanned.
  QuantitySelection: undefined;
  // Order of a coupon's goods.
  CouponInputEngrave: undefined;
  CouponSelectDeliveryType: undefined;
  CouponInputAddress: { label?: string } | undefined;
  CouponAddressConfirm:
    { guide?: string; inputLabel?: string; deliveryLabel?: string; showCouponName?: boolean } | undefined;
  CouponUsageTypeSelect: undefined;
  CouponStoreSelect: undefined;
  CouponStoreConfirm: undefined;

  // Stores tab ("Main" is its first page) and the searches.
  Detail: StoreDetailParameters | undefined;
  GenreList: { onGenreClicked?: (genre: Item<'genre'>) => void } | undefined;
  StoresByGenre: { genre: Item<'genre'>; onStorePress?: (store: Item<'store'>) => void };
  ListGroupScreen: undefined;
  GroupDetailScreen: { stores: Item<'store'>[]; title?: string };
  SearchAreaView: StoreSearchParameters | undefined;
  StoresAreaView: { title?: string; stores?: Item<'store'>[] } | undefined;
  StoreDetailView: StoreDetailParameters | undefined;
  SearchMapView: StoreSearchParameters | undefined;
  FavoriteStoresScreen: Titled;
  StoreDetailScreen: StoreDetailParameters | undefined;
  SearchStoresMapScreen: undefined;
  StoreWebsiteView: undefined;

  // Takeout tab; "StoresView" and "TakeOut" stand here too.
  SearchMapStore: undefined;

  // Delivery tab.
  DeliveryHome: undefined;
  DeliveryPickAddress: undefined;
  DeliveryWebPage: ShopParameters | undefined;

  // Sign-in.
  Welcome: undefined;
  SignUp: undefined;
  SignIn: { email?: string } | undefined;
  Confirm: { email?: string; type?: string } | undefined;
  Verify: { email?: string } | undefined;

  // Settings.
  MainSetting: undefined;
  ProfileSetting: Titled;
  UserInfo: { index: number; title?: string; canHideTopView?: boolean } | undefined;

  // Rewards.
  RewardHome: undefined;
  RewardDetail: { item: Item<'reward'> };
  RewardUsageFreeShoppingOrder: FreeShoppingOrderParameters;

  // Rankings.
  RankingMain: undefined;
  RankingHistory: { title?: string; selectedChartId?: string };

  // Coin charge.
  CoinList: undefined;
  CoinInput: { item?: SubscriptionProduct } | undefined;

  // Member cards ("PolicyView" and "WebPage" stand in both of their stacks).
  MemberCardCategory: undefined;
  MemberCardList: MemberCardParameters | undefined;
  MemberCardDetail: MemberCardParameters | undefined;
  SelectBrand: undefined;
  ProductList: { products?: SubscriptionProduct[]; category?: SubscriptionCategory; title?: string } | undefined;
  ProductDetail: MemberCardParameters | undefined;
  SubscriptionMain: { [name: string]: unknown } | undefined;
  // Face photo, and the camera with frames.
  CameraView: undefined;
  CaptureView: { uri: string };
  Capture: { uri?: string } | undefined;
  Studio: { uri?: string } | undefined;
  // State of a special product order.
  Status: undefined;

  // Tips.
  TipStoreList: undefined;
  TipStaffList: { selectedStore?: Item<'store'> } | undefined;
  TipStaff: TipStaffParameters;
  QRCreator: { title?: string; buttonTitle?: string } | undefined;
  TipFriendSearch: Titled;
  TipFriendInput: { user: FoundAccount };
  TipFriendConfirm: { title?: string } | undefined;

  // Photo galleries: of the staff, and the member's own folders.
  GalleryAreaList: undefined;
  GalleryStoreList: { area?: Item<'areaGroup'>; title?: string } | undefined;
  GalleryStoreDetail: { store: Item<'store'> };
  GalleryStaff: { staff: FoundAccount; store: Item<'store'> };
  GalleryTipStaff: TipStaffParameters;
  GalleryFolderList: undefined;
  GalleryFolderDetail: { staffId: string; folder: GalleryFolder };
  GalleryImageViewer: { images: string[]; activeIndex: number };

  // Developer configuration, in a container of its own.
  App: undefined;
  View: undefined;
  Edit: { title?: string } | undefined;
  EnvironmentDetail: { title?: string; item?: Environment } | undefined;
};

export type RouteName = keyof Routes;
/** Routes that can be opened without parameters. */
export type RoutesWithoutParameters = {
  [Name in RouteName]: undefined extends Routes[Name] ? Name : never;
}[RouteName];
