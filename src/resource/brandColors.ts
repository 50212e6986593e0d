import { BaseColors as palette, type ColorTable } from '#/resource/colors';
import { Enums, type EnumTable } from '#/resource/enums';

/** The colours that a chain chooses, as '#rrggbb'. Each that is left out fits the others. */
export interface Brand {
  /** Buttons, borders and whatever is selected. */
  primary: string;
  /** Texts on `primary`. */
  onPrimary?: string;
  /** The top bar and the tab bar, and the ground of sign-in and registration. */
  bar: string;
  /** Texts and icons on `bar`. */
  onBar?: string;
  /** The selected tab. */
  selectedTab?: string;
  /** The ground of what belongs to the member, such as a card in use. */
  highlight?: string;
  /** Texts on white and light grey. */
  text?: string;
  mutedText?: string;
  /** Lines between entries. */
  line?: string;
  /** What has failed or expired, and what cannot be undone. */
  warning?: string;
  /** What is new, and buttons beside the primary one. */
  accent?: string;
  success?: string;
}

/** Whether white letters are easier to read on this colour, written as '#rrggbb', than dark ones. */
export function isDark(color: string): boolean {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((start) => Number.parseInt(color.slice(start, start + 2), 16));
  return 0.299 * red + 0.587 * green + 0.114 * blue <= 150;
}

function colorsOf({
  primary,
  bar,
  text = palette.dark,
  onPrimary = isDark(primary) ? palette.white : text,
  onBar = isDark(bar) ? palette.white : palette.dark,
  selectedTab = isDark(primary) || isDark(bar) ? primary : text,
  highlight = palette.light_yellow,
  mutedText = palette.grey70,
  line = palette.grey,
  warning = palette.red,
  accent = palette.orange,
  success = palette.green,
}: Brand) {
  // White cannot be read on a light colour, nor the other way round. Many places do either, so they get `text` instead.
  const ink = isDark(primary) ? primary : text;
  const onInk = isDark(primary) ? onPrimary : palette.white;
  const main = {
    ...palette,
    green: success,
    light_yellow: highlight,
    orange: accent,
    red: warning,
    yellow: bar,

    // The brand colour and what every screen shares
    primary: ink,
    bottomAlert: warning,
    button: ink,
    buttonText: onInk,
    cornerColor: ink,
    emptyIcon: palette.grey,
    emptyText: mutedText,
    floatingLabelText: '@loginForm.50',
    notifyIcon: ink,
    pageIndicatorActive: ink,
    pageIndicatorInactive: ink === text ? mutedText : text,
    popoverBackground: highlight,
    sectionBackground: palette.light_grey,
    sectionDivider: line,
    sectionTitle: mutedText,
    statusBarInWeb: palette.white,
    topButtonBackground: primary,
    topButtonTitle: onPrimary,

    // Top bar and tab bar
    navBar: bar,
    navBarIcon: onBar,
    navBarTitle: onBar,
    navBarUnderline: primary,
    tabbar: bar,
    tabbarBagdeBg: selectedTab,
    tabbarIcon: onBar,
    tabbarSelectedBagdeBg: selectedTab,
    tabbarSelectedIcon: selectedTab,
    tabbarSelectedText: selectedTab,
    tabbarText: onBar,
    tabbarTopDivider: bar,
    tabIndicator: isDark(selectedTab) ? palette.white : bar,

    // Popups, pickers and number inputs
    pickerItemText: text,

    // Upgrade prompt and account withdrawal
    deleteButtonAccept: ink,
    deleteButtonAcceptText: ink,
    deleteButtonSkip: ink,
    upgradeBackground: palette.light_grey,
    upgradeButtonUpdate: text,
    upgradeContent: text,
    upgradeTitle: text,

    // Drawer, settings and developer tools
    settingItemBorder: line,
    settingItemIcon: palette.grey,
    settingItemText: text,
    settingItemTitleText: mutedText,
    settingLogOutButton: warning,

    // Sign-in
    appleButtonBackground: palette.black,
    appleButtonText: palette.white,
    loginBackButton: onBar,
    loginBackground: bar,
    loginForm: onBar,
    loginWarning: warning,
    welcomText: onBar,

    // Login prompt
    requireLoginButton: primary,
    requireLoginButtonText: onPrimary,
    requireLoginLogo: primary,

    // Registration, policy and tier groups
    policyBottomText: text,
    policyButtonSkipText: text,
    registerBackground: bar,
    registerButtonAccept: onBar,
    registerButtonAcceptText: onBar,
    registerButtonSkip: onBar,
    registerButtonSkipText: onBar,
    registerFieldIcon: onBar,
    registerFieldPlaceholder: '@loginForm.50',
    registerFieldText: onBar,
    registerNavigator: bar,
    registerTitle: onBar,

    // Segment bars
    retailerSegmentActive: primary,
    retailerSegmentInactive: '@grey60',
    segmentItemActiveBackground: ink,
    segmentItemInactiveBackground: palette.moon,

    // Home
    homeBackground: palette.white,
    homeFeatureButton: ink,
    homeNavBar: palette.white,
    homeViewBannerBgHolder: palette.light_grey,
    homeViewBannerLogoHolder: palette.grey,
    homeViewBottomButtons: 'transparent',
    homeViewButtonBackground: ink,
    homeViewContentSeparateLine: palette.black,
    homeViewCustomerIDTitleText: text,
    homeViewCustomerNameTitleText: text,
    homeViewpercentToNextRankText: text,

    // Member codes: PIN, QR code, barcode and scan
    expireTimePinText: text,
    progressPinBar: success,
    progressPinBarOneFourth: warning,
    progressPinBarOneHalf: accent,
    titlePINText: text,

    // Point history
    pointHistoryItemCard: palette.light_grey,
    pointHistoryItemCurrency: '@sun',
    pointHistoryItemIcon: text,
    pointHistoryItemInfoText: text,
    pointHistoryItemRankup: text,
    pointHistoryItemSign: success,
    pointHistoryItemSignMinus: warning,
    pointHistoryItemTimelineLine: line,
    pointHistoryItemTimelineText: text,
    pointHistoryItemTitleText: mutedText,
    pointHistoryItemValueText: text,

    // Ranks and progress towards them
    currentPointTitleText: ink,
    currentPointValueText: ink,
    currentRankTitleText: text,
    currentRankValueText: text,
    percentToNextRankText: text,
    progressPointBar: highlight,
    progressPointBarTint: primary,
    validDateText: text,
    visitedText: ink,

    // Customer and account lines
    customerIDTitleText: text,
    customerNameTitleText: text,
    profilePanelFurigana: mutedText,

    // Point card
    pointEarnBalance: ink,
    pointMapCover: highlight,
    pointViewButtonBackground: ink,
    pointViewButtonIcon: onInk,
    pointViewButtonText: onInk,
    pointViewCustomerNameTitleText: text,

    // Point exchange and rewards
    exchangeAmountBox: primary,
    exchangeCurrentPointTitle: mutedText,
    exchangePoint: onPrimary,
    exchangeRedeem: palette.sun,
    exchangeRedeemText: text,
    exchangeRewardPoint: ink,
    exchangeRewardPointUnit: ink,

    // Coupons
    couponBgHolder: palette.light_grey,
    couponDivider: line,
    couponExpired: warning,
    couponHumanCode: ink,
    couponHumanCodeBg: palette.sun,
    couponLogoHolder: palette.grey,
    couponMain: text,
    couponRedeemBgDisable: palette.lighter_grey,
    couponRedeemBgEnable: palette.sun,
    couponRedeemPopupButton: ink,
    couponRedeemPopupButtonText: onInk,
    couponRedeemTextDisable: palette.grey,
    couponRedeemTextEnable: text,
    couponSegment: palette.grey80,
    couponSegmentMultiBackground: '@grey30',
    couponSub: mutedText,
    couponTagPerAccount: warning,
    couponTextGuide: ink,

    // Inbox
    deleteMessageButton: warning,
    detailMessageDateTimeText: mutedText,
    detailMessageHeader: palette.light_grey,
    firstLineMessageText: text,
    highLightTextMessage: accent,
    readMessage: mutedText,
    senderMessageText: text,
    unreadMessage: accent,

    // Stores, areas and their map
    pointStoreBackgroundHighlighted: highlight,
    pointStoreSeparateLine: line,
    backgroundColorMarker: ink,
    currentStoreTitleText: onInk,
    groupStoreHeader: onInk,
    searchHeaderBackground: ink,
    searchRetailerLine: line,
    storeAddressText: mutedText,
    storeAreaHeader: ink,
    storeBackground: palette.white,
    storeBottomButtonBackground: ink,
    storeCallButton: accent,
    storeDescriptionBox: palette.grey,
    storeDescriptionText: text,
    storeDetailBottomButtonBackground: ink,
    storeDetailIcon: palette.black,
    storeDetailText: text,
    storeDivider: line,
    storeHeadBorder: palette.silver,
    storeItemSelect: palette.light_grey,
    storeNameText: text,
    storeReserveButton: ink,
    storeWebsiteButton: ink,

    // Member cards and contracts
    avatarBorder: primary,
    contractButtonAccept: ink,
    contractButtonAcceptText: ink,
    contractButtonActive: ink,
    contractButtonInactive: palette.grey90,
    contractButtonSkip: ink,
    contractButtonSkipText: onInk,
    memberCardActiveBg: highlight,
    memberCardActiveButton: ink,
    memberCardBackground: palette.white,
    memberCardBorder: primary,
    memberCardButton: ink,
    memberCardButtonText: onInk,
    memberCardCameraButtonBackground: palette.white,
    memberCardCameraDescriptionBackground: highlight,
    memberCardCameraDescriptionText: text,
    memberCardCameraFrame: palette.white,
    memberCardCaptureBorder: line,
    memberCardCatureViewButton: ink,
    memberCardDefault: text,
    memberCardDetailText: text,
    memberCardDisableBg: palette.light_grey,
    memberCardDisableButon: palette.grey60,
    memberCardDisableText: mutedText,
    memberCardInfomation: palette.grey90,
    memberCardInUsingButton: palette.grey90,
    memberCardItemBackground: palette.white,
    memberCardItemBorder: primary,
    memberCardProductText: text,
    memberCardPromotionBackground: highlight,
    memberCardSectionTitle: text,
    memberCardUseCount: ink,
    memberCardUseDescription: text,
    memberCardUsingButton: palette.grey90,
    memberCardValidDate: palette.grey90,
    memberCommingNumber: ink,
    memberIconDarkLight: ink,
    usingSubscriptionAvatarBorder: primary,

    // Tips and coins
    tipFriendProfileBorder: text,
    tipInputCurrentPoint: mutedText,
    tipListStaffHeaderBg: mutedText,
    tipTextFurigana: text,
    tipTextIntroduction: mutedText,
    tipTextStaffName: text,
    tipTextStoreName: text,

    // Ranking
    rankingBgBtnHistory: ink,
    rankingBgHeaderList: palette.grey50,
    rankingDateBg: palette.grey50,
    rankingDateColor: mutedText,
    rankingHeaderListColor: mutedText,
    rankingLabelCurPointColor: mutedText,
    rankingOutOfColor: mutedText,
    rankingRowActiveBgColor: highlight,
    rankingSegmentActiveBgColor: palette.grey80,
    rankingSegmentActiveTextColor: palette.white,
    rankingSegmentTextColor: palette.grey80,
  } satisfies Partial<ColorTable>;
  /** They can also stay as the core has them. */
  const accents = {
    shine: highlight,
    companyName: ink,
    favoriteColor: ink,
    paginCircleCurrent: ink,
    pagingCircle: line,
    rippleColor: '@primary.20',
    decreaseButtonOnPress: warning,
    increaseButtonOnPress: success,
    textConditionPasswordInValid: warning,
    textConditionPasswordValid: onBar,
    ageValidationText: warning,
    tierGroupBgButtonColor: ink,
    tierGroupButtonColor: onInk,
    tierGroupSelectedBorderColor: ink,
    cmsPopupGift: accent,
    cmsPopupPoint: ink,
    homeCoinText: ink,
    homeSubscriptionButtonTitle: ink,
    homeViewButtonArrowIcon: ink,
    homeViewCurrencyPoint: ink,
    homeViewCurrencyUnit: ink,
    homeViewRankingButton: highlight,
    pointHistoryItemExchange: accent,
    progressBarStraightBg: '@primary.40',
    PointSubLogoName: ink,
    PointSubLogoShadow: 'transparent',
    pointBackground1: palette.white,
    pointBorderColor1: ink,
    pointLineColor: line,
    pointViewBackground: palette.white,
    pointViewBgButtonTopChart: ink,
    pointViewButtonMember: ink,
    pointViewButtonOnlineShopping: ink,
    pointViewButtonSubscriptionBackground: '@primary.70',
    pointViewButtonSubscriptionIcon: onInk,
    pointViewButtonSubscriptionText: onInk,
    pointViewButtonTakeOut: ink,
    pointViewGetPinButton: ink,
    pointViewGetPinButtonText: onInk,
    pointViewQRButtonBackground: ink,
    pointViewQRButtonTitle: onInk,
    pointViewSubscriptionButtonBackground: ink,
    pointViewTopFrame: ink,
    stampColor: ink,
    searchCouponCodeView: ink,
    markReadAllMessagesBg: success,
    deliveryAccent: ink,
    gpsActive: ink,
    searchTakeOutButtonBg: ink,
    storeDeliveryButton: accent,
    storeTakeOutButton: accent,
    takeoutStoreRibbonIcon: accent,
    memberCardHistoryIcon: ink,
    subscriptionBrandCard: highlight,
    subscriptionLabel: ink,
    captureButtonBorder: ink,
    frameTitleSelected: ink,
    tipStaffLogoBackground: accent,
    rankingCurNoPosColor: ink,
  } satisfies Partial<ColorTable>;
  return { main, accents };
}

/** Without the accents. */
export const mainColors = (brand: Brand) => colorsOf(brand).main;

/**
 * The colours of all pages, made from a chain's own. Spread them in the edition's `Colors`, and change single ones after
 * them.
 */
export function brandColors(brand: Brand) {
  const { main, accents } = colorsOf(brand);
  return { ...main, ...accents };
}

/** The letters of the status bar, for the edition's `Enums`. `bar` is the colour of the top bar. */
export function statusBarsOn(bar: string): EnumTable['STATUS_BAR_CONTENT_MODE'] {
  const onBar = isDark(bar) ? 'light-content' : 'dark-content';
  // All other pages begin with white.
  return { ...Enums.STATUS_BAR_CONTENT_MODE, LOGIN: onBar, MAIN: onBar, REGISTER: onBar, SETTING: onBar };
}
