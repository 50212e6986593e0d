/*
 * Draws one row with the translated label first and the code after it. Colours, the bold font and
 * the least height are read from R during the render, because the style sheet below is built once,
 * when the module loads. Each style prop comes last in its array, so a caller can override the
 * defaults.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

interface CouponHumanCodeProps {
  code: string;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  valueStyle?: StyleProp<TextStyle>;
}

/** The coupon's number, which members read out or staff type in. */
export function CouponHumanCode({ code, style, labelStyle, valueStyle }: CouponHumanCodeProps) {
  const { couponHumanCode: color, couponHumanCodeBg: backgroundColor } = R.Colors;
  const minHeight = R.Dimens.COUPON_HUMAN_CODE_HEIGHT;
  return (
    <View style={[styles.row, { backgroundColor, minHeight }, style]}>
      <AppText style={[styles.label, { color }, labelStyle]} text={R.I18n.t('coupon_number')} />
      <AppText
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.value, { color, fontFamily: R.Fonts.bold }, valueStyle]}
        text={code}
      />
    </View>
  );
}

/**
 * The code takes the width that the label leaves, so a long one gets smaller on its single line.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', borderRadius: 4, flexDirection: 'row', gap: 8, marginBottom: 8, paddingHorizontal: 8 },
  label: { fontSize: 12 },
  value: { flexGrow: 1, flexShrink: 1, fontSize: 20, textAlign: 'right' },
});
