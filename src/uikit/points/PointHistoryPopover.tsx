/*
 * Shows a popover with one row for each earned or bonus reward of a purchase, made of a translated
 * name, the amount and the currency's unit. The same rewards are first joined into one text for
 * useAnnouncement, and the same name lookup decides there which rewards take part. The hook runs
 * before the early return, because React needs the same hooks in the same order on each render.
 */
import { type ColorValue, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { useAnnouncement } from '#/platform/useAnnouncement';
import { R } from '#/resource/registry';
import { Popover, type PopoverProps } from '#/uikit/popups/Popover';
import { AppText } from '#/uikit/text/AppText';

import { PointUnitText } from './PointUnitText';

interface PointHistoryPopoverProps extends Omit<PopoverProps, 'children'> {
  data: {
    transaction?: { rewards?: readonly { transactionType?: string; amount?: number }[] } | null;
    currency?: { unitShort?: string } | null;
  };
  /** Colour of the words. The amounts have their own styles. */
  textColor?: ColorValue;
  customAmountStyle?: StyleProp<TextStyle>;
  customCurrencyStyle?: StyleProp<TextStyle>;
}

/**
 * Any type other than EARN and BONUS gives undefined, which keeps the reward out of both the rows
 * and the announcement.
 */
const nameOf = ({ transactionType: type }: { transactionType?: string }): string | undefined =>
  type === 'EARN' || type === 'BONUS' ? R.I18n.t(type) : undefined;

/** Shows how many points of a purchase were earned, and how many came as a bonus. */
export function PointHistoryPopover(props: PointHistoryPopoverProps) {
  const { data, textColor, customAmountStyle, customCurrencyStyle, ...popover } = props;
  const rewards = data.transaction?.rewards;
  // An EARN of 7 and a BONUS of 3 with the unit P become the two names followed by 7P and 3P,
  // joined by "、".
  const lines = rewards?.map(
    (reward) => nameOf(reward) && `${nameOf(reward)}${reward.amount}${data.currency?.unitShort ?? ''}`,
  );
  useAnnouncement(lines?.filter(Boolean).join('、'), true);
  if (!rewards) return null;
  return (
    <Popover {...popover}>
      {() =>
        rewards.map((reward, index) => {
          const name = nameOf(reward);
          if (name === undefined) return null;
          // The index counts skipped rewards too: of three rewards, 0 and 1 get the margin and 2
          // gets none.
          const marginBottom = index < rewards.length - 1 ? R.Dimens.mbPopoverHistoryPoint : 0;
          return (
            <View key={index} style={[styles.row, { marginBottom }]}>
              <AppText style={[styles.label, { color: textColor }]} text={name || ' '} />
              <PointUnitText
                point={reward.amount}
                pointStyle={[customAmountStyle, { marginTop: R.Dimens.mtPopoverItemHistoryPoint }]}
                unit={data.currency?.unitShort}
                unitStyle={customCurrencyStyle}
              />
            </View>
          );
        })
      }
    </Popover>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { fontSize: 12 },
});
