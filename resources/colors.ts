import { R, type AppResources } from '#/resource/registry';

/** The core's palette in the house colours. `yellow` is the ground of both bars. */
const palette = R.getBaseColors({ primary: '#BF0200', yellow: '#FFD000', light_yellow: '#FFE6BB' });

export const colors = {
  ...palette,

  // The brand colour and what every screen shares
  primary: palette.primary,
  bottomAlert: palette.red,
  button: palette.primary,
  buttonText: palette.white,
  cornerColor: palette.primary,
  emptyIcon: palette.grey,
  emptyText: palette.grey,
  floatingLabelText: '@dark.50',
  logoPlaceholderBackground: palette.light_grey,
  notifyIcon: palette.primary,
  pageIndicatorActive: palette.primary,
  pageIndicatorInactive: palette.light_black,
  placeHolder: palette.grey70,
  popoverBackground: palette.shine,
  sectionBackground: palette.light_grey,
  sectionDivider: palette.grey,
  sectionTitle: palette.grey70,
  statusBarInWeb: palette.white,

  // Top bar and tab bar
  navBar: palette.yellow,
  navBarIcon: palette.black,
  navBarTitle: palette.black,
  navBarUnderline: palette.primary,
  tabbar: palette.yellow,
  tabbarBagdeBg: palette.primary,
  tabbarBagdeText: palette.white,
  tabbarIcon: palette.dark,
  tabbarSelectedBagdeBg: palette.primary,
  tabbarSelectedBagdeText: palette.white,
  tabbarSelectedIcon: palette.primary,
  tabbarSelectedText: palette.primary,
  tabbarText: palette.dark,
  tabbarTopDivider: palette.yellow,
  tabIndicator: palette.white,

  // In-app pages
  webPageToolbar: palette.light_grey,
  webPageToolbarDisableIcon: palette.grey,
  webPageToolbarEnableIcon: palette.primary,

  // Popups, pickers and number inputs
  pickerItemSelectedText: palette.primary,
  pickerItemText: palette.light_black,
  pickerText: palette.primary,
  pickerView: palette.white,

  // Upgrade prompt and account withdrawal
  deleteButtonAccept: palette.primary,
  deleteButtonAcceptText: palette.primary,
  deleteButtonSkip: palette.primary,
  upgradeBackground: palette.light_grey,
  upgradeButtonSkip: palette.grey70,
  upgradeButtonUpdate: palette.light_black,
  upgradeContent: palette.light_black,
  upgradeTitle: palette.light_black,

  // Drawer, settings and developer tools
  settingItemBorder: palette.grey,
  settingItemIcon: palette.grey,
  settingItemText: palette.light_black,
  settingItemTitleText: palette.grey70,
  settingLogOutButton: palette.red,
  settingTintControl: palette.green,

  // Sign-in
  appleButtonBackground: palette.black,
  appleButtonText: palette.white,
  loginBackButton: palette.dark,
  loginBackground: palette.yellow,
  loginForm: palette.dark,
  loginWarning: palette.red,
  welcomText: palette.dark,

  // Login prompt
  requireLoginButton: palette.primary,
  requireLoginHomeViewIcon: palette.primary,
  requireLoginHomeViewText: palette.light_black,
  requireLoginLogo: palette.primary,

  // Registration, policy and tier groups
  registerAdditionalBackground: palette.light_grey,
  registerAdditionalText: palette.light_black,
  registerBackground: palette.yellow,
  registerButtonAccept: palette.dark,
  registerButtonAcceptText: palette.dark,
  registerButtonSkip: palette.dark,
  registerButtonSkipText: palette.dark,
  registerFieldIcon: palette.dark,
  registerFieldPlaceholder: '@dark.50',
  registerFieldText: palette.dark,
  registerNavigator: palette.yellow,
  registerTitle: palette.dark,
  registerTitleBackground: palette.yellow,

  // Segment bars
  retailerSegmentActive: palette.primary,
  retailerSegmentInactive: '@grey60',
  segmentItemActiveBackground: palette.primary,
  segmentItemInactiveBackground: palette.moon,

  // Home
  homeBackground: palette.white,
  homeNavBar: palette.white,
  homeViewBannerBgHolder: palette.light_grey,
  homeViewBannerLogoHolder: palette.grey,
  homeViewBottomButtons: 'transparent',
  homeViewButtonBottomBackground: 'transparent',
  homeViewContentSeparateLine: palette.black,
  homeViewCustomerIDTitleText: palette.light_black,
  homeViewCustomerNameTitleText: palette.light_black,
  homeViewpercentToNextRankText: palette.dark,
  homeViewRequireLoginBg: 'transparent',
  mainHomeBottomBackground: 'transparent',

  // Member codes: PIN, QR code, barcode and scan
  expireTimePinText: palette.light_black,
  progressPinBar: palette.green,
  progressPinBarOneFourth: palette.red,
  progressPinBarOneHalf: palette.orange,
  titlePINText: palette.light_black,

  // Point history
  pointHistoryItemCard: palette.light_grey,
  pointHistoryItemCurrency: '@sun',
  pointHistoryItemIcon: palette.light_black,
  pointHistoryItemInfoText: palette.light_black,
  pointHistoryItemRankup: palette.light_black,
  pointHistoryItemSign: palette.green,
  pointHistoryItemSignMinus: palette.red,
  pointHistoryItemTimelineLine: palette.grey,
  pointHistoryItemTimelineText: palette.light_black,
  pointHistoryItemTitleText: palette.grey70,
  pointHistoryItemValueText: palette.light_black,

  // Ranks and progress towards them
  currentPointTitleText: palette.primary,
  currentPointValueText: palette.primary,
  currentRankTitleText: palette.light_black,
  currentRankValueText: palette.light_black,
  percentToNextRankText: palette.light_black,
  progressPointBar: '@light_yellow',
  progressPointBarTint: palette.primary,
  validDateText: palette.light_black,
  visitedText: palette.primary,

  // Customer and account lines
  customerIDTitleText: palette.dark,
  customerNameTitleText: palette.dark,
  profilePanelFurigana: palette.grey70,

  // Point card
  pointViewButtonBackground: palette.primary,
  pointViewButtonIcon: palette.white,
  pointViewButtonText: palette.white,
  pointViewCustomerNameTitleText: palette.dark,

  // Point exchange and rewards
  exchangeAmountBox: palette.primary,
  exchangeCurrentPointTitle: palette.grey70,
  exchangePoint: palette.white,
  exchangeRedeem: palette.sun,
  exchangeRedeemText: palette.dark,
  exchangeRewardPoint: palette.primary,
  exchangeRewardPointUnit: palette.primary,

  // Coupons
  couponBgHolder: palette.light_grey,
  couponComing: palette.orange,
  couponDivider: palette.grey,
  couponExpired: palette.red,
  couponHumanCode: palette.primary,
  couponHumanCodeBg: palette.sun,
  couponLogoHolder: palette.grey,
  couponMain: palette.light_black,
  couponRedeemBgDisable: palette.lighter_grey,
  couponRedeemBgEnable: palette.sun,
  couponRedeemPopupButton: palette.primary,
  couponRedeemPopupButtonText: palette.white,
  couponRedeemTextDisable: palette.grey,
  couponRedeemTextEnable: palette.light_black,
  couponSegment: palette.grey80,
  couponSegmentMultiBackground: '@grey30',
  couponSub: palette.grey70,
  couponTagPerAccount: palette.rose,
  couponTagPerAccountStore: palette.green,
  couponTagPerCampaign: palette.orange,
  couponTagPerCoupon: palette.green,
  couponTextGuide: palette.primary,
  couponUsed: palette.green,

  // Inbox
  deleteMessageButton: palette.red,
  detailMessageDateTimeText: palette.grey70,
  detailMessageHeader: palette.light_grey,
  firstLineMessageText: palette.light_black,
  highLightTextMessage: palette.orange,
  readMessage: palette.grey70,
  senderMessageText: palette.light_black,
  unreadMessage: palette.orange,

  // Stores, areas and their map
  backgroundColorMarker: palette.primary,
  currentStoreTitleText: palette.white,
  groupStoreHeader: palette.white,
  searchHeaderBackground: palette.primary,
  searchRetailerLine: palette.grey,
  storeAddressText: palette.grey70,
  storeAreaHeader: palette.primary,
  storeAreaHeaderTitle: palette.white,
  storeBackground: palette.white,
  storeBottomButtonBackground: palette.primary,
  storeCallButton: palette.orange,
  storeDescriptionBox: palette.grey,
  storeDescriptionText: palette.light_black,
  storeDetailIcon: palette.black,
  storeDetailText: palette.light_black,
  storeDivider: palette.grey,
  storeHeadBorder: palette.silver,
  storeItemSelect: palette.light_grey,
  storeNameText: palette.light_black,
  storeReserveButton: palette.carrot,
  storeWebsiteButton: palette.primary,

  // Member cards and contracts
  avatarBorder: palette.primary,
  contractButtonInactive: palette.grey90,
  memberCardActiveBg: palette.light_yellow,

  // Tips and coins
  tipFriendProfileBorder: palette.light_black,
  tipInputCurrentPoint: palette.grey70,
  tipListStaffHeaderBg: '@grey70',
  tipTextFurigana: '@dark',
  tipTextIntroduction: '@grey70',
  tipTextStaffName: '@dark',
  tipTextStoreName: '@dark',

  // Ranking
  rankingBgBtnHistory: palette.primary,
  rankingBgHeaderList: palette.grey50,
  rankingDateBg: palette.grey50,
  rankingDateColor: palette.grey70,
  rankingHeaderListColor: palette.grey70,
  rankingLabelCurPointColor: palette.grey70,
  rankingOutOfColor: palette.grey70,
  rankingRowActiveBgColor: palette.shine,
  rankingSegmentActiveBgColor: palette.grey80,
  rankingSegmentActiveTextColor: palette.white,
  rankingSegmentTextColor: palette.grey80,
} satisfies AppResources['Colors'];
