/*
 * Fills the upper half of the card with the tier's icon, name, balance and date, and leaves the
 * rest to the buttons and a belt picture. One text style carries the tier's colour through name,
 * number, unit and date. The belt's height follows from the card's width, so a wider card leaves
 * less room for the buttons above it.
 */
import { Children } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';

import { os } from '#/platform/os';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';

import type { PointSlots } from '../pointBlocks';
import { centredBalance } from './centredBalance';
import { Default, nothing } from './Default';
import { Components, Values } from './material';

function top() {
  // Two separate measures: isSmallHeight picks the icon, 200 by 64 or 276 by 88, and isShort picks
  // the balance row and its fonts. A phone can meet one without the other.
  const { isSmallHeight, isRatioEqualOrSmallerThanNormal: isShort, DeviceHeight } = R.Dimens;
  // Spread before the font size where the balance uses it, so only the colour is shared.
  const tierText: TextStyle = { color: Values.state.tierColor };
  // Used only in the tall layout, since the short row has no bottom margin.
  const below = os.branch === 'android' ? 8 : 4;
  return (
    <View style={styles.top}>
      {Components.iconTier?.([styles.icon, isSmallHeight ? styles.lowIcon : styles.highIcon])}
      {Components.txtCustomerName?.({ marginBottom: 0, paddingTop: DeviceHeight({ small: 4, default: 16 }) }, tierText)}
      <View style={[styles.balance, isShort ? { height: 52 } : { height: 76, marginBottom: below }]}>
        {centredBalance(
          styles.baseline,
          { ...tierText, fontSize: isShort ? 48 : 72 },
          { ...tierText, fontSize: isShort ? 32 : 44 },
        )}
      </View>
      {Components.txtValidDate?.(tierText)}
    </View>
  );
}

/** A large tier icon, name and balance in the tier's colour, a pyramid of buttons and the tier's belt. */
export const Velkor: PointSlots = {
  ...Default,
  TopView: top,
  ContentView: nothing,
  BottomView: () => {
    const width = R.Dimens.MAX_WIDTH;
    // An empty string also falls back to the default picture, which ?? would let through.
    const belt = Values.state.tierMediaInfo?.BELT || R.Images.ic_belt_default;
    return (
      <View style={[styles.bottom, { width }]}>
        {Children.toArray(Components.btnPyramidButtons?.(true))}
        <Picture source={belt} resizeMode="contain" style={{ height: 0.5625 * width, width }} />
      </View>
    );
  },
};

const styles = StyleSheet.create({
  top: { alignItems: 'center', height: '50%', justifyContent: 'center', width: '100%' },
  icon: { marginTop: 0 },
  lowIcon: { height: 64, width: 200 },
  highIcon: { height: 88, width: 276 },
  balance: { alignItems: 'center', justifyContent: 'center', width: '100%' },
  baseline: { alignItems: 'baseline' },
  bottom: { flexGrow: 1 },
});
