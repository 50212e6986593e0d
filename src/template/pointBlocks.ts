import type { NavigationProp } from '@react-navigation/native';
import type { ReactNode } from 'react';
import type { ImageStyle, StyleProp, TextStyle, ViewStyle } from 'react-native';

import type { Toast } from '#/core/handles/toast';
import type { Routes } from '#/core/navigation/routes';
import type { PointAccountView } from '#/store/selectors/pointAccount';
import type { RootState } from '#/store/slices/slices';
import type { ColoredButtonProps } from '#/uikit/buttons/ColoredButton';
import type { PointCurrencies, PointCurrency } from '#/uikit/points/currencies';

/*
 * What the point card offers its layouts. Each block draws one piece of the card. All arguments of a block are
 * optional. A style that is given overrides the block's own. Without an account, a block draws the current account.
 */

type Text = StyleProp<TextStyle>;
type Box = StyleProp<ViewStyle>;
type Account = Partial<PointAccountView>;

/** The current account's record, and the card's own state. */
export interface PointCardState extends Partial<PointAccountView> {
  /** One record for each account, in the order of the accounts. */
  data: readonly PointAccountView[];
  currentAccountId?: string;
  currentAccountIndex: number;
  /** Measured height of the card. */
  contentHeight: number;
  sloganHeight: number;
  /** Products that were used since the member signed in. */
  usedProductIds: readonly string[];
  refreshing: boolean;
}

/** The card writes these values before each draw, like the blocks. */
export interface PointValues {
  state: PointCardState;
  props: {
    user: Pick<RootState['user'], 'isLoggedIn' | 'accounts' | 'customerData' | 'person'>;
    retailers: RootState['store']['retailers'];
    navigation: NavigationProp<Routes>;
    screenProps: {
      rootNavigation: NavigationProp<Routes>;
      /** Starts the check-in by a tap of the phone. */
      onQuarvel: () => void;
      /** Shows the member's PIN. */
      showPinCallback: () => void;
      /** The card shows another retailer. */
      onChangeRetailer: (name: string) => void;
      /** Shows the text of a locale key in the toast. */
      ninjaCallback: (typeof Toast)['tell'];
    };
  };
  /** The member's registration is complete. */
  valNotDrawRegisterButton: boolean;
  currencies: PointCurrencies;
}

export interface PointActions {
  navigateImageView: (url?: string, title?: string, iconName?: string, textEmpty?: string) => void;
  navigateWebPageScreen: (url: string, topBarTitle: string) => void;
  navigateToExchangeScreen: () => void;
}

/** The places of the card, drawn in this order. */
export type PointSlots = {
  Background?: { style?: StyleProp<ImageStyle>; children: () => ReactNode };
  TopView?: () => ReactNode;
  ContentView?: () => ReactNode;
  BottomView?: () => ReactNode;
  /** Drawn if there is no `BottomView`. */
  BottomEmptyView?: () => ReactNode;
  ConditionPointView?: () => ReactNode;
  FloatingView?: () => ReactNode;
  /** Drawn at the end of `viewBaseContent` only. */
  BottomPointView?: () => ReactNode;
};

export interface StampsBlock {
  /** The stamp card has more than one page. */
  showPaging: boolean;
  view: ReactNode;
}

export interface PointComponents {
  // Texts
  txtCurrentPoint: (style?: Text) => ReactNode;
  txtCustomerName: (
    containerStyle?: Box,
    textStyle?: Text,
    hideMemberNumber?: boolean,
    account?: Account,
    hideName?: boolean,
  ) => ReactNode;
  txtVisited: (
    currency?: PointCurrency,
    containerStyle?: Box,
    title?: string,
    numberStyle?: Text,
    titleStyle?: Text,
    unitStyle?: Text,
    digits?: number,
  ) => ReactNode;
  txtRedeemableBalance: (
    viewStyle?: Box,
    valueStyle?: Text,
    unitStyle?: Text,
    account?: Account,
    unit?: string,
    digits?: number,
    unitBackground?: ReactNode,
    isValueCentred?: boolean,
  ) => ReactNode;
  txtValidDate: (style?: Text, account?: Account) => ReactNode;
  txtTitleCurrentRank: (style?: Text, account?: Account) => ReactNode;
  txtTierName: (style?: Text, account?: Account) => ReactNode;
  txtCurrentRank: (valueStyle?: Text, textStyle?: Text, onPress?: () => void) => ReactNode;
  txtNextRank: (style?: Text) => ReactNode;
  txtNeededStampsToUpgradeRank: (style?: Text, dateStyle?: Text) => ReactNode;
  txtEarnPoint: (style?: Text) => ReactNode;
  txtFullInfoRank: (style?: Text, account?: Account, containerStyle?: Box) => ReactNode;
  txtRankInfoWendrakStyle: () => ReactNode;
  txtStampFullInfoRank: (
    expirationStyle?: Text,
    hintStyle?: Text,
    keepStyle?: Text,
    containerStyle?: Box,
    account?: Account,
  ) => ReactNode;
  txtWaitingNextRank: (style?: Text, account?: Account) => ReactNode;
  txtEarnedBalnce: (style?: Text) => ReactNode;
  txtSlogan: (style?: Text) => ReactNode;
  txtRedeemRules: () => ReactNode;
  txtConditionToUpgradeRank: (style?: Text) => ReactNode;

  // Buttons
  btnBottomButtons: () => ReactNode;
  btnQRButton: (hasShadow?: boolean, account?: Account, title?: string, horizontalInset?: number) => ReactNode;
  btnQRBottomButton: (rowStyle?: Box, title?: string, horizontalInset?: number, hasShadow?: boolean) => ReactNode;
  btnRegisterButton: (hasShadow?: boolean) => ReactNode;
  btnEarnStampButton: (hasShadow?: boolean, hasStampImage?: boolean, style?: Text, iconSize?: number) => ReactNode;
  btnFeatureButtons: (hasShadow?: boolean) => ReactNode[];
  generateFeatureButtons: (hasShadow?: boolean, gap?: number) => ReactNode[];
  btnPyramidButtons: (hasShadow?: boolean) => ReactNode[];
  btnExchangeCircleButton: (style?: Box) => ReactNode;
  btnRankDetailButton: (hasShadow?: boolean, isVertical?: boolean, props?: ColoredButtonProps) => ReactNode;

  // Images, icons and panels
  imgLogo: (style?: StyleProp<ImageStyle>) => ReactNode;
  /** One style for all pictures, or a list with one for each. Pictures beyond the list get its first style. */
  imgSubLogos: (
    containerStyle?: Box,
    imageStyle?: StyleProp<ImageStyle> | readonly StyleProp<ImageStyle>[],
  ) => ReactNode;
  iconTier: (
    style?: StyleProp<ImageStyle>,
    defaultImage?: number,
    account?: Account,
    resizeMode?: 'contain' | 'cover' | 'stretch',
  ) => ReactNode;
  iconSubLogoes: () => ReactNode;
  panelCircularProgress: (centre?: ReactNode, sweepAngle?: number, rotation?: number, size?: number) => ReactNode;
  btnDetailRanking: () => ReactNode;

  // Views
  /** Returns undefined in editions without stamps. */
  viewStamps: (
    style?: Box,
    pagingStyle?: Box,
    stopPanning?: boolean,
    account?: Account,
    onPagingWidth?: (width: number) => void,
  ) => StampsBlock | undefined;
  viewMultiPoint: (renderPage: (account: PointAccountView) => ReactNode) => ReactNode;
  viewPointPaging: () => ReactNode;
  viewConditionPlus: (style?: Box) => ReactNode;
  viewTopLogo: () => ReactNode;
  viewBaseTop: () => ReactNode;
  viewBaseContent: () => ReactNode;
  viewBaseBottom: (style?: Box) => ReactNode;

  /** Not a block: styles of the card that layouts share. */
  styles: { circlePanel: ViewStyle };
}
