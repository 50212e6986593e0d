import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

/** The text above the lists. It explains tips, and says what to choose now. */
export function TipGuide({ text }: { text: string }) {
  const { Colors, Fonts } = R;
  return (
    <View style={styles.guide}>
      <AppText
        style={[styles.text, styles.what, { color: Colors.tipTextDescription, fontFamily: Fonts.bold }]}
        text={R.I18n.t('tip_description')}
      />
      <AppText style={[styles.text, { color: Colors.tipTextGuide }]} text={text} />
    </View>
  );
}

const styles = StyleSheet.create({
  guide: { gap: 4, padding: 16 },
  text: { fontSize: 14, textAlign: 'center' },
  what: { fontSize: 16 },
});
