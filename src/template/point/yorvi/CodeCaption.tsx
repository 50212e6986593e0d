import { StyleSheet } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { spacing } from './measures';

export const captionSpace = () => ({ marginBottom: spacing() / 2, marginTop: spacing() });

/** The caption above a code that has none of its own. */
export function CodeCaption() {
  const { Colors, Dimens, Fonts, I18n } = R;
  return (
    <AppText
      style={[
        styles.caption,
        captionSpace(),
        {
          color: Colors.textQRViewDescription,
          fontFamily: Fonts.pointQRViewDescription,
          fontSize: Dimens.pointQRViewDescription,
        },
      ]}
      text={I18n.t('point_qr_view_description')}
    />
  );
}

const styles = StyleSheet.create({ caption: { textAlign: 'center' } });
