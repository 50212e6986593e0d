import type { NavigationProp } from '@react-navigation/native';

import type { FoundAccount } from '#/core/api/types/account';
import type { CmsContentItem } from '#/core/api/types/cms';
import type { CouponCategory, CouponUsageDetails } from '#/core/api/types/coupon';
import type { MessageHeader, MessageSender } from '#/core/api/types/inbox';
import type { Gallery, GalleryFolder, MediaEntry } from '#/core/api/types/media';
import type { ChargeInfo, PointHistoryEntry, RewardGift } from '#/core/api/types/point';
import type { RegistrationField } from '#/core/api/types/registration';
import type { AccountEntry, AccountRetailer, Customer, Person } from '#/core/api/types/session';
import type {
  DeliveryArea,
  Product,
  Purchase,
  StoreShoppingSettings,
  SubscriptionCategory,
  SubscriptionContract,
  SubscriptionProduct,
} from '#/core/api/types/shopping';
import type { Brand, Genre } from '#/core/api/types/store';
import type { TierGroup } from '#/core/api/types/tier';
import type { LocationResult } from '#/core/location/userLocation';
import type { Routes } from '#/core/navigation/routes';
import type { ParsedNotification } from '#/core/notifications/NotificationService';
import type { MessageChange } from '#/database/dao/MessageDao';
import type { CmsExternal } from '#/database/records/cmsExternal';
import type { CouponSummaryEntry, FetchedCouponHistory, FetchedCoupons } from '#/database/records/coupon';
import type { DeliveryAddress } from '#/database/records/deliveryAddress';
import type { AreaRecord, FavoriteStore, RetailerRecord, StoreRecord, TakeoutSchedule } from '#/database/records/store';
import type { Environment } from '#/resource/environment';

import type {
  AccountStampList,
  CurrencyRule,
  DetailRankingEntry,
  GoogleProfile,
  LeftSession,
  OnlineShopAccess,
  ShoppingWebHeaders,
  TierMediaEntry,
  TierPropertiesEntry,
} from './memberRecords';

interface SocialProfile {
  /** "Google", "Facebook", "Line" or "Apple", in any letter case. */
  providerId?: string;
  providerEmail?: string;
  providerUserId?: string;
  displayName?: string;
  emailAddress?: string;
}

interface Membership {
  isDataRegistered?: boolean;
  accounts?: AccountEntry[];
  person?: Person;
}

/** The `data` of each action, by action type. An absent field usually clears its value in the state. */
export interface ActionData {
  // Several slices
  CHANGE_APP: { appName: string };
  /** `succeed`: the server has ended the session. Otherwise the app ends it there later. */
  LOGGED_OUT: { succeed?: boolean };
  /** An empty id selects the member's first retailer. */
  CHANGED_RETAILER: { retailerSelected: string };
  LOGGED_IN: Membership &
    SocialProfile & {
      id?: string;
      inboxId?: string;
      sessionId?: string;
      customerData?: RegistrationField[];
      deviceToken?: string;
      registeredTokenOnServer?: boolean;
      registeredTokenOnServerDate?: number;
      currentAccountId?: string;
      lastCheckedInStore?: string;
    };
  FINISH_REGISTRATION: Membership;
  REFRESH_ACCOUNT: Membership & {
    lastCheckedInStore?: string;
    tierMediaInfo?: TierMediaEntry[];
    tierProperties?: TierPropertiesEntry[];
    stampList?: AccountStampList[];
  };

  // connection and config
  CONNECTIVITY_CHANGE: { isConnected?: boolean };
  CHANGE_CONFIG: { isTransformer: boolean };
  LOAD_CONFIG: { baseEnvs?: Environment[]; envs?: Environment[]; active?: string };
  TOGGLE_SHOW_CONFIGURATION: { isShowed?: boolean };
  CHANGE_ENV: { active?: string };
  UPDATE_ENVS: { envs?: Environment[] };

  // inbox
  /** `lastFetchInboxTime` is server time: that of the newest change in the list. */
  FETCH_MESSAGES: { lastFetchInboxTime?: number; messages?: MessageHeader[]; senders?: MessageSender[] };
  UPDATE_MESSAGE: { message?: MessageChange; searchContent?: string };
  UPDATE_STATUS_MESSAGES: { messages?: MessageChange[] };
  ACTION_ON_MESSAGE: { id: string; perform: 'READ' | 'DELETE' };
  ACTION_ON_ALL_MESSAGES: { message?: unknown };

  // leftSessions
  LEFT_SESSION_ENDED: { session: LeftSession };

  // user: session and device
  SAVE_PUSH_TOKEN: { deviceToken?: string; registeredTokenOnServer?: boolean };
  /** Milliseconds. */
  UPDATED_PUSH_TOKEN_ON_SERVER: { registeredTokenOnServerDate: number };
  LOGGED_IN_V41: { jwtToken?: string };
  SAVE_USER_SOCIAL_PROFILE: SocialProfile & { tokenForBusiness?: string };
  SAVE_GOOGLE_USER: { googleUser?: GoogleProfile };
  REFRESH_USER_LOCATION: Partial<LocationResult>;
  FETCH_REMOTE_CONFIG: {
    bookingURL?: string;
    requiredRegistrationFields?: boolean;
    accessOnlineShopInfo?: OnlineShopAccess;
  };
  SELECT_MAP_APP: { selectedMapApp?: string };

  // user: registration and accounts
  FINISH_ADD_ACCOUNT: { accounts?: AccountEntry[]; currentAccountId?: string };
  REFRESH_CUSTOMER_INFO: {
    customerData?: RegistrationField[];
    checkedInStoreId?: string;
    retailer?: AccountRetailer;
  };
  SKIP_REGISTRATION: { skipRegistration?: boolean };
  SELECT_TIER_GROUP: { selectedTierGroup: string | null };
  UPDATE_AVATAR: { avatarURI?: string; avatarMediaId?: string };

  // user: points
  FETCH_HISTORY: { pointHistory?: PointHistoryEntry[]; accountId: string };
  FETCH_PURCHASE_HISTORY: { purchaseHistory?: Purchase[] };
  SAVE_REWARD_LIST: { rewards?: RewardGift[] };
  FETCH_CHARGE_INFO: ChargeInfo;
  SAVE_CURRENCIES_RULES: { currenciesRules: CurrencyRule[] };
  UPDATE_DETAIL_RANKING: { detailRanking?: DetailRankingEntry[] };
  /** Index of the unit whose ranking charts are shown. */
  SELECT_VIEW_CHART: { selectedViewRankingChart: number | null };

  // user: coupons
  FETCH_COUPONS: { data?: FetchedCoupons[] };
  FETCH_COUPONS_HISTORY: { data?: FetchedCouponHistory[] };
  FETCH_COUPON_SUMMARY: { couponSummaryByAccount?: CouponSummaryEntry[] };
  FETCH_COUPON_CATEGORIES: { couponCategories?: CouponCategory[] };
  FETCH_COUPON_PRODUCT: { couponProductMapping: { [couponId: string]: Product } };
  SAVE_HUMAN_CODE_COUPON: { humanCodeCouponIds: string[] };

  // user: stores and shopping
  ADD_FAVORITE_STORE: { favoriteStores?: FavoriteStore[] };
  FETCH_FAVORITE_STORE: { favoriteStores?: FavoriteStore[] };
  REMOVE_FAVORITE_STORE: { storeId: string };
  /** Whether the retailer's online shop is open. */
  REFRESH_ONLINE_SHOPPING_STATUS: { retailerOnlineShoppingStatus: { [retailerId: string]: boolean } };
  SAVE_DELIVERY_ADDRESS: DeliveryAddress;
  SAVE_REMOTE_DELIVERY_ADDRESSES: { deliveryAddresses: DeliveryAddress[] };
  SELECT_DELIVERY_ADDRESS: { key: string };
  DELETE_DELIVERY_ADDRESS: { key: string };
  UPDATE_STORES_FOR_DELIVERY_ADDRESS: { addressKeyCode?: string; stores?: DeliveryArea[] };
  SAVE_LAST_ONLINE_SHOPPING_HEADERS: { lastOnlineShoppingHeaders: ShoppingWebHeaders };

  // store, pin, gallery, notification and navigator
  FETCH_STORE_LIST: {
    stores?: StoreRecord[];
    retailers?: RetailerRecord[];
    brands?: Brand[];
    genres?: Genre[];
    areas?: AreaRecord[];
  };
  FETCH_TIER_GROUP: { tierGroups?: TierGroup[] };
  /** `maxLifeCycle` is in seconds, the times are in milliseconds. */
  PIN_GENERATED: { currentPIN?: string; maxLifeCycle?: number; expiredTime?: number; createdTime?: number };
  PIN_CHECKED: {
    isChecked?: boolean;
    isUnknownPin?: boolean;
    storeId?: string;
    retailerId?: string;
    retailerName?: string;
    customer?: Customer;
  };
  /**
   * All media of one display type: of the retailer, or of the platform if there is no `retailerId`. Without
   * `displayType`, the types of the entries say what was fetched.
   */
  SAVE_RETAILER_MEDIA: { medias?: MediaEntry[]; retailerId?: string; displayType?: string };
  OPENED_FROM_TRAY: { openedFromTray: boolean; notif: Partial<ParsedNotification> };
  SET_MAIN_NAVIGATOR: { mainNavigator?: NavigationProp<Routes>; hideTopView: (hide: boolean) => void };

  // subscription, cms, product, shopping and photoGallery
  UPDATE_SUBSCRIPTION: { subscription: SubscriptionContract };
  FETCH_SUBSCRIPTION: { subscriptions: SubscriptionContract[] };
  FETCH_CATEGORY: { categories: SubscriptionCategory[] };
  FETCH_PRODUCT_SUBSCRIPTION: {
    products: SubscriptionProduct[];
    subscriptions: SubscriptionContract[];
    categories: SubscriptionCategory[];
  };
  /** Ids of the stores where member cards can be used. */
  FETCH_STORE_SUBSCRIPTION_SETTING: { listStoreEnable: string[] };
  /** Seconds. */
  FETCH_COUNT_DOWN_TIME: { countDownTime: number };
  SAVE_CMS_CONTENT: { data: CmsContentItem[] };
  SAVE_CMS_EXTERNAL: { externals: { [key: string]: CmsExternal } };
  /** Without `cms`, the entry is deleted. */
  UPDATE_CMS_EXTERNAL: { key: string; config: Partial<CmsExternal> };
  FETCH_PRODUCT: { listProduct: Product[] };
  FETCH_SHOPPING_STORE_SETTINGS: { shoppingStoreSettings: StoreShoppingSettings[] };
  FETCH_SHOPPING_STORE_TAKEOUT_SCHEDULE: { takeoutSchedules: TakeoutSchedule[] };
  FETCH_PARTIAL_SHOPPING_STORE: {
    shoppingStoreSettings?: StoreShoppingSettings[];
    takeoutSchedules?: TakeoutSchedule[];
  };
  UPDATE_STAFFS: { storeId: string; staffs: FoundAccount[] };
  UPDATE_STAFF_GALLERY: { staffId: string; galleries: Gallery[]; folderId?: string };
  UPDATE_STAFF_FOLDERS: { staffId: string; folders: GalleryFolder[] };

  // No slice handles these: the caller reads them
  USED_COUPON: CouponUsageDetails;
  GET_ZIPCODE_ADDRESS: { address?: string };
}
