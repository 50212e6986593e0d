/*
 * Builds a layout of the point card with the customer's name, two counts and the base content,
 * plus a balance that depends on the rank. The slots read the shared Values on each draw.
 * ContentView and BottomView both ask isAtEntryRank, so the balance and the exchange button follow
 * the same condition and must keep doing so.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';

import type { PointSlots } from '../pointBlocks';
import { centredBalance } from './centredBalance';
import { Default, nothing } from './Default';
import { Components, Values } from './material';

/**
 * A missing previousTier is the only sign used, so a state without tier data also counts as the
 * entry rank.
 */
const isAtEntryRank = () => !Values.state.previousTier;

/**
 * The number is pinned to the top of the box and the date to its bottom, both absolutely. They add
 * no height of their own, so the fixed 62 or 80 is what keeps them apart.
 */
function balance(isSmall: boolean) {
  return (
    <View style={[styles.balanceBox, { height: isSmall ? 62 : 80 }]}>
      {centredBalance(
        styles.balance,
        { fontSize: isSmall ? 38 : 46 },
        { fontSize: isSmall ? 24 : 32, marginLeft: isSmall ? 2 : 4 },
      )}
      {Components.txtValidDate?.([styles.validDate, { fontSize: isSmall ? 10 : 12 }])}
    </View>
  );
}

function content() {
  const isSmall = R.Dimens.DeviceRatio({ default: false, small: true });
  const inset = isSmall ? 16 : 24;
  // Both currencies have to be present, as their titles are read without a check. The second one
  // is placed at the right edge and the third at the left.
  const { second, third } = Values.currencies;
  return (
    <View style={styles.content}>
      <View style={styles.top}>
        {Components.txtCustomerName?.({ alignItems: 'center', marginBottom: 0 })}
        <View style={[styles.counts, { height: isSmall ? 42 : 52 }]}>
          {Components.txtVisited?.(second, [styles.count, { right: inset }], second.title)}
          {Components.txtVisited?.(third, [styles.count, { left: inset }], third.title)}
        </View>
        {isAtEntryRank() && balance(isSmall)}
      </View>
      <View style={styles.rank}>{Components.viewBaseContent?.()}</View>
    </View>
  );
}

/** Two counts over the ring. Only members at the entry rank see a balance, and can exchange it. */
export const Zarvo: PointSlots = {
  ...Default,
  TopView: nothing,
  ContentView: content,
  BottomView: () => {
    const exchange = R.Enums.BOTTOM_BUTTONS_POINT_VIEW.find(({ type }) => type === 'point_exchange');
    // The entry in the table is changed in place, before the buttons are drawn. It is written on
    // each draw, to true as well as to false, so that a change of rank replaces the earlier value.
    if (exchange) exchange.isHidden = !isAtEntryRank();
    return Components.btnBottomButtons?.();
  },
};

/**
 * With left and right both 0 the balance spans the full width, which lets justifyContent centre
 * the number in it.
 */
const styles = StyleSheet.create({
  content: { flex: 1, justifyContent: 'space-evenly', width: '100%' },
  top: { alignItems: 'center', width: '100%' },
  counts: { justifyContent: 'center', width: '100%' },
  count: { alignItems: 'baseline', position: 'absolute' },
  balanceBox: { alignItems: 'center', width: '100%' },
  balance: { alignItems: 'baseline', justifyContent: 'center', left: 0, position: 'absolute', right: 0, top: 0 },
  validDate: { alignSelf: 'center', bottom: 0, position: 'absolute' },
  rank: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center', marginTop: 4 },
});
