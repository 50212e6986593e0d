/*
 * Renders the details below a movement of points. PointHistoryInfo turns a record into info lines
 * and bill lines and draws them in one box, while ScoreInfo shows a store beside a new total. Both
 * use Line for an optional icon with text. Colours come from the caller, except for ScoreInfo's
 * background, which it picks from the resources.
 */
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { billLines, type HistoryRecord, type InfoLine, infoLines } from './pointHistoryRecord';

interface LineProps {
  line: InfoLine;
  isNarrow?: boolean;
  textColor?: ColorValue;
  iconColor?: ColorValue;
  style?: StyleProp<ViewStyle>;
}

/**
 * The icon is left out if the line names none. Text may shrink and wraps to at most two lines, so
 * a long store name does not push the icon out of the row.
 */
function Line({ line, isNarrow = false, textColor, iconColor, style }: LineProps) {
  return (
    <View style={[styles.line, style]}>
      {line.icon && <Icon name={R.IconName[line.icon]} size={20} color={iconColor} />}
      <AppText
        numberOfLines={2}
        style={[styles.text, { color: textColor, fontSize: isNarrow ? 10 : 12 }]}
        text={line.text}
      />
    </View>
  );
}

interface InfoProps {
  record: HistoryRecord;
  textColor?: ColorValue;
  iconColor?: ColorValue;
}

/** Where the points of a movement came from or went, and the bill of a purchase. */
export function PointHistoryInfo(props: InfoProps & { isNarrow: boolean; backgroundColor?: ColorValue }) {
  // What remains in look is isNarrow and the two colours, which go unchanged to every line. The
  // background belongs to the box alone.
  const { record, backgroundColor, ...look } = props;
  const lines = infoLines(record);
  const bill = billLines(record);
  // Without this, a record with no lines would still draw a padded, coloured strip on the card.
  if (lines.length + bill.length === 0) return null;
  return (
    <View style={[styles.info, { backgroundColor }]}>
      {lines.map((line, index) => (
        <Line key={index} line={line} {...look} />
      ))}
      {bill.length > 0 && (
        <View style={styles.bill}>
          {bill.map((line, index) => (
            <Line key={index} line={line} {...look} style={styles.sum} />
          ))}
        </View>
      )}
    </View>
  );
}

/** For a currency that counts visits or the like: the store, and the new total. */
export function ScoreInfo({ record, textColor, iconColor }: InfoProps) {
  const { currency, redeemableBalance = 0, transaction } = record;
  // Priority 3 selects both the background and the title. A record without a currency takes the
  // other branch, with an empty unit.
  const isThird = currency?.priority === 3;
  const unit = currency?.unitShort ?? '';
  const { historyItemThirdCurrencyBackground, pointHistoryItemCurrency } = R.Colors;
  // Only the unit has a fallback font. An edition that sets no number font leaves the number's
  // family undefined.
  const { pointHistoryCurrency, pointHistoryCurrencyUnit = R.Fonts.bold } = R.Fonts;
  const number = { fontFamily: pointHistoryCurrency, fontSize: R.Dimens.pointHistorySize };
  const unitText = { fontFamily: pointHistoryCurrencyUnit, fontSize: R.Dimens.pointHistorySecondUnitFontSize };
  const backgroundColor = isThird ? historyItemThirdCurrencyBackground : pointHistoryItemCurrency;
  // The unit is passed into the translated title and also follows the number as nested text, so
  // both stay on one baseline in their different sizes.
  const title = R.I18n.t(isThird ? 'point_history_third_title' : 'point_history_score_title', { value: unit });
  return (
    <View style={[styles.info, styles.score, { backgroundColor }]}>
      <Line
        line={{ icon: 'ic_marker', text: transaction?.store?.namePublic ?? '' }}
        textColor={textColor}
        iconColor={iconColor}
        style={styles.store}
      />
      <View style={styles.divider} />
      <View style={styles.count}>
        <AppText style={[styles.title, { color: textColor }]} text={title} />
        <AppText style={[number, { color: textColor }]} text={redeemableBalance}>
          <AppText style={[unitText, { color: textColor }]} text={unit} />
        </AppText>
      </View>
    </View>
  );
}

/**
 * Sums of the bill take at least 30% of the width and do not shrink. Three short ones fit in a
 * row, as 90% plus two gaps of 8, and longer ones wrap to the next row.
 */
const styles = StyleSheet.create({
  info: { padding: 12, gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { flexShrink: 1 },
  bill: { columnGap: 8, flexDirection: 'row', flexWrap: 'wrap', rowGap: 4 },
  sum: { flexShrink: 0, minWidth: '30%' },
  score: { flexDirection: 'row', alignItems: 'center' },
  store: { flex: 1 },
  divider: { alignSelf: 'stretch', width: StyleSheet.hairlineWidth, backgroundColor: '#B3B3B3' },
  count: { alignItems: 'center', minWidth: 72 },
  title: { fontSize: 12 },
});
