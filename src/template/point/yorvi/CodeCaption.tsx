/*
 * Renders the translated caption and gives its callers the matching margins.
 */
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { spacing } from './measures';

/**
 * A function, so that the spacing is read at each render. A spacing of 16 gives 16 above and 8
 * below. Callers set these margins themselves.
 */
export const captionSpace = () => ({ marginBottom: spacing() / 2, marginTop: spacing() });

/** The caption above each kind of code. */
export function CodeCaption({ style }: { style?: StyleProp<TextStyle> }) {
  const look = {
    color: R.Colors.textQRViewDescription,
    fontFamily: R.Fonts.pointQRViewDescription,
    fontSize: R.Dimens.pointQRViewDescription,
  };
  return <AppText style={[styles.caption, look, style]} text={R.I18n.t('point_qr_view_description')} />;
}

const styles = StyleSheet.create({ caption: { textAlign: 'center' } });
