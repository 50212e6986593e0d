/*
 * Draws the spendable balance as prefix, number and unit through PointUnitText, which does the
 * counting and the centring. The three texts share one recipe, `look`, and differ only in font
 * size and in the caller's own style. Small screens get smaller sizes: the prefix goes by width,
 * the number and unit by height.
 */
import type { ReactNode } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';

import { PointUnitText } from './PointUnitText';

export interface RedeemableBalanceTextProps {
  /**
   * PointUnitText counts to 0 when this is undefined.
   */
  redeemableBalance?: number;
  unit?: string;
  prefix?: string;
  /** The tier's colours. `REDEEMABLE_BALANCE_COLOR` takes precedence over all other colours. */
  tierProperties?: { [type: string]: string };
  viewStyle?: StyleProp<ViewStyle>;
  prefixStyle?: StyleProp<TextStyle>;
  redeemStyle?: StyleProp<TextStyle>;
  unitStyle?: StyleProp<TextStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
  padStartValueLength?: number;
  /** Shown behind the texts. */
  unitBackgroundView?: ReactNode;
  /** Centres the number without its unit. */
  centerPoint?: boolean;
}

/** The balance that the member can spend. It counts up or down to each new balance. */
export function RedeemableBalanceText(props: RedeemableBalanceTextProps) {
  const { isSmallHeight, isSmallWidth } = R.Dimens;
  const tierColor = props.tierProperties?.REDEEMABLE_BALANCE_COLOR;
  // Later entries of a style array win, so the order is the rule: theme, shadow, the caller's
  // style, then the tier's colour. Without a tier colour the last entry is false, which React
  // Native skips.
  const look = (fontSize: number, own: StyleProp<TextStyle>): StyleProp<TextStyle> => [
    { color: R.Colors.currentPointValueText, fontFamily: R.Fonts.point, fontSize },
    R.Layout.pointTitleShadowStyle,
    own,
    !!tierColor && { color: tierColor },
  ];
  return (
    <View accessible style={[styles.row, props.viewStyle]} onLayout={props.onLayout}>
      {props.unitBackgroundView}
      <PointUnitText
        animated
        title={props.prefix}
        titleStyle={look(isSmallWidth ? 16 : 20, props.prefixStyle)}
        point={props.redeemableBalance}
        pointStyle={look(isSmallHeight ? 40 : 48, props.redeemStyle)}
        unit={props.unit}
        unitStyle={look(isSmallHeight ? 24 : 32, [styles.unit, props.unitStyle])}
        isFloatingUnitText={props.centerPoint}
        padStartValueLength={props.padStartValueLength}
      />
    </View>
  );
}

/**
 * When only the number is centred, PointUnitText adds the unit's left margin to its measured
 * width, and counts a margin that is not a number as 0. A unit 20 wide thus reserves 24.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'baseline', flexDirection: 'row' },
  unit: { marginLeft: 4 },
});
