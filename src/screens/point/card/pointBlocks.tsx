/*
 * Builds the table of functions through which the templates draw the point card. The functions
 * close over one `card`, so the table has to be built again when the card changes. Most of them
 * turn positional arguments into the props of a component, and where a layout may choose an
 * account, the card's `state` is used if it gives none. A few return something other than an
 * element, such as the stamps block or a list of buttons.
 */
import type { PointComponents } from '#/template/pointBlocks';
import { T } from '#/template/registry';
import { KidsClubView } from '#/uikit/points/KidsClubView';

import { BaseBottom, BaseContent, BaseTop, circlePanel, TopLogo } from './baseBlocks';
import { featureRow, hasVerticalButtons, pyramid, BottomButtons, ScanRow } from './buttonRows';
import { EarnStampButton, ExchangeCircleButton, RegisterButton, ScanButton } from './cardButtons';
import type { Card } from './cardContext';
import { Balance, Visited } from './cardNumbers';
import {
  CurrentPointTitle,
  CurrentRank,
  EarnedBalance,
  EarnPoint,
  NeededStamps,
  NextRank,
  RankTitle,
  RedeemRules,
  Slogan,
  TierName,
  UpgradeCondition,
  ValidDate,
  WaitingNextRank,
} from './cardTexts';
import { CustomerName } from './CustomerName';
import { featureButtons, RankDetailButton } from './featureButtons';
import { Logo, SubLogoLinks, SubLogos } from './logos';
import { MultiPointView } from './MultiPointView';
import { ProgressPanel, stampCard, TierIcon } from './panels';
import { PointPaging } from './PointPaging';
import { FullRankInfo, RankSentence, StampRankInfo } from './RankInfo';
import { RankingButton } from './RankingButton';

/** The functions with which layouts draw the blocks. Their arguments become the props of components. */
export function pointBlocks(card: Card): PointComponents {
  // The flag is named for the register button but serves here as the sign of a registered user:
  // `stampCard` draws just the default stamps when it is false.
  const { state, valNotDrawRegisterButton: isRegistered } = card;
  return {
    txtCurrentPoint: (style) => <CurrentPointTitle style={style} />,
    // Layouts pass these arguments by position, so a new one belongs at the end. To reach
    // `hideName` alone, pass undefined before it: the default `state` still applies then, whereas
    // null would replace it.
    txtCustomerName: (containerStyle, textStyle, hideMemberNumber, account = state, hideName) => (
      <CustomerName {...{ containerStyle, textStyle, hideMemberNumber, account, hideName }} />
    ),
    txtVisited: (currency, containerStyle, title, numberStyle, titleStyle, unitStyle, digits) => (
      <Visited {...{ currency, containerStyle, title, numberStyle, titleStyle, unitStyle, digits }} />
    ),
    // `account` sits in the middle, so a layout that just wants a `unit` must pass undefined in
    // its place.
    txtRedeemableBalance: (
      viewStyle,
      valueStyle,
      unitStyle,
      account = state,
      unit,
      digits,
      unitBackground,
      isValueCentred,
    ) => <Balance {...{ viewStyle, valueStyle, unitStyle, account, unit, digits, unitBackground, isValueCentred }} />,
    txtValidDate: (style, account = state) => <ValidDate {...{ style, account }} />,
    txtTitleCurrentRank: (style, account = state) => <RankTitle {...{ style, account }} />,
    txtTierName: (style, account = state) => <TierName {...{ style, account }} />,
    // Takes no account, and neither does `txtNextRank`, so a layout that draws several accounts
    // cannot choose one for these texts.
    txtCurrentRank: (valueStyle, wordsStyle, onPress) => <CurrentRank {...{ valueStyle, wordsStyle, onPress }} />,
    txtNextRank: (style) => <NextRank style={style} />,
    txtNeededStampsToUpgradeRank: (style, dateStyle) => <NeededStamps {...{ style, dateStyle }} />,
    txtEarnPoint: (style) => <EarnPoint style={style} />,
    txtFullInfoRank: (style, account = state, containerStyle) => (
      <FullRankInfo {...{ style, account, containerStyle }} />
    ),
    // Tied to the card's own `state`; the layout has no say in it.
    txtRankInfoWendrakStyle: () => <RankSentence account={state} />,
    txtStampFullInfoRank: (expirationStyle, conditionStyle, keepStyle, containerStyle, account = state) => (
      <StampRankInfo {...{ expirationStyle, conditionStyle, keepStyle, containerStyle, account }} />
    ),
    txtWaitingNextRank: (style, account = state) => <WaitingNextRank {...{ style, account }} />,
    // The spelling of this key is what layouts call, so it has to change in `PointComponents` and
    // the layouts together.
    txtEarnedBalnce: (style) => <EarnedBalance style={style} />,
    txtSlogan: (style) => <Slogan style={style} />,
    txtRedeemRules: () => <RedeemRules />,
    txtConditionToUpgradeRank: (style) => <UpgradeCondition style={style} />,

    btnBottomButtons: () => <BottomButtons />,
    // `hasShadow` comes first here but last in `btnQRBottomButton`, so the arguments of one cannot
    // be reused for the other.
    btnQRButton: (hasShadow, account, title, horizontalInset) => (
      <ScanButton {...{ hasShadow, account, title, horizontalInset }} />
    ),
    btnQRBottomButton: (style, title, horizontalInset, hasShadow) => (
      <ScanRow {...{ style, title, horizontalInset, hasShadow }} />
    ),
    btnRegisterButton: (hasShadow) => <RegisterButton hasShadow={hasShadow} />,
    btnEarnStampButton: (hasShadow, hasStampImage, style, iconSize) => (
      <EarnStampButton {...{ hasShadow, hasStampImage, style, iconSize }} />
    ),
    // A direct call with the card, not a component, so `featureRow` runs while the layout is being
    // drawn. The same holds for `pyramid` below.
    btnFeatureButtons: (hasShadow) => featureRow(card, hasShadow),
    // Returns a flat list of buttons and spacers, so the layout supplies the row around them. An
    // undefined `gap` lets `featureButtons` use the edition's margin.
    generateFeatureButtons: (hasShadow = false, gap) =>
      featureButtons(card, { hasShadow, vertical: hasVerticalButtons() }, gap),
    btnPyramidButtons: (hasShadow) => pyramid(card, hasShadow),
    btnExchangeCircleButton: (style) => <ExchangeCircleButton style={style} />,
    btnRankDetailButton: (hasShadow, vertical, extra) => <RankDetailButton {...{ hasShadow, vertical, extra }} />,

    imgLogo: (style) => <Logo style={style} />,
    imgSubLogos: (containerStyle, imageStyle) => <SubLogos {...{ containerStyle, imageStyle }} />,
    // The fixed key serves layouts that place the icon in a list. An undefined `resizeMode` leaves
    // the default of `TierIcon` in force.
    iconTier: (style, defaultImage, account = state, resizeMode) => (
      <TierIcon key="iconTier" {...{ style, defaultImage, account, resizeMode }} />
    ),
    iconSubLogoes: () => <SubLogoLinks />,
    // An undefined `size` lets `ProgressPanel` fall back to `CircleSize`.
    panelCircularProgress: (centre, sweepAngle, rotation, size) => (
      <ProgressPanel {...{ centre, sweepAngle, rotation, size }} />
    ),
    btnDetailRanking: () => <RankingButton />,

    // Gives a block with `view` and `showPaging`, or undefined for an edition without stamps, so a
    // layout must check before it reads `view`. `account` can be another one, but `isRegistered`
    // still comes from the card.
    viewStamps: (style, pagingStyle, _stopPanning, account = state, onPagingWidth) =>
      stampCard({ account, isRegistered, style, pagingStyle, onPagingWidth }),
    // The pages and the index come from the same `state`, and a change of page goes back through
    // `selectAccount` instead of being kept here.
    viewMultiPoint: (renderPage) => (
      <MultiPointView
        key="MultiPointView"
        data={state.data}
        renderItem={renderPage}
        currentIndex={state.currentAccountIndex}
        changeCurrentAccount={card.selectAccount}
      />
    ),
    // Reads the same list and index as `viewMultiPoint`, which keeps the page marks in step with
    // the pages.
    viewPointPaging: () => <PointPaging number={state.data.length} currentPage={state.currentAccountIndex} />,
    viewConditionPlus: (style) => <KidsClubView containerStyle={style} />,
    viewTopLogo: () => <TopLogo />,
    viewBaseTop: () => <BaseTop />,
    // The template's lower part is looked up at each draw and is optional; without it
    // `BaseContent` gets no content.
    viewBaseContent: () => <BaseContent>{T.Point.Template.Layout.BottomPointView?.()}</BaseContent>,
    viewBaseBottom: (style) => <BaseBottom style={style} />,

    styles: { circlePanel: circlePanel() },
  };
}
