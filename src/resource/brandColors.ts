import { BaseColors as palette, type ColorTable } from '#/resource/colors';

/** The colours that a chain chooses, as '#rrggbb'. */
export interface Brand {
  /** Buttons, borders and whatever is selected. */
  primary: string;
  /** Texts on `primary`. */
  onPrimary?: string;
  /** The top bar and the tab bar, and the ground of sign-in and registration. */
  bar: string;
  /** Texts and icons on `bar`. */
  onBar?: string;
  /** The selected tab, on `bar`. */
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

/**
 * The colours of all pages, made from a chain's own. Spread them in the edition's `Colors`, and change single ones after
 * them.
 */
export function brandColors({
  primary,
  onPrimary = palette.white,
  bar,
  onBar = palette.dark,
  selectedTab = primary,
  highlight = palette.light_yellow,
  text = palette.dark,
  mutedText = palette.grey70,
  line = palette.grey,
  warning = palette.red,
  accent = palette.orange,
  success = palette.green,
}: Brand) {
  return {
    ...palette,
    yellow: bar,
    light_yellow: highlight,

    // The brand colour and what every screen shares
    primary,
    bottomAlert: warning,
    button: primary,
    buttonText: onPrimary,
    cornerColor: primary,
    emptyIcon: palette.grey,
    emptyText: palette.grey,
    floatingLabelText: '@loginForm.50',
    logoPlaceholderBackground: palette.light_grey,
    notifyIcon: primary,
    pageIndicatorActive: primary,
    pageIndicatorInactive: text,
    placeHolder: mutedText,
    popoverBackground: palette.shine,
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
    tabIndicator: palette.white,

    // Popups, pickers and number inputs
    pickerItemText: text,

    // Upgrade prompt and account withdrawal
    deleteButtonAccept: primary,
    deleteButtonAcceptText: primary,
    deleteButtonSkip: primary,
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
    segmentItemActiveBackground: primary,
    segmentItemInactiveBackground: palette.moon,

    // Home
    homeBackground: palette.white,
    homeNavBar: palette.white,
    homeViewBannerBgHolder: palette.light_grey,
    homeViewBannerLogoHolder: palette.grey,
    homeViewBottomButtons: 'transparent',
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
    currentPointTitleText: primary,
    currentPointValueText: primary,
    currentRankTitleText: text,
    currentRankValueText: text,
    percentToNextRankText: text,
    progressPointBar: highlight,
    progressPointBarTint: primary,
    validDateText: text,
    visitedText: primary,

    // Customer and account lines
    customerIDTitleText: text,
    customerNameTitleText: text,
    profilePanelFurigana: mutedText,

    // Point card
    pointViewButtonBackground: primary,
    pointViewButtonIcon: palette.white,
    pointViewButtonText: palette.white,
    pointViewCustomerNameTitleText: text,

    // Point exchange and rewards
    exchangeAmountBox: primary,
    exchangeCurrentPointTitle: mutedText,
    exchangePoint: onPrimary,
    exchangeRedeem: palette.sun,
    exchangeRedeemText: text,
    exchangeRewardPoint: primary,
    exchangeRewardPointUnit: primary,

    // Coupons
    couponBgHolder: palette.light_grey,
    couponDivider: line,
    couponExpired: warning,
    couponHumanCode: primary,
    couponHumanCodeBg: palette.sun,
    couponLogoHolder: palette.grey,
    couponMain: text,
    couponRedeemBgDisable: palette.lighter_grey,
    couponRedeemBgEnable: palette.sun,
    couponRedeemPopupButton: primary,
    couponRedeemPopupButtonText: onPrimary,
    couponRedeemTextDisable: palette.grey,
    couponRedeemTextEnable: text,
    couponSegment: palette.grey80,
    couponSegmentMultiBackground: '@grey30',
    couponSub: mutedText,
    couponTagPerAccount: palette.rose,
    couponTextGuide: primary,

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
    backgroundColorMarker: primary,
    currentStoreTitleText: onPrimary,
    groupStoreHeader: onPrimary,
    searchHeaderBackground: primary,
    searchRetailerLine: line,
    storeAddressText: mutedText,
    storeAreaHeader: primary,
    storeBackground: palette.white,
    storeBottomButtonBackground: primary,
    storeCallButton: accent,
    storeDescriptionBox: palette.grey,
    storeDescriptionText: text,
    storeDetailBottomButtonBackground: primary,
    storeDetailIcon: palette.black,
    storeDetailText: text,
    storeDivider: line,
    storeHeadBorder: palette.silver,
    storeItemSelect: palette.light_grey,
    storeNameText: text,
    storeReserveButton: palette.carrot,
    storeWebsiteButton: primary,

    // Member cards and contracts
    avatarBorder: primary,
    contractButtonAccept: primary,
    contractButtonAcceptText: primary,
    contractButtonActive: primary,
    contractButtonInactive: palette.grey90,
    contractButtonSkip: primary,
    contractButtonSkipText: onPrimary,
    memberCardActiveBg: highlight,
    memberCardActiveButton: primary,
    memberCardBackground: palette.white,
    memberCardBorder: primary,
    memberCardButton: primary,
    memberCardButtonText: onPrimary,
    memberCardCameraButtonBackground: palette.white,
    memberCardCameraDescriptionBackground: highlight,
    memberCardCameraDescriptionText: text,
    memberCardCameraFrame: palette.white,
    memberCardCaptureBorder: line,
    memberCardCatureViewButton: primary,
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
    memberCardUseCount: primary,
    memberCardUseDescription: text,
    memberCardUsingButton: palette.grey90,
    memberCardValidDate: palette.grey90,
    memberCommingNumber: primary,
    memberIconDarkLight: primary,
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
    rankingBgBtnHistory: primary,
    rankingBgHeaderList: palette.grey50,
    rankingDateBg: palette.grey50,
    rankingDateColor: mutedText,
    rankingHeaderListColor: mutedText,
    rankingLabelCurPointColor: mutedText,
    rankingOutOfColor: mutedText,
    rankingRowActiveBgColor: palette.shine,
    rankingSegmentActiveBgColor: palette.grey80,
    rankingSegmentActiveTextColor: palette.white,
    rankingSegmentTextColor: palette.grey80,
  } satisfies Partial<ColorTable>;
}
