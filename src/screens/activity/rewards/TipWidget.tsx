/*
 * Draws the card that invites the member to tip: a coloured square with a short text as its logo,
 * then a title and a description. Texts and colours come from the registry R, and a press goes to
 * the parent, which decides what opens.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { CardView } from '#/uikit/layout/CardView';
import { AppText } from '#/uikit/text/AppText';

/** Leads to the tips: points can also go to the staff. */
export function TipWidget({ onPress }: { onPress: () => void }) {
  const { tipStaffLogoBackground: backgroundColor } = R.Colors;
  return (
    <PressArea onPress={onPress}>
      <CardView cornerRadius={8} style={styles.card}>
        <View style={[styles.logo, { backgroundColor }]}>
          <AppText numberOfLines={1} style={styles.logoText} text={R.I18n.t('tip_widget_logo')} />
        </View>
        <View style={styles.texts}>
          <AppText
            numberOfLines={2}
            style={[styles.title, { fontFamily: R.Fonts.bold }]}
            text={R.I18n.t('tip_widget_title')}
          />
          <AppText numberOfLines={2} style={styles.description} text={R.I18n.t('tip_widget_description')} />
        </View>
      </CardView>
    </PressArea>
  );
}

/**
 * The minimum height is the logo's 64 plus 8 of padding above and below, 80 in all. The texts take
 * the remaining width, so a long title wraps instead of running out of the card.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', flexDirection: 'row', gap: 12, minHeight: 80, padding: 8 },
  logo: { alignItems: 'center', borderRadius: 4, height: 64, justifyContent: 'center', width: 64 },
  logoText: { color: 'white', fontSize: 12 },
  texts: { flex: 1, gap: 4 },
  title: { fontSize: 16 },
  description: { fontSize: 12 },
});
