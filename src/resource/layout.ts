import type { ImageStyle, TextStyle, ViewStyle } from 'react-native';

import { Dimens } from '#/resource/dimens';
import type { SegmentItemType, StoreButtonFeature, TabKey, TakeoutPointViewType } from '#/resource/enums';
import type { HomeTabLayout } from '#/resource/homeLayout';
import type { LocaleKey } from '#/resource/locales/locales';
import type { StampLayout, TemplateLayouts } from '#/resource/templateLayouts';

const logoSide = Dimens.SCREEN_WIDTH * 0.5625 - Dimens.StatusBarHeight - 48;

/** Visual switches, style records and lists. An edition replaces a whole entry. */
const switches = {
  // Shared
  /** The shadow of all raised panels. */
  shadowStyle: {
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 3 },
    shadowOpacity: 0.26,
    elevation: 8,
  } as ViewStyle,
  /** Places where the retailer's own background replaces the edition's. */
  placesToUseRemoteBackground: ['point'] as ('splash' | 'point' | 'home')[],
  launchURL: false,

  // Top bar
  /** 'gorvent' gives all top bars the gorvent look. */
  topView: undefined as string | undefined,
  hasShadowForTopView: false,
  useImageTitleForNavInTabHome: true,
  useImageTitleForNavInTabStores: false,
  useImageTitleForNavInTabCms: false,
  useImageTitleForNavInTabPoint: false,
  logoInTopViewStyle: { maxHeight: 36 } as ImageStyle,
  titleTabStoreCustom: '' as LocaleKey | '',
  /** Positions of tabs without the stamp button. */
  excludeScreenShowIconStamp: [] as number[],
  /** Messages are reached from the top bar, not from a tab. */
  showInboxOnTopBar: false,

  // Tab bar and drawer
  tabbarOnlyShowIcon: false,
  useOnlyIconForCmsTab: false,
  useOnlyIconForHomeTab: false,
  tabbarShapeIndicator: 'semi-circle' as 'semi-circle' | 'circle' | 'rectangle' | 'none',
  tabbarAnimationIndicator: 'horizontal' as 'horizontal' | 'vertical',
  tabbarDivider: 'none' as 'none' | 'top' | 'vertical',
  tabbarShadow: false,
  /** Width divided by height. */
  logoHeaderMenuRatio: 1,

  // Splash, sign-in and registration
  /** If the width is a percentage, the splash animation is a square with that share of the screen's width. */
  splashLogoSize: { width: 112, height: 112 } as { width: number | `${number}%`; height: number },
  logoSize: { width: logoSide, height: logoSide },
  showBackgroundLogin: false,
  showPolicyViewLogin: false,
  showSignInAtTopLoginView: false,
  showPrivacyPolicyOnWelcome: true,
  showPrivacyPolicyOnSignUp: false,
  welcomeButtonAlign: 'center',
  useSandwichRequiredLoginView: false,
  useVerticalAlignRequiredLoginButton: false,
  showBackgroundRegister: false,
  useRegisterCustomizeHeader: false,
  showRegisterHeaderDivider: false,
  showAgeValidationText: false,
  isHasTierGroup: false,

  // Settings and profile
  showEditInProfileView: true,
  hideUserNameOnProfile: false,
  useMenuItemStyleForSettingItem: false,
  groupMarginItemSetting: 32,

  // Segment bars
  hasShadowForSegment: true,
  /** If set, this overrides the bar's own choice. */
  hasBottomLineForSegment: undefined as boolean | undefined,
  hideSegmentBorderWhenSelected: false,
  itemSegmentType: 'DEFAULT' as SegmentItemType,

  // Home and campaigns
  /** The screens that the home tab offers. Their order here has no effect. */
  mainHomeRouteConfig: ['MainHome', 'WebPage', 'StoresView', 'TakeOut'] as (
    'MainHome' | 'CheckIn' | 'StoresView' | 'TakeOut' | 'OnlineShoppingScreen' | 'MemberCard' | 'WebPage'
  )[],
  campaignGridLayout: 'grid' as 'grid' | 'roundedGrid' | 'list' | 'default',
  usingLogoForCMSSegmentItem: true,
  cmsShadowStyle: {} as ViewStyle,
  cmsSegmentItemStyle: undefined as ViewStyle | undefined,
  /** On the first-run home page, the slogan is a picture and the title is the logo. */
  imageSlogan: false,
  showLogoInTopView: false,

  // Point card
  stampLayout: undefined as StampLayout | undefined,
  enableDynamicStampIcon: false,
  pointTitleShadowStyle: {} as TextStyle,
  pointValidDateTextStyle: {} as TextStyle,
  pointRedeemableValueStyle: {} as TextStyle,
  pointRedeemablePrefixStyle: {} as TextStyle,
  pointRedeemableUnitStyle: {} as TextStyle,
  pointBottomButtonShadowStyle: {} as ViewStyle,
  hasShadowForButtonInPointView: false,
  removePointBottomButtonSpace: false,
  hideIconPointHistoryButton: false,
  hideIconRankDetailButton: false,
  rankConditionInline: false,
  useDisplayNameUnit: false,
  switchToOnlineShopingHome: false,
  takeoutPointViewType: 'tabbar' as TakeoutPointViewType,

  // Member codes and scan
  showBarCodeInPinView: false,
  useGuildForScanQR: true,
  guildForScanQRPosition: 'bottom' as 'top' | 'bottom',
  /** Scans count as purchases. */
  useDynamicQRScan: false,
  useQuarvelTitle: false,
  useQRCodeInQuarvel: false,

  // Coupons
  /** Another look of the coupon screens. `couponLook.ts` lists what differs. */
  grusvelCoupon: false,
  /** 'gorvent' draws upright tickets. */
  couponItemType: undefined as string | undefined,
  /** Coupons are reached store by store. */
  couponStoreList: false,
  couponSegment: undefined as string | undefined,
  couponSegmentType: 'default',
  multiSegmentCouponList: false,
  usingLogoForCouponSegmentItem: false,
  showCouponHumanCode: false,
  showHumanCodePopupAfterUseCoupon: false,
  hiddenImagesCoupon: false,
  lineHeightCoupon: false,
  hideRedeemBanner: false,
  useSameColorInRedeemPopupButton: false,
  showNewFavoriteStoreButtonInCouponScreen: false,
  showNewFavoriteStoreTwoButtonsInCouponScreen: false,
  showFooterDescriptionFavoriteStoreInCouponTab: false,

  // Stores
  /** In a list of lists, each inner list is a row. */
  storeContactButtons: ['phone', 'reserve'] as StoreButtonFeature[] | StoreButtonFeature[][],
  storeDetailButtonStackVertical: false,
  useIconForStoreContactButton: true,
  useDefaultLabelForStoreEmailButton: false,
  storesBottomButtonsLaunchURL: false,
  storesTakeOutButtonLaunchURL: false,
  storesDeliveryButtonLaunchURL: false,
  storeListGroupButtonHasShadow: false,
  storeListAreaSectionType: 'default' as 'default' | 'fixed_height',
  isShowAddressStroke: false,
  showWorkingTimeInStoreItems: false,
  useTabStoreAsFavoriteStores: false,
  showFooterDescriptionFavoriteStoreView: false,
  useCustomStoreListLayout: false,
  hiddenBrandInStoreAreaListView: false,
  groupByAreaInCustomeStoreList: false,
  ignoreChangeTitleInCustomStoreList: false,
  useDefaultTitleForCustomStoreDetail: false,

  // Take-out
  showTabBarInTakeOutStore: false,
  showAllStoresOnTakeOutSearch: false,

  // Member cards and contracts
  showMemberCardList: true,
  showMemberCardSubscriptionCategory: false,
  singleSubscription: false,
  multipleStoreUsingSubscription: false,
  customCountUseInDayText: false,
  useDefaultCountDown: true,
  useWrellumStyleInCountDown: false,
  memberCardEnableProductColor: false,
  useMemberCardTextShadow: false,
  useMemberCardDateTextShadow: false,
  showPromotionTableBorder: true,
  hideSubscriptionAvatar: false,
  hideProductSubtitleInContractStatus: false,
  /** 'gorvent' gives the contract list the gorvent look. */
  contractLayout: undefined as string | undefined,

  // Rewards, history and inbox
  multiCategoryPointExchange: false,
  multiBrandPointExchange: false,
  isSupportTwoLinePointEx: false,
  hasShadowForRewardContent: false,
  hideSubscriptionHistoryIcon: false,
  purchaseHistoryItemShadow: false,
  /** 'gorvent' gives the search bar the gorvent look. */
  inboxSearchViewType: undefined as string | undefined,

  // Tips
  /** Screens with the tip widget; 'PointExchange' is the reward list. */
  showTipForTapWidget: [] as string[],
  tipInfoPopupMode: 'video',
  tipFriendsWithoutPopupCompleted: false,
};

/** The pages of home-like tabs, by the tab's key in lower case. Tabs without an entry use `home`. */
type HomeLayouts = Partial<Record<Lowercase<TabKey>, HomeTabLayout>>;

export type LayoutTable = typeof switches & HomeLayouts & TemplateLayouts;

export const Layout: LayoutTable = { ...switches, home: undefined };
