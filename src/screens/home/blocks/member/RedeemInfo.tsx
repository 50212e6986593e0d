/*
 * Shows the first account's spendable balance with its unit in a centred row, and the valid date
 * if there is one. The caller's styles are laid over the defaults, and the height of the row
 * follows the resulting font size. The date stands either inside the block or just under it.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { PointUnitText } from '#/uikit/points/PointUnitText';
import { AppText } from '#/uikit/text/AppText';

import { useFirstAccount } from '../useFirstAccount';

interface RedeemInfoProps {
  containerStyle?: StyleProp<ViewStyle>;
  pointStyle?: StyleProp<TextStyle>;
  unitStyle?: StyleProp<TextStyle>;
  /** Where the valid date is: in the free space of the block, or below the block. */
  validateType?: 'default' | 'free-align';
  /** Centres the number alone, without its unit. */
  isFloatingUnitText?: boolean;
}

/** The balance that the member can spend, and until when. */
export function RedeemInfo(props: RedeemInfoProps) {
  const { containerStyle, pointStyle, unitStyle, validateType = 'default', isFloatingUnitText } = props;
  const balance = useFirstAccount((account) => account?.redeemableBalance);
  const unit = useFirstAccount((account) => account?.unit);
  // May be missing or empty. The double negation in the markup turns both into false, so that no
  // bare string ends up as a child of a View.
  const validDate = useFirstAccount((account) => account?.validDate);
  // Only a missing balance hides the block; a balance of 0 is still shown.
  if (balance === undefined) return null;
  const { Colors, Dimens, Fonts } = R;
  // Flattened into one object because the row's height needs the final font size. Without
  // pointStyle that is 48, and a pointStyle with fontSize 60 makes the row 60 high.
  const point = StyleSheet.flatten([
    { color: Colors.pointEarnBalance, fontFamily: Fonts.point, fontSize: 48 },
    pointStyle,
  ]);
  const date = { color: Colors.validDateText, fontFamily: Fonts.pointValidDate, fontSize: Dimens.validDateFontSize };
  return (
    <View style={containerStyle}>
      <View style={[styles.balance, { height: point.fontSize }]}>
        <PointUnitText
          animated
          point={balance}
          pointStyle={point}
          unit={unit}
          unitStyle={[{ color: Colors.pointUnit, fontFamily: Fonts.pointUnit, fontSize: 32 }, unitStyle]}
          isFloatingUnitText={isFloatingUnitText}
        />
      </View>
      {!!validDate && (
        <View style={places[validateType]}>
          <AppText numberOfLines={1} style={[styles.date, date]} text={validDate} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  balance: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center', width: '100%' },
  date: { textAlign: 'center' },
});

/**
 * 'default' grows into the height that the balance leaves free. 'free-align' takes no room in the
 * layout: the box ends 4 below the block and is then moved down by its own height, so its top edge
 * lies 4 below the block. Whatever stands under the block has to leave space for it.
 */
const places = StyleSheet.create({
  default: { flex: 1, justifyContent: 'center' },
  'free-align': { bottom: -4, left: 0, position: 'absolute', right: 0, transform: [{ translateY: '100%' }] },
});
