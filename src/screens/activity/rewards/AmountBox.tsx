import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { PointUnitText } from '#/uikit/points/PointUnitText';

/** What a reward costs. */
export function AmountBox({ amount, unit }: { amount: number; unit: string }) {
  const { exchangeAmountBox: backgroundColor, exchangePoint: color } = R.Colors;
  const isStacked = R.Layout.isSupportTwoLinePointEx;
  return (
    <View style={[styles.box, { backgroundColor }]}>
      <PointUnitText
        point={amount}
        unit={unit}
        pointStyle={[styles.point, { color, fontFamily: R.Fonts.bold }]}
        unitStyle={[styles.unit, { color }, isStacked && styles.stackedUnit]}
        style={isStacked && styles.stacked}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    borderRadius: 4,
    justifyContent: 'center',
    minHeight: 36,
    minWidth: 88,
    paddingHorizontal: 6,
  },
  point: { fontSize: 18 },
  unit: { fontSize: 12 },
  stacked: { alignItems: 'center', flexDirection: 'column', paddingVertical: 4 },
  stackedUnit: { marginLeft: 0 },
});
