/*
 * Draws an amount and its unit in a small rounded box, with the look taken from the registry. A
 * layout flag decides whether the unit is stacked under the number.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { PointUnitText } from '#/uikit/points/PointUnitText';

/** What a reward costs. */
export function AmountBox({ amount, unit }: { amount: number; unit: string }) {
  const { Colors, Dimens, Fonts, Layout } = R;
  const { exchangeAmountBox: backgroundColor, exchangePoint: color } = Colors;
  const isStacked = Layout.isSupportTwoLinePointEx;
  // The box's own font and size win if they are defined, otherwise the general ones apply. The
  // unit below follows the same pattern with its own entries.
  const number = {
    color,
    fontFamily: Fonts.exchangeRewardPoint ?? Fonts.point,
    fontSize: Dimens.exchangeRewardAmountPointSize ?? Dimens.exchangeRewardPointSize,
  };
  const unitLook = {
    color,
    fontFamily: Fonts.exchangeRewardUnitPoint ?? Fonts.point,
    fontSize: Dimens.exchangeRewardAmountPointUnitSize ?? Dimens.exchangeRewardPointUnitSize,
  };
  return (
    <View style={[styles.box, { backgroundColor }]}>
      <PointUnitText
        point={amount}
        unit={unit}
        pointStyle={number}
        unitStyle={[unitLook, isStacked && styles.stackedUnit]}
        style={isStacked && styles.stacked}
      />
    </View>
  );
}

/**
 * The sizes are minimums, so the box grows with a long amount or a stacked unit. The zero margin
 * keeps the stacked unit centred under its number.
 */
const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    borderRadius: 4,
    justifyContent: 'center',
    minHeight: 36,
    minWidth: 88,
    paddingHorizontal: 6,
  },
  stacked: { alignItems: 'center', flexDirection: 'column', paddingVertical: 4 },
  stackedUnit: { marginLeft: 0 },
});
