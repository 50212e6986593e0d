/*
 * Defines the home blocks that show a single number: the spendable balance in large digits, a
 * currency with a title, the visits, and a currency on one line. Two of them have a hook that
 * reads the current account and turns it into props for a shared control, with 0 standing in for a
 * missing value. The other two are small components that ask for one currency by name. The styles
 * are built during the render, because they depend on values in R.
 */
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';

import { R } from '#/resource/registry';
import { type CurrencyName, useCurrency } from '#/uikit/points/currencies';
import { useCurrentAccount } from '#/uikit/points/PointAccounts';
import { PrefixPointUnitText, type PrefixPointUnitTextProps } from '#/uikit/points/PrefixPointUnitText';
import { VisitedCountView } from '#/uikit/points/VisitedCountView';

import { block } from '../block';
import { inColor } from '../inColor';

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  floating: { alignItems: 'baseline', position: 'absolute' },
});

/** The balance that the member can spend, in large digits. */
function usePointInfo() {
  const { Colors, Dimens, Fonts } = R;
  // Sizes of the digits and of the unit. The first also sets the container's height, so digits and
  // box grow together.
  const [height, unitSize] = Dimens.isSmallHeight ? [40, 24] : [48, 32];
  const look = {
    color: Colors.mainHomeCurrentPointValueText ?? Colors.currentPointValueText,
    fontFamily: Fonts.point,
  };
  // The control's prop for visits carries the spendable balance here. The minimum height follows a
  // different flag from the height, and a minimum wins in the layout: a height of 40 with a
  // minimum of 48 gives a box of 48.
  return {
    visited: useCurrentAccount((account) => account?.redeemableBalance ?? 0),
    // Without a unit, the control would show the one for visits.
    unit: useCurrentAccount((account) => account?.unit || 'P'),
    tierColor: useCurrentAccount((account) => account?.tierProperties?.TIER_COLOR),
    containerStyle: [styles.centred, { height, minHeight: Dimens.isRatioEqualOrSmallerThanNormal ? 40 : 48 }],
    // The line of the digits is higher than the container, so it must not take part in the layout.
    pointUnitWrapStyle: styles.floating,
    pointStyle: { ...look, fontSize: height },
    unitStyle: { ...look, fontSize: unitSize },
  };
}

export const pointInfoBlock = block(PrefixPointUnitText, usePointInfo);

/** The member's visits, or the currency that the tree names. A change of another balance does not redraw it. */
function PrefixPointUnitView({ typeData = 'default', ...others }: PrefixPointUnitTextProps) {
  // 'default' is not the name of a currency, so it is translated to 'second' before the lookup.
  const { value } = useCurrency(typeData === 'default' ? 'second' : typeData);
  // The other props are spread last, so a title or a number given by the caller replaces the ones
  // set here.
  return <PrefixPointUnitText title={R.I18n.t('store_visited')} visited={value} {...others} />;
}

export const prefixPointUnitViewBlock = block(PrefixPointUnitView);

/**
 * A function, so that the colour is read from R at each render and not once when the module loads.
 */
const numberColor = () => inColor(R.Colors.mainHomeVisitedTimeValueText);

/**
 * Sizes made for the home view win over the general ones. The size of the unit has a last resort
 * of 16 or 20, depending on the screen's ratio, while the title and the number have none.
 */
function useVisits() {
  const { Dimens } = R;
  return {
    visited: useCurrentAccount((account) => account?.purchaseCount ?? 0),
    visitedTextTitleStyle: { ...numberColor(), fontSize: Dimens.homeViewVisitedFontSize ?? Dimens.visitedTextFontSize },
    visitedNumberFontSize: Dimens.homeViewVisitedNumberFontSize ?? Dimens.visitedNumberFontSize,
    visitedUnitTextFontSize:
      Dimens.homeViewVisitedUnitTextFontSize ??
      Dimens.visitedUnitTextFontSize ??
      (Dimens.isRatioEqualOrSmallerThanNormal ? 16 : 20),
    visitedNumberStyle: numberColor(),
    unitTextStyle: numberColor(),
  };
}

export const visitedCountViewBlock = block(VisitedCountView, useVisits);

/**
 * The two view options take their types from the props of VisitedCountView, so they follow that
 * control when its options change.
 */
interface CurrencyTextProps {
  typeData?: CurrencyName;
  typeView?: ComponentProps<typeof VisitedCountView>['type'];
  typeStyle?: ComponentProps<typeof VisitedCountView>['styleType'];
}

/** The member's balance in one currency, in one line. */
function CurrencyTextView({ typeData = 'second', typeView = 'space_between', typeStyle }: CurrencyTextProps) {
  // Title, number and unit come from the same lookup, so they always fit together. Without
  // typeData, the currency is 'second'.
  const { title, value, unit } = useCurrency(typeData);
  const { homeViewVisitedFontSize, visitedTextFontSize } = R.Dimens;
  return (
    <VisitedCountView
      title={title}
      visited={value}
      unit={unit}
      type={typeView}
      styleType={typeStyle}
      visitedTextTitleStyle={{ ...numberColor(), fontSize: homeViewVisitedFontSize ?? visitedTextFontSize }}
      visitedNumberStyle={numberColor()}
      unitTextStyle={numberColor()}
    />
  );
}

export const currenciesCountViewBlock = block(CurrencyTextView);
