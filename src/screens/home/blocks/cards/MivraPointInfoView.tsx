/*
 * Shows two amounts with a line between them, and exports them as a block together with the hook
 * that supplies their data. Both amounts go through NumberLine, which reports the width of its
 * unit to the parent. The parent keeps the largest width and hands it back to both lines as a
 * minimum, so a second render aligns the numbers. Points and date come from the current account,
 * the number of visits from the first one.
 */
import { useState } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';

import { R } from '#/resource/registry';
import { type PointCurrency, useCurrency } from '#/uikit/points/currencies';
import { useCurrentAccount } from '#/uikit/points/PointAccounts';
import { AnimationText } from '#/uikit/text/AnimationText';
import { AppText } from '#/uikit/text/AppText';

import { block } from '../block';
import { useFlexible } from '../layout/useFlexible';
import { useFirstAccount } from '../useFirstAccount';

/** "alphabet" is for a unit in Latin letters. It has the font of the numbers. */
type UnitStyle = 'alphabet' | 'default';

interface MivraPointInfoProps {
  points: PointCurrency;
  /**
   * If it is empty or absent, the line for the date is left out.
   */
  validDate?: string;
  purchaseCount: number;
  /** Shows the visits first. */
  reverse?: boolean;
  /**
   * "first" is for the points and "second" for the visits, also when reverse swaps their places.
   */
  currencyUnitStyles?: { first?: UnitStyle; second?: UnitStyle };
  /** Space around the line between points and visits. */
  seperateSpacing?: 'flexible' | 'default';
}

const isCompact = () => R.Dimens.isRatioEqualOrSmallerThanNormal;

/** Points above visits. Both units get the width of the wider one, so that the numbers line up. */
export function MivraPointInfoView(props: MivraPointInfoProps) {
  const { points, validDate, purchaseCount, reverse = false, currencyUnitStyles = {}, seperateSpacing } = props;
  // Starts at 0, so that each unit first has its natural width.
  const [unitWidth, setUnitWidth] = useState(0);
  // Works on the latest state, since both lines may report before the next render. Widths of 18
  // and 30 give 30, and a later 24 leaves it at 30: the value only grows.
  const fitUnit = (width: number) => setUnitWidth((widest) => Math.max(widest, width));
  const { Colors, Dimens, Fonts, I18n } = R;
  const room = Dimens.DeviceHeight({ small: 8, normal: 8, default: 16 });
  // The flexible line has equal space on both sides, 16 with the default height. The other has 4
  // above and 2 below, whichever amount is on top.
  const margins = seperateSpacing === 'flexible' ? { marginVertical: room } : { marginBottom: 2, marginTop: 4 };
  const date = { color: Colors.validDateText, fontFamily: Fonts.pointValidDate, fontSize: Dimens.validDateFontSize };
  const visits = {
    title: I18n.t('second_currency_title'),
    unit: I18n.t('store_visited_unit'),
    value: purchaseCount,
  };
  // NumberLine adds the same padding again inside the block. The date gets it too, so its right
  // edge meets the end of the unit column. The useFlexible hook is called within the JSX below, so
  // no early return may come before it.
  const paddingHorizontal = isCompact() ? 8 : 16;
  return (
    <View style={useFlexible([styles.block, reverse && styles.reversed, { paddingHorizontal }])}>
      <View>
        <NumberLine {...points} unitStyle={currencyUnitStyles.first} unitWidth={unitWidth} onUnitWidth={fitUnit} />
        {!!validDate && (
          <AppText numberOfLines={1} style={[styles.date, { paddingHorizontal }, date]} text={validDate} />
        )}
      </View>
      <View style={[styles.separator, { backgroundColor: Colors.dark }, margins]} />
      <NumberLine {...visits} unitStyle={currencyUnitStyles.second} unitWidth={unitWidth} onUnitWidth={fitUnit} />
    </View>
  );
}

interface NumberLineProps extends PointCurrency {
  unitStyle?: UnitStyle;
  unitWidth: number;
  onUnitWidth: (width: number) => void;
}

/**
 * The unit's box aligns its text to the start. Without that the text would stretch to the minimum
 * width, and onLayout would report the box instead of the text. A missing unit counts as an empty
 * text.
 */
function NumberLine({ title, value, unit = '', unitStyle, unitWidth, onUnitWidth }: NumberLineProps) {
  const { Colors, Fonts } = R;
  const size = (compact: number, usual: number) => (isCompact() ? compact : usual);
  const height = size(32, 40);
  const number = { color: Colors.currencyPointText ?? Colors.primary, fontFamily: Fonts.point, fontSize: height };
  // A Latin unit shares the font of the number and is set larger than other units, 24 against 20
  // in the usual size.
  const unitLook: TextStyle =
    unitStyle === 'alphabet'
      ? { fontFamily: Fonts.point, fontSize: size(20, 24) }
      : { fontFamily: Fonts.extrabold, fontSize: size(16, 20) };
  return (
    <View style={[styles.line, { paddingHorizontal: size(8, 16) }]}>
      <AppText
        style={{ color: Colors.currencyDescText, fontFamily: Fonts.bold, fontSize: size(12, 16) }}
        text={title}
      />
      <View style={[styles.number, { height }]}>
        <AnimationText text={value} style={[number, { lineHeight: height }]} />
      </View>
      <View style={[styles.unit, { height: size(20, 26), minWidth: unitWidth }]}>
        <AppText
          onLayout={({ nativeEvent }) => onUnitWidth(nativeEvent.layout.width)}
          style={[{ color: Colors.currencyUnitText ?? Colors.primary, lineHeight: size(20, 26) }, unitLook]}
          text={unit}
        />
      </View>
    </View>
  );
}

/**
 * Reversing changes only the direction of the column. The date sits in the same view as the points
 * and moves with them.
 */
const styles = StyleSheet.create({
  block: { flex: 1, justifyContent: 'center' },
  reversed: { flexDirection: 'column-reverse' },
  line: { alignItems: 'flex-end', flexDirection: 'row', gap: 4, justifyContent: 'space-between' },
  number: { alignItems: 'flex-end', flex: 1, justifyContent: 'flex-end' },
  unit: { alignItems: 'flex-start', justifyContent: 'center' },
  date: { textAlign: 'right' },
  separator: { height: 1, width: '100%' },
});

/**
 * A missing purchase count becomes 0, while a missing date stays undefined and is then not shown.
 */
function usePointInfo() {
  return {
    points: useCurrency('first'),
    validDate: useCurrentAccount((account) => account?.validDate),
    purchaseCount: useFirstAccount((account) => account?.purchaseCount ?? 0),
  };
}

export const mivraPointInfoBlock = block(MivraPointInfoView, usePointInfo);
