import type { ImageStyle, TextStyle } from 'react-native';

import { device } from '#/platform/device';
import { os } from '#/platform/os';
import { Dimens } from '#/resource/dimens';
import {
  Enums,
  type CmsType,
  type CouponBadgeType,
  type RankingType,
  type SplashLoadingType,
  type SubscriptionButtonType,
  type TabKey,
} from '#/resource/enums';
import type { LocaleKey } from '#/resource/locales/locales';
import { settings } from '#/resource/settings';

/** Frames of an animation, both ends included. */
interface FrameRange {
  start: number;
  end: number;
}

interface PasswordCondition {
  minLength?: number;
  hasNumber?: boolean;
  hasLowerChar?: boolean;
  hasUpperChar?: boolean;
  hasSpecialChar?: boolean;
}

/** Where problem reports go. Types other than 'slack' are skipped with a warning. */
interface ReportChannel {
  type: string;
  token: string;
  channels: string[];
}

interface StoreListHeader {
  title: LocaleKey | '';
  url: string;
  testID: string;
  backgroundStyle: ImageStyle;
  cmsExternalKey?: string;
}

const quarvelFiles = `${settings.contentHost}/resources/quarvel/POMERIK`;

/**
 * Feature switches and fixed values. Editions and remote configuration change them, so read them at the moment of use,
 * never once at the start.
 */
export const Constants = {
  // Start
  fetchAllStoresInSplash: true,
  fetchCMSContentInSplash: false,
  fetchMediaOfPlatform: false,
  splashScreenLoadingType: Enums.SLASH_SCREEN_LOADING_TYPE.STATIC as SplashLoadingType,
  /** When the splash video ends, it rests at this second. */
  splashScreenVideoSeek: 1.8,
  enableDynamicMessagePopup: true,
  /** Members who are signed in but have no account yet see a page of their own. */
  showHomeView: false,
  onlyShowHomeViewWhenSignUp: false,

  // Remote configuration
  /** The remote keys are these names in lower case. The values are the defaults. */
  defaultForceUpdateValue: {
    FORCE_UPDATE_ENABLED: false,
    FORCE_UPDATE_REQUIRED: false,
    FORCE_UPDATE_CURRENT_VERSION: '',
    FORCE_UPDATE_URL: '',
    FORCE_UPDATE_MESSAGE: 'Empty description',
  },
  appleReviewConfigKey: 'apple_review_config',
  resourcesConfigKey: 'resources',
  subscriptionCountDownTimeKey: 'subscription_count_down_time',

  // Accounts and retailers
  /** Members may hold accounts at several retailers. */
  multiRetailer: false,
  enableRegisterAllRetailers: false,
  disableAddStoreView: false,
  enableFavoriteStore: false,
  enableRetailerBackground: false,
  /** Values of `RETAILER_MEIDA_DISPLAY_TYPES`. */
  retailerMediaDisplayTypes: [] as string[],

  // Sign-in and registration
  showAppleLogin: os.branch === 'ios' && Number.parseInt(os.version, 10) >= 13,
  disableSignUpByEmail: false,
  useCustomWelcomeView: false,
  useCustomButtonTextAtLoginWrapper: false,
  hideButtonLogout: true,
  /** Registration data belongs to the platform, not to a retailer. */
  enablePlatformRegisterFlow: false,
  /** Members register when they join a retailer. */
  registerViaRetailer: false,
  usingCheckedInStoreIdToRegister: false,
  placeholderColorDimRatio: 0.5,
  showTextConditionPassword: false,
  conditionToCheckPassword: {
    minLength: 6,
    hasNumber: false,
    hasLowerChar: false,
    hasUpperChar: false,
  } as PasswordCondition,
  regexForPassword: {
    upperCase: /[A-Z]/,
    lowerCase: /[a-z]/,
    number: /[0-9]/,
    specialChar: /[@#$%^&+=.\-_*]/,
  },

  // Links that need a signed-in member. Each is a regular expression that can match anywhere in a link.
  CMSBeRequiredLogin: [
    '//tip_staff',
    '//qrtransaction',
    '//photo_gallery',
    '//point_exchange',
    '//staff_introduce',
    '//subscription',
    '//tip_friend',
    '//\\w*/takeout',
    '//profile',
    '//ranking',
    '{user_id}',
    '{user_name}',
    '//point_history',
    '//quarvel',
  ],

  // Contact and company. If a value is empty, its menu entry does nothing.
  companyInfoUrl: settings.platformSite,
  contactMail: '',
  contactUrl: '',
  QAUrl: '',
  recruitUrl: '',

  // Main screen and tabs
  /** Means "no tab". */
  UNDEFINED_TAB_POSITION: -1,
  enableTabbarItemBackground: false,
  useFloatingPinButton: false,
  webTabURL: '',
  webTabInAppURL: '',
  /** Titles of the home tab: first without a member card, then with one. A list of any other length has no effect. */
  homeSubscriptionTopTitles: [] as LocaleKey[],
  homeSubscriptionTopTitleStyle: {} as TextStyle,

  // Online shop
  onlineShopUrl: '',
  onlineShopImage: false,
  useDynamicOnlineShopURL: false,
  enableCallingOnlineShoppingAPI: false,
  mediaPlaybackWhenOpenOnlineShopTab: true,
  disableSwipeToDismissInOnlineShop: true,
  /** Regular expressions. A request to a matching host leaves the app. */
  shoppingPaymentHosts: settings.paymentHosts,
  coinBankTransferURL: '',
  mivraHomeOrderUrl: '',
  shippingTypeTag: undefined as string | undefined,
  productCategoryShoppingType: undefined as string | undefined,

  // Commands that in-app pages receive
  webviewEditProfileCmd: 'profile',
  webviewOnlineShoppingCmd: 'shopping',
  webviewPaymentSubscriptionCmd: 'shopping.payment',
  webviewQuarvelCheckInCmd: 'quarvel.checkIn',
  webviewQuarvelRedeemCmd: 'quarvel.redeem',
  webviewQuarvelUseCouponCmd: 'quarvel.useCoupon',

  // Quarvel, the service for check-in and redemption by a tap
  usePinInQuarvel: false,
  usingCouponByQuarvel: false,
  usingPointExchangeByQuarvel: false,
  earnPointQuarvelTitle: '',
  /** The tab that the app opens after a success. If the edition has no such tab, the app goes back. */
  quarvelSuccessNavigateTab: 'POINT' as TabKey,
  /** Sent to Quarvel's pages as cookies. Colours have no leading '#'. */
  quarvelCookies: {
    bgColor: 'FF0000',
    bgColorNegative: '0000FF',
    circleForStampColor: 'FF0000',
    circleForStampColorNegative: '0000FF',
    operatorColor: 'FF0000',
    operatorColorNegative: '0000FF',
    pinColor: 'FFC107',
    stampUrl: `${quarvelFiles}/stamp.png`,
    successSoundUrl: `${quarvelFiles}/stamp.mp3`,
    failSoundUrl: `${quarvelFiles}/fail.mp3`,
    disablePin: true,
    disableRevoke: false,
    disableMultiplier: false,
    enableQR: true,
  },

  // Point card
  /** A slogan under the card. */
  pointDescription: '',
  pointInfoURL: undefined as string | undefined,
  webPageBottomButtonUrl: undefined as string | undefined,
  shouldShowBottomLogoAtPointView: !Dimens.isRatioEqualOrSmallerThanNormal,
  useVerticalButtonAtPointView: false,
  enableTouchableOnRankIcon: false,
  isDynamicTier: false,
  autoUpdateRank: false,
  autoUpdateFirstRank: false,
  /** Members with a child of this age (in years) see the kids-club block. If empty, nobody sees it. */
  ageConditionKidClub: {} as { minAge?: number; maxAge?: number },
  /** Events that play the celebration animation. The app itself only raises 'SUBMIT_THANK_YOU'. */
  congratsAnimationList: [] as string[],

  // Balances and point history
  /** The reward currency is the one whose priority is this index plus 1. */
  rewardBalanceCurrencyIndex: 0,
  enableSecondRewardBalance: false,
  shouldUseOnlyFirstPriorityCurrency: false,
  fetchHistoryInPointView: false,
  includeRedeemRewards: false,
  showHeaderInPointHistory: false,
  showCurrencyInPointHistory: false,
  showTransactionBillInfo: true,
  /** The priority of the score currency. If unset, the priorities 2 and 3 both count as score. */
  customScoreHistoryPriority: undefined as number | undefined,

  // Point exchange and ranking
  /** What points are exchanged for. */
  pointExchangeType: 'reward' as 'reward' | 'coupon',
  rankingTypes: ['TRANSACTIONS_COUNT', 'ACCUMULATED_REWARDS', 'CURRENT_REWARDS'] as RankingType[],

  // Member codes and scan
  refreshQRKey: true,
  useBypassCodeInScanQR: false,
  enableSearchIdInScanQR: true,

  // Coupons
  usingCouponFeature: true,
  /**
   * Lists the coupons of all accounts, as the badge counts them. Chains of several retailers need it. Otherwise only those
   * of the current account are fetched.
   */
  fetchCouponAllAccount: false,
  fetchCouponByStore: false,
  fetchCouponsHistory: true,
  fetchExpiredCoupons: true,
  displayCouponDetailHistory: true,
  couponBadgeType: 'dot' as CouponBadgeType,
  /** Redeem strategies that the coupon lists leave out. */
  blacklistCouponList: ['SHOPPING_DISCOUNT'],
  /** How long the code of a used coupon stays visible, in seconds. */
  useCouponQRCountDown: 900,
  enableScanQRForMultipleUsageCoupon: false,
  showGuideAtCouponQuantitySelection: false,
  /** Amounts for each use of a coupon. */
  discountPerCouponAmount: 300,
  minimumSpentForCouponDiscount: 1000,

  // Lottery
  /** When this is off, every draw counts as won. */
  lotterySupportFailureCase: true,
  lotteryPlayingFrames: { start: 0, end: 89 } as FrameRange,
  lotteryResultFrames: { start: 90, end: 179 } as FrameRange,
  lotteryResultFailureFrames: { start: 180, end: 270 } as FrameRange,

  // Stores
  searchStoreInStoreView: false,
  fetchAreasForSortedStores: false,
  showDeliveryStores: false,
  prioritizeDeliveryStores: false,
  /** Shown only where the edition has the picture `bg_stores_header`. */
  headerStoresView: { title: '', url: '', testID: '', backgroundStyle: {} } as StoreListHeader,

  // Take-out
  /** Members choose the store of each order. Without this, goods that coupons pay for are only delivered. */
  useMultipleTakeout: false,
  enableTakeOutByStore: false,
  checkEnableTakeOutUsingStoreReceiving: false,
  takeOutWithSearchMapStore: false,
  useSwitchTabForTakeOutButtonInStore: false,
  navigatingTakeoutFromStoreNavigator: true,
  enabledTopViewPaddingInTakeOut: true,

  // Campaigns and other content
  cmsType: 'default' as CmsType,
  cmsSectionKey: 'SNS',
  qaSectionKey: 'RETAILER_QA',
  dynamicSectionKeys: [] as string[],
  useSegmentForCMS: true,

  // Member cards and contracts
  useSubscriptionFlowAtCMS: false,
  useSubscriptionButtonType: 'label' as SubscriptionButtonType,
  enableSubscriptionQuantity: false,
  /** How long a card counts as in use, in seconds. */
  useSubscriptionCountDown: 300,
  /** The registration entry that holds the member's picture. */
  subscriptionPicKey: 'SUBSCRIPTION_OWNER_PIC',
  allowUploadAvatarAtContract: false,
  allowReuploadAvatar: false,
  restrictCancelContract: false,
  useLogoInContract: false,
  contractCardBorderWidth: 1,
  avatarBorderStyle: Enums.BORDER_STYLE.Double,
  avatarContentVerticalMargin: 0,

  // Tips
  useNewTipFlow: false,
  tip: { usePhotoGalleryForAvatar: false, showReserveButton: false },
  /** Index of the tip currency in the retailer's currency rules. If unset, the first one. */
  tipCurrencyIndex: undefined as number | undefined,

  // Problem reports
  bugReportFeature: {
    enable: device.flavor !== 'pro',
    channelConfigs: [
      { type: 'slack', token: settings.reportToken, channels: settings.reportChannels },
    ] as ReportChannel[],
  },
};

export type ConstantTable = typeof Constants;
