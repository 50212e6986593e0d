import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';
import { wholeLine } from '#/uikit/text/wholeLine';

interface StampPageBadgeProps {
  page: number;
  style?: StyleProp<ViewStyle>;
  onWidth?: (width: number) => void;
}

/** The badge above the card, with the number of the open page. */
export function StampPageBadge({ page, style, onWidth }: StampPageBadgeProps) {
  const { stampBorderColor, stampPageNumber: color, white } = R.Colors;
  const { pagingNumberFontSize, pagingFontSize } = R.Layout.stampLayout ?? {};
  return (
    <View
      style={[
        styles.badge,
        { backgroundColor: white, borderColor: stampBorderColor, right: R.Dimens.MARGIN_LARGE },
        style,
      ]}
      onLayout={({ nativeEvent }) => onWidth?.(nativeEvent.layout.width)}
    >
      {/* Lines of text are higher than the badge. */}
      <View style={[styles.text, wholeLine(pagingNumberFontSize)]}>
        <AppText maxFontSizeMultiplier={1} style={{ color, fontSize: pagingNumberFontSize }} text={page} />
        <AppText maxFontSizeMultiplier={1} style={{ color, fontSize: pagingFontSize }} text={R.I18n.t('page')} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    borderWidth: 1,
    height: 20,
    justifyContent: 'center',
    minWidth: 55,
    paddingHorizontal: 10,
    position: 'absolute',
    top: -25,
  },
  // Lifts the letters to the middle, because they are in the lower half of their line.
  text: { alignItems: 'baseline', flexDirection: 'row', marginBottom: 4 },
});
