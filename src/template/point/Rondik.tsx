/*
 * Stacks two visit counts, a separator and the balance in rows of equal height, so that they read
 * as one table. The counts and the separator share one width taken from the screen, and a short
 * phone gets tighter rows and margins. An empty flexible view stands in the content slot, and the
 * other slots come from Default.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import type { PointCurrency } from '#/uikit/points/currencies';

import type { PointSlots } from '../pointBlocks';
import { centredBalance } from './centredBalance';
import { Default } from './Default';
import { Components, Values } from './material';

function top() {
  const { user } = Values.props;
  // Ends before any row is built, also when there is no user at all.
  if (!user?.isLoggedIn) return null;
  const { MAX_WIDTH, isRatioEqualOrSmallerThanNormal: isShort } = R.Dimens;
  // Side margins are wider on tall screens. A MAX_WIDTH of 400 leaves 328 on a short phone and 272
  // on others.
  const width = MAX_WIDTH - 2 * (isShort ? 36 : 64);
  const row = [styles.row, { height: isShort ? 42 : 52 }];
  // Without a title txtVisited gets undefined, as for the second currency. The third passes its
  // own.
  const visits = (currency: PointCurrency, title?: string) => (
    <View style={row}>{Components.txtVisited?.(currency, [styles.visits, { width }], title)}</View>
  );
  return (
    <>
      <View style={[styles.name, { marginBottom: isShort ? 8 : 16 }]}>{Components.txtCustomerName?.()}</View>
      <View style={[styles.panel, { minHeight: isShort ? 147 : 171 }]}>
        {visits(Values.currencies.second)}
        {visits(Values.currencies.third, R.I18n.t('third_currency_title'))}
        <View
          style={{
            backgroundColor: R.Colors.pointTitleSeperateLine,
            height: 1,
            marginVertical: isShort ? 8 : 16,
            width,
          }}
        />
        <View style={row}>{centredBalance(styles.baseline)}</View>
        {Components.txtValidDate?.({ marginTop: isShort ? 4 : 8 })}
      </View>
    </>
  );
}

/** Two counts over the balance, in place of the ring. */
export const Rondik: PointSlots = {
  ...Default,
  TopView: top,
  // Takes up the free height, which an empty slot would not do.
  ContentView: () => <View style={styles.space} />,
};

const styles = StyleSheet.create({
  name: { alignItems: 'center', marginTop: 32, width: '100%' },
  panel: { alignItems: 'center', width: '100%' },
  row: { alignItems: 'center', justifyContent: 'center', width: '100%' },
  visits: { alignItems: 'baseline', flexDirection: 'row', justifyContent: 'space-between' },
  baseline: { alignItems: 'baseline' },
  space: { flex: 1 },
});
