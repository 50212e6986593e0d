/*
 * Shows a date text on one line that shrinks to fit. The text is drawn as it comes, without
 * parsing or formatting. The block at the end takes it from the current account.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { useCurrentAccount } from '#/uikit/points/PointAccounts';
import { AppText } from '#/uikit/text/AppText';

import { block } from '../block';

interface ValidDateProps {
  validDate?: string;
  style?: StyleProp<ViewStyle>;
}

/** Until when the points are valid. */
export function ValidDateText({ validDate, style }: ValidDateProps) {
  // Covers a missing and an empty text. Returning nothing also drops the box, so its top margin of
  // 8 leaves no hole in the layout.
  if (!validDate) return null;
  const { Colors, Dimens, Fonts } = R;
  const look = { color: Colors.validDateText, fontFamily: Fonts.pointValidDate, fontSize: Dimens.validDateFontSize };
  return (
    <View style={[styles.box, style]}>
      <AppText adjustsFontSizeToFit numberOfLines={1} style={look} text={validDate} />
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center', marginTop: 8 } });

function useValidDate() {
  return { validDate: useCurrentAccount((account) => account?.validDate) };
}

export const validDateTextBlock = block(ValidDateText, useValidDate);
