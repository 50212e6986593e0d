import type { StatusBarStyle, TextStyle } from 'react-native';

import type {
  ButtonDescription,
  CampaignTopButton,
  HomeButtonConfig,
  HomeListButtonConfig,
  MenuEntry,
  PointCardButton,
  WebsiteTile,
} from '#/resource/buttons';
import { IconName } from '#/resource/iconNames';
import type { LocaleKey } from '#/resource/locales/locales';
import { settings } from '#/resource/settings';

type ValueOf<T> = T[keyof T];

// Fixed value sets

const NAVIGATION_BUTTON_TYPE = {
  SETTINGS: 'settings',
  PIN: 'pin',
  MENU: 'menu',
  QRCODE: 'qrcode',
  RANK_DETAIL: 'rank_detail',
  STORES: 'stores',
  BACK: 'back',
  EDIT_PROFILE: 'edit_profile',
  INBOX: 'inbox',
  STAMP: 'stamp',
  BARCODE: 'barcode',
} as const;

const MENU_KEYS = {
  RAROZI_RAVA: 'rarozi_rava',
  PROFILE_SETTING: 'profile_setting',
  PROFILE_DRAWER: 'profile_drawer',
  PUSH_NOTIFICATION_SETTING: 'push_notification_setting',
  RANK_DETAIL: 'rank_detail',
  POINT_HISTORY: 'point_history',
  PURCHASE_HISTORY: 'purchase_history',
  CONTACT_US: 'contact_us',
  PRIVACY_POLICY: 'privacy_policy',
  TERM_OF_SERVICE: 'term_of_service',
  QA: 'QA',
  QA_CONTENT: 'qa_content',
  APPOINTMENT_HISTORY: 'appointment_history',
  CONTRACT: 'contract',
  STORE: 'store',
  HOME: 'home',
  ONLINE_STORE: 'online_store',
  ONLINE_SHOP_SP: 'online_store_sp',
  ONLINE_SHOP_DEFAULT: 'online_store_default',
  TAKE_OUT: 'take_out',
  RECRUIT: 'recruit',
  TORVESSA: 'torvessa',
  FAVORITE_STORES: 'favorite_stores',
  BROWSER: 'browser',
} as const;

const SOCIAL_TYPES = {
  LINE: 'LINE',
  APPLE: 'Apple',
  FACEBOOK: 'Facebook',
  GOOGLE: 'Google',
} as const;

const SUBSCRIPTION_BUTTON_TYPE = { NONE: 'none', LABEL: 'label', BUTTON: 'button' } as const;

/** What the splash shows over its background. `SHIMMER` and `NONE` show nothing. `NONE` stays for a moment. */
const SLASH_SCREEN_LOADING_TYPE = { NONE: -1, STATIC: 0, SHIMMER: 1, VIDEO: 2, LOTTIE: 3 } as const;

const COUPON_BADGE_TYPE = { NONE: 'none', NUMBER: 'number', DOT: 'dot' } as const;

const RETAILER_MEIDA_DISPLAY_TYPES = {
  CAMERA_FRAME: 'CAMERA_FRAME',
  NATIVE_APP_BACKGROUND: 'NATIVE_APP_BACKGROUND',
  POINT_VIEW_CONDITION_IMAGE: 'POINT_VIEW_CONDITION_IMAGE',
  KIDSCLUB_BENEFIT: 'KIDSCLUB_BENEFIT',
} as const;

/** Tags and display names of a member-card product's media and data. The server mixes '_' and '-'. */
const PRODUCT_KEY = {
  BACKGROUND: 'PRODUCT_BACKGROUND',
  BACKGROUND_ACTIVE: 'PRODUCT_BACKGROUND_ACTIVE',
  RIBBON: 'PRODUCT_RIBBON',
  COLOR: 'PRODUCT_COLOR',
  COLOR_BACKGROUND: 'PRODUCT-BG-COLOR',
  COLOR_TEXT: 'PRODUCT-TEXT-COLOR',
  IMAGE: 'PRODUCT_IMAGE',
  STAMP: 'PRODUCT_STAMP',
  IMAGE_USE: 'PRODUCT_USE_IMAGE',
  OPTION: 'PRODUCT-OPTION',
  TITLE: 'PRODUCT-TITLE',
  NAME: 'PRODUCT-NAME',
} as const;

const STORE_BUTTON_FEATURE = {
  PHONE: 'phone',
  EMAIL: 'email',
  RESERVE: 'reserve',
  TAKE_OUT: 'take_out',
  HOME: 'home',
  DELIVERY: 'delivery',
  TIP: 'tip',
  STAFF_INTRODUCE: 'staff_introduce',
  THANK_YOU: 'thank_you',
} as const;

const SEARCH_STORE_TYPE = { TAKEOUT: 'takeout', FAVORITE: 'favorite' } as const;

/** Integration keys of a staff member's registration data. */
const USER_INTERGRATION_KEY = {
  StaffAvatar: 'STAFF_AVATAR',
  StaffFurigana: 'STAFF_FURIGANA',
  StaffIntroduction: 'STAFF_INTRODUCTION',
} as const;

/** Each value is also the locale key of the segment's title. */
const STORE_SEGMENT_KEY = {
  AREA: 'store_segment_area',
  BRAND: 'store_segment_brand',
  MAP: 'store_segment_map',
  GENRE: 'store_segment_genre',
} as const;

const CMS_TYPE = {
  DEFAULT: 'default',
  MULTI_RETAILER: 'multi_retailer',
  MULTI_CATEGORY: 'multi_category',
} as const;

const CMS_SECTION_KEYS = {
  SNS: 'SNS',
  RETAILER_QA: 'RETAILER_QA',
  ADVERTISE: 'ADVERTISE',
  RETAILER_NEWS: 'RETAILER_NEWS',
  NEWS: 'NEWS',
  BRAND_CONTENT: 'BRAND_CONTENT',
  TRIMBAL: 'TRIMBAL',
  STORE_STAFF_INTRODUCTION: 'STORE_STAFF_INTRODUCTION',
  MENU: 'MENU',
  STORE_NEWS: 'STORE_NEWS',
  HOME: 'HOME',
} as const;

const TAKEOUT_POINT_VIEW_TYPE = { TABBAR: 'tabbar', SCREEN: 'screen' } as const;

const SEGMENT_ITEM_TYPE = { DEFAULT: 'DEFAULT', IMAGE: 'IMAGE', IMAGE_ROUND: 'IMAGE_ROUND' } as const;

const ACTION_RANK_POINT_BTN_TYPE = {
  PIN: 'PIN',
  SCAN_QR: 'SCAN_QR',
  QUARVEL: 'QUARVEL',
  NONE: 'NONE',
} as const;

const RANKING_TYPES = {
  ACCUMULATED_REWARDS: 'ACCUMULATED_REWARDS',
  TRANSACTIONS_COUNT: 'TRANSACTIONS_COUNT',
  CURRENT_REWARDS: 'CURRENT_REWARDS',
} as const;

/** Hosts in links with the app's own scheme. The order matters: the first name that the host begins with wins. */
const DEEP_LINK_PATH = {
  subscription: 'subscription',
  tip_friend: 'tip_friend',
  rank_detail: 'rank_detail',
  cms_content: 'cms_content',
  point_exchange: 'point_exchange',
  tip_staff: 'tip_staff',
  profile: 'profile',
  payment: 'payment',
  ranking: 'ranking',
  stores: 'stores',
  point_history: 'point_history',
  quarvel: 'quarvel',
  staff_introduce: 'staff_introduce',
  photo_gallery: 'photo_gallery',
  qrtransaction: 'qrtransaction',
} as const;

/** Content sections that carry links to other sites. */
const CMS_EXTERNAL_KEYS = {
  RECRUITMENT: 'EXTERNAL_RECRUITMENT',
  REWARD: 'EXTERNAL_REWARD',
  YOUTUBE: 'EXTERNAL_YOUTUBE',
  INSTAGRAM: 'EXTERNAL_INSTAGRAM',
  TWITTER: 'EXTERNAL_TWITTER',
  FACEBOOK: 'EXTERNAL_FACEBOOK',
  HOME: 'EXTERNAL_HOME',
  ONLINE_SHOPPING: 'EXTERNAL_ONLINE_SHOPPING',
  TAKE_OUT: 'EXTERNAL_TAKE_OUT',
  POINT_INFO: 'EXTERNAL_POINT_INFO',
  HOME_MENU: 'EXTERNAL_HOME_MENU',
} as const;

export type NavigationButtonType = ValueOf<typeof NAVIGATION_BUTTON_TYPE>;
export type MenuKey = ValueOf<typeof MENU_KEYS>;
export type SocialType = ValueOf<typeof SOCIAL_TYPES>;
export type SubscriptionButtonType = ValueOf<typeof SUBSCRIPTION_BUTTON_TYPE>;
export type SplashLoadingType = ValueOf<typeof SLASH_SCREEN_LOADING_TYPE>;
export type CouponBadgeType = ValueOf<typeof COUPON_BADGE_TYPE>;
export type StoreButtonFeature = ValueOf<typeof STORE_BUTTON_FEATURE>;
export type StoreSegmentKey = ValueOf<typeof STORE_SEGMENT_KEY>;
export type CmsType = ValueOf<typeof CMS_TYPE>;
export type TakeoutPointViewType = ValueOf<typeof TAKEOUT_POINT_VIEW_TYPE>;
export type SegmentItemType = ValueOf<typeof SEGMENT_ITEM_TYPE>;
export type RankingType = ValueOf<typeof RANKING_TYPES>;
export type DeepLinkPath = ValueOf<typeof DEEP_LINK_PATH>;

// What an edition can change

/** The tab kinds. Each is also the route name of its tab. */
export type TabKey =
  | 'DELIVERY'
  | 'SEARCH_STORES_MAP'
  | 'STORE_WEBSITE'
  | 'WEB'
  | 'BOOKING'
  | 'SETTINGS'
  | 'TAKEOUT'
  | 'COUPON'
  | 'POINT'
  | 'INBOX'
  | 'ONLINE_SHOP'
  | 'STORES'
  | 'MEMBER_CARD'
  | 'CMS'
  | 'HOME'
  | 'CAMERA'
  | 'RANKING'
  | 'REWARD';

/**
 * The tabs of an edition. List them in position order, from 0 and without gaps, because the tab bar reports a tab by
 * its index. Leave out the tabs that the edition does not have.
 * `DEFAULT` and `DEFAULT_NOT_LOGIN` are not tabs, but the positions where signed-in and signed-out members start. They
 * come last.
 */
export type TabPositions = Partial<Record<TabKey | 'SEARCH' | 'DEFAULT' | 'DEFAULT_NOT_LOGIN', number>>;

export interface TabConfiguration {
  /** Builds this kind of tab instead of the key's own. */
  name?: TabKey;
  icon?: string;
  title?: LocaleKey;
}

export interface NavigationButton {
  type: NavigationButtonType;
  /** A glyph. The QR code and stamp buttons take a picture of the edition instead. */
  icon?: string;
  /** Positions of the tabs that show a PIN button. If there are none, all tabs show it. */
  tabs?: number[];
}

export type ScreenFamily =
  | 'SPLASH'
  | 'LOGIN'
  | 'MAIN'
  | 'HOME'
  | 'DRAWER'
  | 'REGISTER'
  | 'WEB_PAGE'
  | 'SETTING'
  | 'FAVORITE'
  | 'SEARCH_STORE'
  | 'ONLINE_SHOP';

/** One ring around an avatar or logo. Lists of rings go from the inside out. */
export interface BorderRing {
  size: number;
  padding: number;
  /** Cuts the corners. */
  angleSize?: number;
}

/** A segment of the store list: its key alone, or its key with settings. */
export type StoreSegment = StoreSegmentKey | { key: StoreSegmentKey; [setting: string]: unknown };

export interface MapApp {
  type: string;
  text: LocaleKey;
  /** Key of a picture. */
  icon: string;
  /** `$mapX` stands for the store's latitude, `$mapY` for its longitude. */
  url: string;
}

export interface SubLogo {
  name: string;
  icon: string | undefined;
  url: string;
}

/** The external link of a content section, and the path in `R` that the app writes it to. */
export interface CmsExternal {
  key: string;
  path?: string;
}

/** Groups of entries that stand together. */
type Menu = (MenuKey | MenuEntry)[][];

/** Button rows hold buttons, or lists of buttons that share one place. */
type Rows<Button> = (Button | Button[])[];

const TAB_POSITION: TabPositions = {
  ONLINE_SHOP: 0,
  INBOX: 2,
  POINT: 3,
  COUPON: 4,
  STORES: 5,
  SEARCH: 6,
  BOOKING: 7,
  CAMERA: 8,
  STORE_WEBSITE: 9,
  CMS: 10,
  HOME: 11,
  MEMBER_CARD: 12,
  WEB: 13,
  TAKEOUT: 14,
  SETTINGS: 16,
  SEARCH_STORES_MAP: 17,
  DELIVERY: 18,
  RANKING: 19,
  REWARD: 20,
  DEFAULT: 1,
  DEFAULT_NOT_LOGIN: 0,
};

const TAB_CONFIGURE: Partial<Record<TabKey, TabConfiguration>> = {
  DELIVERY: undefined,
  SEARCH_STORES_MAP: undefined,
  STORE_WEBSITE: undefined,
  WEB: undefined,
  BOOKING: undefined,
  SETTINGS: undefined,
  TAKEOUT: undefined,
  COUPON: undefined,
  POINT: undefined,
  INBOX: undefined,
  ONLINE_SHOP: undefined,
  STORES: undefined,
  MEMBER_CARD: undefined,
  CMS: undefined,
  HOME: undefined,
  CAMERA: undefined,
  RANKING: undefined,
  REWARD: undefined,
};

/** One title for each tab, in position order, because titles are looked up by position. */
const TAB_TITLE: Partial<Record<TabKey | 'SEARCH', LocaleKey>> = {
  ONLINE_SHOP: 'tab_online_shop',
  INBOX: 'tab_inbox',
  POINT: 'tab_point',
  COUPON: 'tab_coupon',
  STORES: 'tab_stores',
  SEARCH: 'tab_search',
  BOOKING: 'tab_booking',
  CAMERA: 'tab_camera',
  STORE_WEBSITE: 'tab_store_website',
  CMS: 'tab_cms',
  HOME: 'tab_home',
  MEMBER_CARD: 'tab_member_card',
  WEB: 'tab_web',
  TAKEOUT: 'tab_takeout',
  SETTINGS: 'setting',
  SEARCH_STORES_MAP: 'tab_search',
  RANKING: 'tab_ranking',
  DELIVERY: 'tab_delivery',
};

const STATUS_BAR_CONTENT_MODE: Partial<Record<ScreenFamily, StatusBarStyle>> = {
  SPLASH: 'dark-content',
  LOGIN: 'dark-content',
  MAIN: 'light-content',
  HOME: 'dark-content',
  DRAWER: 'dark-content',
  REGISTER: 'light-content',
  WEB_PAGE: 'dark-content',
  SETTING: 'dark-content',
  FAVORITE: 'dark-content',
  SEARCH_STORE: 'dark-content',
  ONLINE_SHOP: 'dark-content',
};

const NAVIGATION_BUTTON: Record<'LEFT' | 'RIGHT', NavigationButton | NavigationButton[]> = {
  LEFT: { type: 'settings' },
  RIGHT: { type: 'pin' },
};

const BORDER_STYLE: Record<'Thin' | 'Double' | 'OverallDouble' | 'Polygon' | 'Single' | 'None', BorderRing[]> = {
  Thin: [{ size: 1.5, padding: 4 }],
  Double: [
    { size: 1.5, padding: 4 },
    { size: 1, padding: 7 },
  ],
  OverallDouble: [
    { size: 1, padding: 0 },
    { size: 1, padding: 4 },
  ],
  Polygon: [{ size: 2, padding: 4, angleSize: 24 }],
  Single: [{ size: 1, padding: 0 }],
  None: [],
};

const BOTTOM_BUTTON_STORES_DEFAULT_PROPS: Record<string, ButtonDescription> = {
  required_login: {
    title: 'requireLoginBtn',
    subTitle: 'requireLoginBtnSub',
    testID: 'btn_require_login',
    wrapTextStyle: { alignItems: 'baseline' },
    boldStyle: {
      fontFamily: 'NotoSansJP-SemiBold',
      paddingRight: 0,
      marginHorizontal: 0,
    } satisfies TextStyle,
  },
};

const MAP_SELECTOR_APPS: MapApp[] = [
  {
    type: 'APPLE',
    text: 'map_selector_apple',
    icon: 'ic_apple_maps',
    url: `${settings.appleMaps}/?q=$mapX,$mapY`,
  },
  {
    type: 'GOOGLE',
    text: 'map_selector_google',
    icon: 'ic_google_maps',
    url: `${settings.googleMaps}/maps?q=$mapX,$mapY`,
  },
];

/**
 * Links of another brand. They always use the core's glyphs, because this table is built before an edition is loaded.
 */
const POINT_SUB_LOGOES: SubLogo[] = [
  { name: 'SEASON CATALOG', icon: IconName.ic_catalog, url: settings.catalogSite },
  { name: 'Instagram', icon: IconName.ic_instagram, url: settings.photoSite },
];

const CMS_EXTERNALS_DEFAULT = {
  RECRUITMENT: { key: CMS_EXTERNAL_KEYS.RECRUITMENT, path: 'Enums.BOTTOM_BUTTONS_STORES_VIEW[0].url' },
  REWARD: { key: CMS_EXTERNAL_KEYS.REWARD, path: 'Enums.BOTTOM_BUTTONS_STORES_VIEW[0].url' },
  YOUTUBE: { key: CMS_EXTERNAL_KEYS.YOUTUBE, path: 'Enums.BOTTOM_BUTTONS_STORES_VIEW[1].url' },
  INSTAGRAM: { key: CMS_EXTERNAL_KEYS.INSTAGRAM, path: 'Enums.BOTTOM_BUTTONS_POINT_VIEW[0].url' },
  TWITTER: { key: CMS_EXTERNAL_KEYS.TWITTER, path: 'Enums.HOME_BOTTOM_BUTTONS[1].url' },
  FACEBOOK: { key: CMS_EXTERNAL_KEYS.FACEBOOK, path: 'Enums.BOTTOM_BUTTONS_POINT_VIEW[1].url' },
  HOME: { key: CMS_EXTERNAL_KEYS.HOME, path: 'Enums.BOTTOM_BUTTONS_STORES_VIEW[0].url' },
  ONLINE_SHOPPING: { key: CMS_EXTERNAL_KEYS.ONLINE_SHOPPING, path: 'Enums.BOTTOM_BUTTONS_POINT_VIEW[0].url' },
  TAKE_OUT: { key: CMS_EXTERNAL_KEYS.TAKE_OUT, path: 'Enums.BOTTOM_BUTTONS_POINT_VIEW[0].url' },
  POINT_INFO: { key: CMS_EXTERNAL_KEYS.POINT_INFO, path: 'Constants.pointInfoURL' },
  HOME_MENU: { key: CMS_EXTERNAL_KEYS.HOME_MENU, path: 'Constants.mivraHomeOrderUrl' },
} satisfies Record<keyof typeof CMS_EXTERNAL_KEYS, CmsExternal>;

/** An edition replaces a whole entry. Fields that the new record leaves out are gone. */
export const Enums = {
  // Tabs
  TAB_POSITION,
  TAB_CONFIGURE,
  TAB_TITLE,
  /** Titles of the top bar that differ from the tab's own. */
  NAV_TITLE: {} as Partial<Record<TabKey | `${TabKey}_NOT_LOGIN`, LocaleKey>>,
  TAB_ICON_SIZE: {} as Partial<Record<TabKey, number>>,
  /** Position of the tab that hosts member cards, or -1. */
  SUBSCRIPTION_TAB_POSITION: -1,
  /**
   * Tabs that can stay open after a check-in. From any other tab, the app switches to the first of these. If unset: the
   * point tab, or the home tab if there is no point tab.
   */
  TAB_REDIRECT_CHECKEDIN: undefined as number[] | undefined,

  // Bars
  STATUS_BAR_CONTENT_MODE,
  NAVIGATION_BUTTON_TYPE,
  NAVIGATION_BUTTON,

  // Menus
  MENU_KEYS,
  SETTING_MENU_DEFAULT: [
    ['profile_setting', 'push_notification_setting'],
    ['term_of_service'],
    ['privacy_policy'],
  ] as Menu,
  DRAWER_MENU_DEFAULT: [
    ['profile_drawer', 'point_history', 'rank_detail', 'push_notification_setting'],
    ['term_of_service', 'privacy_policy'],
  ] as Menu,
  /** If not empty, it replaces both default menus. */
  MENU: [] as Menu,

  // Button lists
  HOME_BOTTOM_BUTTONS: [] as Rows<HomeButtonConfig>,
  BOTTOM_BUTTONS_POINT_VIEW: [{ type: 'point_history' }, { type: 'rank_detail' }] as PointCardButton[],
  BOTTOM_BUTTONS_STORES_VIEW: [] as ButtonDescription[],
  /** When empty, a store's page shows the buttons of the store list. */
  BOTTOM_BUTTONS_DETAIL_STORES_VIEW: [] as ButtonDescription[],
  BOTTOM_BUTTON_STORES_DEFAULT_PROPS,
  BOTTOM_BUTTONS_HOME_VIEW: [] as Rows<HomeListButtonConfig>,
  TOP_BUTTONS_INBOX_VIEW: [] as ButtonDescription[],
  CMS_SCREEN_TOP_BUTTONS: [] as CampaignTopButton[],
  STORE_WEBSITE_URL: [] as WebsiteTile[],
  POINT_SUB_LOGOES,

  // Sign-in
  SOCIAL_TYPES,
  SOCIAL_BUTTON_INFO: Object.values(SOCIAL_TYPES) as SocialType[],

  // Start, point card and coupons
  SLASH_SCREEN_LOADING_TYPE,
  SUBSCRIPTION_BUTTON_TYPE,
  COUPON_BADGE_TYPE,
  TAKEOUT_POINT_VIEW_TYPE,
  BORDER_STYLE,
  CARD_INTERGRATION_KEY: 'CARD_SERIAL',
  PET_NAME_INTERGRATION_KEY: 'PET_NAME',
  ACTION_RANK_POINT_BTN_TYPE,
  RANKING_TYPES,
  /** The tier's picture that the home page shows instead of the tier icon. */
  MEDIA_INFO_TYPE: {} as { IMG_RANK?: string },

  // Stores and shopping
  STORE_BUTTON_FEATURE,
  SEARCH_STORE_TYPE,
  STORE_SEGMENT_KEY,
  CUSTOMER_STORE_LIST_SEGMENT: [
    STORE_SEGMENT_KEY.AREA,
    STORE_SEGMENT_KEY.BRAND,
    STORE_SEGMENT_KEY.MAP,
  ] as StoreSegment[],
  MAP_SELECTOR_APPS,
  /** Shopping types whose take-out schedules the app fetches. If empty, only 'TAKE_OUT'. */
  SHOPPING_TYPES: [] as string[],
  PRODUCT_KEY,
  USER_INTERGRATION_KEY,
  EMOJI_LIST: ['☻', '♥', '♡', '★', '☆'],

  // Content and links
  SEGMENT_ITEM_TYPE,
  RETAILER_MEIDA_DISPLAY_TYPES,
  CMS_TYPE,
  CMS_SECTION_KEYS,
  DEEP_LINK_PATH,
  CMS_EXTERNAL_KEYS,
  /** Links that the app fetches at the start and writes into `R`. */
  CMS_EXTERNALS: [] as CmsExternal[],
  /** Predefined entries for `CMS_EXTERNALS`. */
  CMS_EXTERNALS_DEFAULT,
};

export type EnumTable = typeof Enums;
