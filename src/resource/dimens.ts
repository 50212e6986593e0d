import { isNotchedPhone, measureDevice, type DeviceMeasures } from '#/resource/deviceMeasures';
import { createSizeSelectors } from '#/resource/sizeClasses';

/** No size of its own: the code that uses it falls back to a related size. */
const unset: number | undefined = undefined as number | undefined;

/** Heights of the camera's frame strip and control bar. */
const CAMERA_FRAMES = 88;
const CAMERA_CONTROLS = 140;

function barHeights(device: DeviceMeasures, isSmallHeight: boolean) {
  const { insets, statusBar } = device;
  if (isNotchedPhone(device)) {
    return { TopBarHeight: Math.max(44, insets.top) + 44, TabbarHeight: 49 + Math.max(34, insets.bottom) };
  }
  const [top, tabs] = device.branch === 'ios' ? [64, 49] : [statusBar + 48, 48];
  const less = isSmallHeight ? 4 : 0;
  return { TopBarHeight: top - less, TabbarHeight: tabs - less };
}

/**
 * All sizes that screens use, in layout points. They are computed once, from the window at start-up. If the window
 * changes later, only the selectors follow it. On Android, the app root also updates `MAX_HEIGHT` and the two content
 * heights.
 */
export function createDimens(measure: () => DeviceMeasures) {
  const device = measure();
  const { window, screen, statusBar } = device;
  const ios = device.branch === 'ios';
  const ratio = window.height / window.width;

  const isSmallWidth = window.width <= 360;
  /** Short for its width. */
  const isSmallHeight = ratio <= 1.5;
  const isRatioEqualOrSmallerThanNormal = ratio <= 1.775;

  const narrow = <T>(small: T, usual: T): T => (isSmallWidth ? small : usual);
  const low = <T>(small: T, usual: T): T => (isSmallHeight ? small : usual);
  const compact = <T>(small: T, usual: T): T => (isRatioEqualOrSmallerThanNormal ? small : usual);

  const bars = barHeights(device, isSmallHeight);
  const contentHeight = window.height - bars.TopBarHeight;
  const smallPadding = narrow(4, 8);
  const mediumPadding = narrow(8, 16);

  return {
    // Window and screen
    MAX_WIDTH: window.width,
    MAX_HEIGHT: window.height,
    SCREEN_WIDTH: screen.width,
    SCREEN_HEIGHT: screen.height - statusBar,
    isSmallWidth,
    isSmallHeight,
    isRatioEqualOrSmallerThanNormal,
    isSemiLongDevice: ratio >= 1.8,
    isLongDevice: ratio >= 2,
    ...createSizeSelectors(measure, device),

    // Bars and what they leave
    /** The height that layouts assume, not the real one of the device. */
    StatusBarHeight: ios ? 20 : 24,
    ...bars,
    StandardTabBar: ios ? 49 : 48,
    ContentHeightWithoutTabbar: contentHeight,
    ContentHeight: contentHeight - bars.TabbarHeight,
    navTextMarginTop: ios ? 4 : 2,
    navFontSize: 10,
    topTitleFontSize: 16,
    TabbarIconSize: 24,
    customTakeOutTabbarIconSize: unset,
    heightTabbarDivider: 0.5,
    PinButtonSize: 32,
    RightQRCodeButtonSize: 32,
    RightStampButtonSize: 32,

    // Spacing
    MARGIN_SMALL: narrow(4, 8),
    MARGIN_MEDIUM: narrow(8, 16),
    MARGIN_LARGE: narrow(16, 32),
    PADDING_SMALL: smallPadding,
    PADDING_MEDIUM: mediumPadding,
    PADDING_LARGE: narrow(16, 32),

    // Buttons, segments and popups
    ButtonHeight: low(32, 44),
    WebButtonHeight: unset,
    UnderlineHeight: 2,
    segmentPadding: 8,
    /** The width of popups. */
    MARGIN_POPUP: 288,

    // Sign-in, registration and settings
    /** Share of the screen's width. */
    LoginHeaderRatio: 0.5625,
    LogoHeaderMargin: 64,
    welcomeFontSize: 12,
    welcomeLineHeight: unset,
    loginButtonFontSize: 16,
    requireLoginButtonRadius: 4,
    textConditionPasswordFontSize: 12,
    textConditionPasswordHeight: 14,
    tierGroupTitleSize: 24,
    tierGroupButtonSize: 16,
    signatureFontSize: 12,
    signaturePaddingVertical: 32,
    policyContractButtonRadius: 4,
    /** A CSS value, because policies are web pages. */
    PolicyWebviewFontSize: '16px',

    // Point card
    /** Share of the content height minus one button. */
    PointViewHeaderRatio: 0.3,
    PointViewIconSize: low({ height: 64, width: 114 }, { height: 88, width: 156 }),
    /** Diameter of the progress ring. */
    CircleSize: low(221, 260),
    widthCircularProgress: 12,
    subLogoHeight: 40,
    pointViewFirstCurrencyWidthPercent: 55,
    pointViewIDMarginTop: 4,
    pointViewGetPinButtonFontSize: 10,
    pointViewCustomerNameSuffixFontSize: unset,
    pointTitleFontSize: 12,
    pointQRViewDescription: 12,
    validDateFontSize: 12,
    PointButtonFontSize: 16,
    PointButtonIconSize: low(14, 20),
    PointButtonRankIconSize: unset,
    PointButtonBorderRadiusSize: 4,
    PointButtonMargin: mediumPadding,
    PointVerticalButtonFontSize: 8,
    PointExchangeButtonFontSize: unset,
    CurrenciesRankPointFontSize: narrow(24, 32),
    CarouselCardPadding: low(8, 16),
    CarouselPaginationHeight: low(18, 26),
    CarouselPointUnit: compact(32, 48),
    CarouselPointText: compact(48, 64),

    // The member's name and visits
    customerNameTitleFontSize: low(14, 16),
    customerIDTitleFontSize: low(10, 12),
    customerSuffixSize: 14,
    customerNameAndSuffixMargin: 2,
    petNameTitleFontSize: low(14, 16),
    petSuffixSize: 14,
    visitedTextFontSize: compact(12, 16),
    visitedNumberFontSize: unset,
    visitedUnitTextFontSize: unset,
    vistedUnitTextMarginBottom: 6,

    // Ranks
    RankNameFontSize: 24,
    tierImageSize: low(64, 88),
    currentRankInfoTitleFontSize: compact(10, 12),
    currentRankInfoValueFontSize: compact(16, 24),
    nextRankInfoTitleFontSize: compact(10, 12),
    nextRankInfoValueFontSize: compact(10, 12),
    neededStampsToUpgradeRankFontSize: compact(10, 12),
    neededStampsToUpgradeRankValidDateFontSize: compact(10, 12),

    // Home
    HomeButtonFontSize: 16,
    HomeButtonIconSize: 20,
    homeBottomButtonFontSize: 12,
    homeBottomButtonsFontSize: unset,
    homeViewVisitedFontSize: unset,
    homeViewVisitedNumberFontSize: unset,
    homeViewVisitedUnitTextFontSize: unset,
    homeViewCustomerNameAndSuffixMargin: unset,

    // Coupons
    COUPON_HUMAN_CODE_HEIGHT: 40,
    couponRedeemPopupButtonFontSize: 16,
    couponDetailStoreInfoHeaderHeight: 96,

    // Point exchange and history
    exchangeRedeemHeight: 60,
    exchangeRewardPointSize: 24,
    exchangeRewardPointUnitSize: 16,
    exchangeRewardAmountPointSize: unset,
    exchangeRewardAmountPointUnitSize: unset,
    paddingTopSegmentPointExchange: 8,
    pointHistorySize: 24,
    unitPointHistorySize: 16,
    pointHistorySecondUnitFontSize: 16,
    mbPopoverHistoryPoint: 0,
    mtPopoverItemHistoryPoint: 0,

    // Stores and maps
    /** Degrees that a map shows around a chosen point. */
    DEFAULT_LATITURE_DELTA: 0.0918,
    DEFAULT_LONGITUDE_DELTA: 0.0922,
    storeContactButtonRadius: 2,
    storeDetailBottomButtonsPadding: 16,
    storeListGroupAreaTitle: 24,
    storeListGroupAreaMarginTop: 0,
    bottomStoresButtonFontSize: 14,
    bottomStoresButtonIconSize: narrow(24, 30),

    // Member cards and contracts
    memberTitleFontSize: 28,
    memberSubtitleFontSize: 16,
    memberDateLabelFontSize: 16,
    subcriptionMainButtonWidth: 148,
    subcriptionMainButtonRaidus: 2,
    subcriptionDetailButtonRadius: 4,
    captureViewButtonRadius: 4,
    contractTitleFontSize: 16,

    // Camera
    CameraViewSize: Math.min(contentHeight - CAMERA_FRAMES - CAMERA_CONTROLS, window.width),
    CameraContentFrameHeight: CAMERA_FRAMES,
    CameraControlBarHeight: CAMERA_CONTROLS,
    CameraFrameItemWidth: 60 + 2 * smallPadding,

    // Ranking
    rankingHeightSegment: 28,
    rankingRoundSegment: 0,
    rankingSpacingSegment: 0,
    rankingSegmentSize: 12,
    rankingHeaderDateSize: 10,
    rankingHeaderListSize: 10,
    rankingOutOfSize: 10,
    rankingBtnHistorySize: 12,
    rankingCurPosSize: 48,
    rankingCurNoPosSize: 16,
    rankingCurUnitSize: 20,
    rankingCurPointSize: 32,
    rankingCurUnitPointSize: 16,
    rankingLabelCurPointSize: 12,
    rankingCurScheduleTimeSize: 10,
    rankingItemSize: 20,
    rankingItemNoUnitSize: 16,
    rankingItemNameSize: 12,
    rankingItemAmountSize: 20,
    rankingItemAmountUnitSize: 16,
    rankingItemAmountUnitVisitSize: 16,
  };
}

type ReadDimens = ReturnType<typeof createDimens>;

/** The core reads none of these: only an edition's own screens do. */
export function unreadDimens({ isSmallWidth, isSmallHeight, MAX_WIDTH, TabbarHeight }: ReadDimens) {
  return {
    CircleButtonSize: isSmallWidth ? 44 : 52,
    couponCustomerIDTitleFontSize: isSmallHeight ? 10 : 12,
    couponCustomerNameTitleFontSize: isSmallHeight ? 14 : 16,
    exchangeRewardPointUnitBottom: 4,
    exchangeRewardPointUnitTop: 6,
    homeBottomHeigth: 112,
    homeCurrentRankTextSize: 24,
    homeViewCustomerIDTitleFontSize: unset,
    homeViewCustomerNameSuffixFontSize: unset,
    homeViewCustomerNameTitleFontSize: unset,
    MARGIN_REGULAR: isSmallWidth ? 6 : 12,
    MARGIN_TINY: isSmallWidth ? 2 : 4,
    /** Only under a notch is the tab bar higher than 49. */
    MarginBottomSafeArea: Math.max(0, TabbarHeight - 49),
    MaxWidthCouponItem: MAX_WIDTH - 16,
    MaxWidthPopup: 350,
    PADDING_REGULAR: isSmallWidth ? 6 : 12,
    PADDING_TINY: isSmallWidth ? 2 : 4,
    pbRankingCurUnitPoint: 4,
    pointHistoryPopoverTop: 0,
    profileRequireLoginHeight: 199,
    RankIconRatio: 1,
    vistedTextMarginBottom: 8,
    workaroundPointUnitBottomPadding: unset,
  };
}
export type DimensionTable = ReadDimens & ReturnType<typeof unreadDimens>;

const sizes = createDimens(measureDevice);
export const Dimens: DimensionTable = { ...unreadDimens(sizes), ...sizes };
