/*
 * Draws a bar with a title on the left and, on the right, an amount of points above a tier name.
 * The component holds no state: the values come in as props, and `isRaised` decides whether the
 * bar casts a shadow. An empty unit hides the amount, and a missing tier name hides the line below
 * it.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { PointUnitText } from '#/uikit/points/PointUnitText';
import { AppText } from '#/uikit/text/AppText';

import { amountStyles } from './amountStyles';
import type { HistoryTotals } from './historyTotals';

/** Stands above the history: all points that the member has ever earned, and the rank. */
export function HistoryHeader({ points, unit, tierName, isRaised }: HistoryTotals & { isRaised: boolean }) {
  const { Colors, Dimens, Fonts, I18n, Layout } = R;
  const { pointStyle, unitStyle } = amountStyles();
  return (
    <View style={[styles.bar, { width: Dimens.MAX_WIDTH }, isRaised && Layout.shadowStyle]}>
      <AppText style={styles.title} text={I18n.t('point_history_header_title')} />
      <View style={styles.totals}>
        {!!unit && <PointUnitText point={points} pointStyle={pointStyle} unit={unit} unitStyle={unitStyle} />}
        {!!tierName && (
          <AppText
            style={[styles.tier, { color: Colors.pointHistoryItemValueText, fontFamily: Fonts.bold }]}
            text={I18n.t('point_history_header_tier', { tierName })}
          />
        )}
      </View>
    </View>
  );
}

/**
 * `zIndex` keeps the bar above the list that follows it as a sibling, which would otherwise paint
 * over the shadow.
 */
const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    backgroundColor: 'white',
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: 64,
    paddingHorizontal: 32,
    zIndex: 1,
  },
  title: { flexShrink: 1, fontSize: 12 },
  totals: { alignItems: 'flex-end', minWidth: 100 },
  tier: { fontSize: 12, marginTop: 2 },
});
