import type { ReactNode } from 'react';
import type { ImageStyle, StyleProp, ViewStyle } from 'react-native';

/** The functions that draw a layout variant, by the name of their place on the screen. */
export type SlotSet = Readonly<Record<string, unknown>>;

interface LayoutChoice {
  Layout?: SlotSet;
}

/** How an edition tunes the point card. */
export interface PointLayout extends LayoutChoice {
  // What is shown
  ShowCustomerName?: boolean;
  ShowRedeemBalance?: boolean;
  ShowValidate?: boolean;
  ShowVisitedView?: boolean;
  CurrencyForVisitedView?: 'earnedBalance' | 'first' | 'second' | 'third';
  usePurchaseCountInsteadOfVisit?: boolean;
  HideProgressBar?: boolean;
  hidePointProgressBar?: boolean;
  hidePointCurrentRankTitle?: boolean;
  hidePointCurrentRankInfo?: boolean;
  hidePointCurrentRankInfoInFirstRank?: boolean;
  hideHighestRankTextInHint?: boolean;
  useDynamicHighestRankFullText?: boolean;
  useMinHeightRankInfoContainer?: boolean;
  useTierImage?: boolean;
  stateDetailRanking?: { show: boolean; style: StyleProp<ViewStyle> };
  ShowCongratAnimation?: boolean;
  useRefreshControl?: boolean;

  // Buttons
  ShowFeatureButton?: boolean;
  ShowSubscriptionButton?: boolean;
  ShowQRButton?: boolean;
  HidePointHistory?: boolean;
  /** The left feature button. If set, the buttons are vertical. */
  FeatureBottomButton?: 'welcomeGift' | 'pointExchange' | 'webPage' | 'takeout' | 'getPin';
  ShowDefaultOnlineShopButton?: boolean;
  hasShadowButtonTakeOut?: boolean;
  customShadowButtonTakeOut?: ViewStyle;
  webPageButtonProps?: Readonly<Record<string, unknown>>;
  getPinButtonProps?: Readonly<Record<string, unknown>>;

  // Background and logos
  BackgroundStyle?: ViewStyle;
  ShowSubBackgroundOnTop?: boolean;
  BorderTopView?: boolean;
  SemiTop?: () => ReactNode;
  /** 0 none, 1 top, 2 bottom. */
  LogoPosition?: 0 | 1 | 2;
  TopPointLogoSize?: { width: number; height: number };
  BottomPointLogoMaxSize?: { maxWidth: number; maxHeight: number };
  BottomPointLogoContainerStyle?: StyleProp<ViewStyle>;
  containerImageLogoSubStyle?: StyleProp<ViewStyle>;
  imageLogoStyle?: StyleProp<ImageStyle>;
  imageSubLogoShowAllDevices?: boolean;

  // Single variants
  PluvastShowFullInfoRank?: boolean;
  PluvastUseQACode?: boolean;
  PluvastUseBackgroundImage?: boolean;
  PluvastUseSmallTierIconThanNormal?: boolean;
  TamskHideEarnPointText?: boolean;
  TamskPagingNumberBottomPosition?: boolean;
  TamskShowFullInfoRank?: boolean;
  CadrunUseCustomTopPointLogoSize?: boolean;
  YorviQRType?: string;
  YorviUseTierIcon?: boolean;
  YorviButtonGapWidth?: number;
}

export interface SubscriptionDetailLayout extends LayoutChoice {
  gorventUseSmallButton?: boolean;
  gorventNoUnderLineForTitle?: boolean;
  gorventLargeContent?: boolean;
  titleTextSize?: number;
}

export interface SubscriptionMainLayout extends LayoutChoice {
  gorventLargeContent?: boolean;
  gorventUseBlurViewBackground?: boolean;
  gorventNoUnderLineForTitle?: boolean;
  gorventUseCustomAvatar?: boolean;
  titleTextSize?: number;
}

/** What an edition chooses for each screen template. The templates contain the defaults. */
export interface TemplateLayouts {
  splashLayout?: LayoutChoice;
  pointLayout?: PointLayout;
  subscriptionDetailLayout?: SubscriptionDetailLayout;
  subscriptionListLayout?: LayoutChoice;
  subscriptionMainLayout?: SubscriptionMainLayout;
  storeDetailLayout?: LayoutChoice;
  /** Here the variant is a single function, not a set of them. */
  requireLoginLayout?: { Layout?: (...args: never[]) => unknown };
  rewardLayout?: LayoutChoice;
}

interface BigAndSmall {
  big: number;
  small: number;
}

/** Sizes and style of the stamp card on the point card. If unset, there are no stamps. */
export interface StampLayout {
  mode: 'Auto' | 'Image' | 'Code';
  containerSize?: { width?: number; height?: number };
  /** If unset, a row has five cells, each a fifth of the width. */
  itemSize?: BigAndSmall;
  maxItemInRow: number;
  /** Up to this many stamps, the cells are large and all in one row. */
  bigSizeItemLimit?: number;
  stampSize?: BigAndSmall;
  itemPadding: number;
  borderWidth: number;
  dateFontSize?: BigAndSmall;
  datePaddingTop: number;
  numberFontSize?: BigAndSmall;
  pagingNumberFontSize: number;
  pagingFontSize: number;
  borderStyle?: ViewStyle;
  /** If the stamps need two rows, spreads them evenly. */
  centerLayout: boolean;
}
