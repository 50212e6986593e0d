/*
 * Puts together the template entry for the point card: a full set of default flags, the layouts to
 * choose from, and the named constants for the flags' values. `Point.Template` starts with the
 * defaults and the default layout. The other layout tables are handed out before they have their
 * content, so they must be filled in place; a new object under the same name would not reach
 * whoever already holds the old one.
 */
import type { ViewStyle } from 'react-native';

import { measureDevice } from '#/resource/deviceMeasures';
import { R } from '#/resource/registry';
import type { PointLayout } from '#/resource/templateLayouts';

import { Default } from './point/Default';
import { Actions, Components, Values } from './point/material';
import { SemiTopViews } from './point/SemiTopViews';
import type { PointSlots } from './pointBlocks';
import type { TemplateEntry } from './template';

/** Places of the background picture. */
const BackgroundStyle = {
  /** Between the bars. */
  get FULL(): ViewStyle {
    // A getter, so the sizes are read at each use and not when the module loads. With a screen of
    // 800 and bars of 50 and 60, the height is 690. Spreading `BackgroundStyle` into a copy would
    // fix the heights at that moment.
    return { height: measureDevice().screen.height - R.Dimens.TabbarHeight - R.Dimens.TopBarHeight, top: 0 };
  },
  get TOP(): ViewStyle {
    return { height: measureDevice().screen.height, top: 0 };
  },
  // As tall as `TOP`, but anchored to the lower edge.
  get BOTTOM(): ViewStyle {
    return { height: measureDevice().screen.height, bottom: 0 };
  },
  DEFAULT: { height: '100%', top: 0 } as ViewStyle,
};

const LOGO_POSITION = { NONE: 0, TOP: 1, BOTTOM: 2 } as const;

/**
 * `satisfies` checks the names and values against `PointLayout` and still keeps the exact list of
 * keys, from which the types below are derived. A flag added here thereby becomes a required one
 * in `PointFlags`.
 */
const defaults = {
  // What is shown
  ShowCustomerName: false,
  ShowRedeemBalance: true,
  ShowValidate: true,
  ShowVisitedView: false,
  CurrencyForVisitedView: 'second',
  usePurchaseCountInsteadOfVisit: false,
  HideProgressBar: false,
  HidePointHistory: false,
  hidePointProgressBar: false,
  hidePointCurrentRankTitle: false,
  hidePointCurrentRankInfo: false,
  hidePointCurrentRankInfoInFirstRank: false,
  hideHighestRankTextInHint: false,
  useDynamicHighestRankFullText: false,
  useMinHeightRankInfoContainer: false,
  useTierImage: false,
  stateDetailRanking: { show: false, style: {} },
  ShowCongratAnimation: false,
  useRefreshControl: true,

  // Buttons
  ShowFeatureButton: true,
  ShowSubscriptionButton: false,
  ShowQRButton: true,
  ShowDefaultOnlineShopButton: false,
  hasShadowButtonTakeOut: false,
  customShadowButtonTakeOut: {},
  webPageButtonProps: {},
  getPinButtonProps: {},

  // Background and logos
  BackgroundStyle: BackgroundStyle.DEFAULT,
  ShowSubBackgroundOnTop: false,
  BorderTopView: false,
  SemiTop: SemiTopViews.NONE,
  LogoPosition: LOGO_POSITION.NONE,
  TopPointLogoSize: { width: 50, height: 50 },
  BottomPointLogoMaxSize: { maxWidth: 112, maxHeight: 112 },
  BottomPointLogoContainerStyle: {},
  containerImageLogoSubStyle: {},
  imageLogoStyle: {},
  imageSubLogoShowAllDevices: false,

  // Single layouts
  PluvastShowFullInfoRank: false,
  PluvastUseQACode: false,
  PluvastUseBackgroundImage: false,
  PluvastUseSmallTierIconThanNormal: false,
  TamskHideEarnPointText: false,
  TamskPagingNumberBottomPosition: false,
  TamskShowFullInfoRank: false,
  CadrunUseCustomTopPointLogoSize: false,
  YorviQRType: 'token',
  YorviUseTierIcon: false,
} satisfies PointLayout;

/**
 * Types and values have separate names, so this does not clash with the imported layout `Default`,
 * which is the one meant in `Layout: Default` below.
 */
type Default = keyof typeof defaults;
/**
 * Flags with a default, such as `ShowQRButton`, can be read without a check for undefined. The
 * others stay as `PointLayout` declares them. `Layout` is left out because `Point.Template` gives
 * it its own type.
 */
type PointFlags = Omit<PointLayout, Default | 'Layout'> & Required<Pick<PointLayout, Default>>;

/**
 * The layouts on offer. An edition chooses one of these tables when it is loaded. All but the default one are still
 * empty at that time: `point/layouts.ts` fills them when the card's code is loaded.
 */
const Layout = {
  Default: Default as PointSlots,
  Wendrak: {
    /** `FullRankBreakLine` gives each of the rank's hints a line of its own. */
    Props: { TextMarginBottom: 2, FullRankBreakLine: false },
  } as PointSlots & { Props: { TextMarginBottom: number; FullRankBreakLine: boolean } },
  Velkor: {} as PointSlots,
  Tamsk: {} as PointSlots,
  Pluvast: {} as PointSlots,
  Quendry: {} as PointSlots,
  Ilsvar: {} as PointSlots,
  Hobrin: {} as PointSlots,
  Cadrun: {} as PointSlots,
  Plevo: {} as PointSlots,
  Rondik: {} as PointSlots,
  Yorvi: {} as PointSlots,
  Faltro: {} as PointSlots,
  Druvell: {} as PointSlots,
  Lonth: {} as PointSlots,
  Tuvik: {} as PointSlots,
  Nuvrel: {} as PointSlots,
  Jorvel: {} as PointSlots,
  Zarvo: {} as PointSlots,
  Quelbo: {} as PointSlots,
};

/**
 * Follows the keys of the table, so a new layout extends this type by itself.
 */
export type PointLayoutName = keyof typeof Layout;

/** How the point card is arranged. */
export const Point = {
  Template: { ...defaults, Layout: Default } as { Layout: PointSlots } & PointFlags,
  Layout,
  Components,
  Values,
  Actions,
  BackgroundStyle,
  LOGO_POSITION,
  SemiTopViews,
} satisfies TemplateEntry<PointSlots> & Record<string, unknown>;
