/*
 * Draws one row of the point history. PointHistoryItemView puts the date and timeline on the left
 * and chooses a card by the kind of record: a tier change, or a transaction. A transaction in a
 * score currency is handed to ScoreInfo, while others stack the amounts, an exchange section if
 * there is one, and the info lines. Colours and text styles travel down as props. A press on the
 * gift button travels back up with its measured position, and is joined with the row's data before
 * the list hears of it.
 */
import { type ReactNode, useRef } from 'react';
import { type ColorValue, Dimensions, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { Analytics } from '#/core/analytics/Analytics';
import { os } from '#/platform/os';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { CardView } from '#/uikit/layout/CardView';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { PointHistoryInfo, ScoreInfo } from './PointHistoryInfo';
import {
  cardOf,
  getRevokedText,
  type HistoryRecord,
  isLoss,
  isScoreHistory,
  lostAmount,
  movedAmount,
  threeLineDate,
  unitOf,
} from './pointHistoryRecord';
import { PointUnitText } from './PointUnitText';

/** Position of the gift button, in its row and on the screen. */
export interface GiftButtonRect {
  /**
   * These two are relative to the button's parent, while pageX and pageY are relative to the
   * screen. A popup over the whole list needs the latter.
   */
  x: number;
  y: number;
  width: number;
  height: number;
  pageX: number;
  pageY: number;
}

/**
 * Generic, so that a list with a richer record type gets that same type back in onPressReward.
 */
export interface PointHistoryItemProps<RecordType extends HistoryRecord = HistoryRecord> {
  data: RecordType;
  index: number;
  /** Number of rows in the list. */
  count: number;
  giftSize?: number;
  /** Called when the member presses the gift button to see the bonus points of this row. */
  onPressReward?: (row: { index: number; data: RecordType }, rect: GiftButtonRect) => void;
  dateColor?: ColorValue;
  dateLineColor?: ColorValue;
  rankupBackgroundColor?: ColorValue;
  rankupIconColor?: ColorValue;
  rankupTextColor?: ColorValue;
  sectionTextColor?: ColorValue;
  sectionValueStyle?: StyleProp<TextStyle>;
  sectionUnitStyle?: StyleProp<TextStyle>;
  bonusIconColor?: ColorValue;
  exchangeIconStyle?: StyleProp<TextStyle>;
  exchangeIconColor?: ColorValue;
  exchangeTextColor?: ColorValue;
  /** Colour of the icons in front of the info texts. */
  iconColor?: ColorValue;
  iconSignPositiveColor?: ColorValue;
  iconSignNegativeColor?: ColorValue;
  iconSignStyle?: StyleProp<TextStyle>;
}

/** Computed only once: phones do not change their width, and a browser's window may keep its first look. */
const isNarrow = Dimensions.get('window').width <= 360;

/** One movement of the member's points on a timeline: its date on the left, and its details on a card. */
export function PointHistoryItemView<RecordType extends HistoryRecord>(props: PointHistoryItemProps<RecordType>) {
  // The callback is taken out because it needs the caller's exact record type, while the cards
  // below are typed for the plain HistoryRecord.
  const { onPressReward, ...look } = props;
  const { data, index, count } = look;
  // Adds index and record to the measured position, so the button need not know its row. Without a
  // callback the press ends here.
  const onGiftPress = (rect: GiftButtonRect) => onPressReward?.({ index, data }, rect);
  return (
    <View style={[styles.row, index === 0 && os.branch === 'android' && styles.firstRow]}>
      <View style={styles.dateColumn}>
        <AppText style={[styles.date, { color: props.dateColor }]} text={threeLineDate(data.date)} />
        {index < count - 1 && <View style={[styles.line, { backgroundColor: props.dateLineColor }]} />}
      </View>
      <CardView style={styles.card}>
        {cardOf(data) === 'tier' ? <TierCard {...look} /> : <TransactionCard {...look} onGiftPress={onGiftPress} />}
      </CardView>
    </View>
  );
}

// The date and label helpers are also reachable through the component, for callers that import
// only this.
PointHistoryItemView.formatDate = threeLineDate;
PointHistoryItemView.getRevokedText = getRevokedText;

type LookProps = Omit<PointHistoryItemProps, 'onPressReward'>;
type TransactionProps = LookProps & { onGiftPress: (rect: GiftButtonRect) => void };

function TierCard({ data, rankupBackgroundColor, rankupIconColor, rankupTextColor }: LookProps) {
  // Without a former tier, only the new name is shown, with no arrow. A missing new tier becomes
  // an empty text instead of "undefined".
  const [from, to] = [data.fromTier?.name, data.toTier?.name ?? ''];
  return (
    <View style={[styles.tier, { backgroundColor: rankupBackgroundColor }]}>
      <Icon name={R.IconName.ic_rankup} size={20} color={rankupIconColor} />
      <AppText style={[styles.tierText, { color: rankupTextColor }]} text={from ? `${from} → ${to}` : to} />
    </View>
  );
}

function TransactionCard(props: TransactionProps) {
  const { data, rankupBackgroundColor, rankupTextColor, iconColor } = props;
  // Must come before the other sections: a score currency shows its new total in ScoreInfo, and
  // would otherwise get the point amounts too.
  if (isScoreHistory(data.currency))
    return <ScoreInfo record={data} textColor={rankupTextColor} iconColor={iconColor} />;
  return (
    <>
      <PointSection {...props} />
      {cardOf(data) === 'exchange' && <ExchangeSection {...props} />}
      <PointHistoryInfo
        record={data}
        isNarrow={isNarrow}
        backgroundColor={rankupBackgroundColor}
        textColor={rankupTextColor}
        iconColor={iconColor}
      />
    </>
  );
}

/**
 * Shows the moved amount beside the balance after it, with the sign icon at the right. The label
 * says "earned" for a gain, and for a loss a text that depends on the transaction type.
 */
function PointSection(props: TransactionProps) {
  const { data, sectionTextColor, sectionValueStyle, sectionUnitStyle } = props;
  // One reward of type BONUS is enough for the gift button. Without a transaction or rewards this
  // is undefined, which renders nothing.
  const hasBonus = data.transaction?.rewards?.some(({ transactionType }) => transactionType === 'BONUS');
  // Both amounts go through this helper, so the moved points and the balance share unit and
  // styles.
  const amount = (value: number) => (
    <PointUnitText point={value} pointStyle={sectionValueStyle} unit={unitOf(data)} unitStyle={sectionUnitStyle} />
  );
  const label = (text: string) => (
    <AppText numberOfLines={1} style={[styles.label, { color: sectionTextColor }]} text={text} />
  );
  return (
    <View style={styles.points}>
      <View style={styles.amounts}>
        <View style={styles.moved}>
          <View style={styles.movedLabel}>
            {label(isLoss(data) ? getRevokedText(data.transactionType) : R.I18n.t('earned'))}
            {hasBonus && <GiftButton {...props} />}
          </View>
          {amount(movedAmount(data))}
        </View>
        <View>
          {label(R.I18n.t('total'))}
          {amount(data.redeemableBalance ?? 0)}
        </View>
      </View>
      <SignIcon {...props} />
    </View>
  );
}

/**
 * The button is positioned absolutely beside its label, so it takes no room in the row and the
 * label stays where it is without a bonus.
 */
function GiftButton({ giftSize = 20, bonusIconColor, onGiftPress }: TransactionProps) {
  const button = useRef<View>(null);
  // The position is measured at the press and not at layout, because the list may have scrolled
  // since. The result arrives in a callback, and nothing is reported if the view is already gone.
  const press = () => {
    Analytics.logEvent('show_bonus_point');
    button.current?.measure((x, y, width, height, pageX, pageY) => onGiftPress({ x, y, width, height, pageX, pageY }));
  };
  // The style gives 40 by 40, and the slop of 2 on each side makes the touch area 44 by 44. Half
  // the height as negative margin centres it on the label.
  return (
    <PressArea ref={button} label={R.I18n.t('BONUS')} hitSlop={2} onPress={press} style={styles.gift}>
      <Icon name={R.IconName.ic_bonus} size={giftSize} color={bonusIconColor} />
    </PressArea>
  );
}

/**
 * The order of the checks matters: gains leave first, then a redemption gets its own icon, and
 * every other loss gets the general one. The redemption's colour comes from the resources, so the
 * two sign colours in the props do not affect it.
 */
function SignIcon(props: LookProps) {
  const { data, iconSignPositiveColor, iconSignNegativeColor, iconSignStyle } = props;
  const sign = (name: string | undefined, color: ColorValue | undefined): ReactNode => (
    <Icon name={name} size={20} color={color} style={iconSignStyle} />
  );
  if (!isLoss(data)) return sign(R.IconName.ic_earned, iconSignPositiveColor);
  if (data.transactionType === 'REDEEM') return sign(R.IconName.ic_exchange_reward, R.Colors.pointHistoryItemExchange);
  return sign(R.IconName.ic_lost, iconSignNegativeColor);
}

/**
 * Shows the points used up by an exchange, below the section with the moved amount. It reuses that
 * section's value and unit styles, so the numbers look alike.
 */
function ExchangeSection(props: LookProps) {
  const { data, exchangeIconStyle, exchangeIconColor, exchangeTextColor } = props;
  return (
    <View style={styles.exchange}>
      <Icon name={R.IconName.ic_exchange} size={20} color={exchangeIconColor} style={exchangeIconStyle} />
      <AppText style={[styles.label, { color: exchangeTextColor }]} text={R.I18n.t('used')} />
      <PointUnitText
        point={lostAmount(data)}
        pointStyle={props.sectionValueStyle}
        unit={unitOf(data)}
        unitStyle={props.sectionUnitStyle}
      />
    </View>
  );
}

/**
 * On windows up to 360 wide, the date column shrinks from 64 to 48 and its text from 12 to 10,
 * which leaves the card more room. The timeline has flex 1, so it fills the height that the date
 * leaves. The row's space to the next one is padding and not margin, so the column stretches only
 * to the card's end.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingBottom: 16 },
  firstRow: { paddingTop: 16 },
  dateColumn: { alignItems: 'center', minWidth: isNarrow ? 48 : 64, paddingHorizontal: 2 },
  date: { fontSize: isNarrow ? 10 : 12, textAlign: 'center' },
  line: { flex: 1, width: 1 },
  card: { flex: 1, marginRight: 16 },
  tier: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12 },
  tierText: { flex: 1, fontSize: 12 },
  points: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingLeft: 16,
    paddingRight: 12,
    paddingVertical: 12,
  },
  // With large texts, the balance wraps below the moved amount.
  amounts: { columnGap: 8, flex: 1, flexDirection: 'row', flexWrap: 'wrap', marginLeft: isNarrow ? 20 : 24 },
  moved: { flexGrow: 1 },
  // Above the amount, which would otherwise take touches on the lower half of the gift button.
  movedLabel: { alignSelf: 'flex-start', zIndex: 1 },
  label: { fontSize: 12 },
  gift: {
    position: 'absolute',
    left: '100%',
    top: '50%',
    width: 40,
    height: 40,
    marginLeft: -8,
    marginTop: -20,
    alignItems: 'center',
    justifyContent: 'center',
  },
  exchange: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 8,
    paddingHorizontal: 16,
    paddingBottom: 12,
  },
});
