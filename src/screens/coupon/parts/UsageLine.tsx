/*
 * Shows an icon beside a translated sentence in which the moment of use is underlined. Icon and
 * moment both come from usageLook, so they agree.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';
import { I18nText } from '#/uikit/text/I18nText';
import { Icon } from '#/uikit/text/Icon';

import { usageLook } from './usage';

/** Tells when to show the coupon. Stands at the left of the button on upright tickets. */
export function UsageLine({ displayUsage }: { displayUsage: string }) {
  const { icon, when } = usageLook(displayUsage);
  // Used for the sentence and again for the word set into it, which is a text of its own and adds
  // the underline.
  const text = [styles.text, { color: R.Colors.light_black }];
  return (
    <View style={styles.row}>
      <Icon name={icon} size={20} color={R.Colors.primary} />
      <I18nText
        text="coupon_redeem_description"
        opts={{ value: () => <AppText style={[text, styles.underlined]} text={when} /> }}
        textStyle={text}
        containerStyle={styles.words}
      />
    </View>
  );
}

/**
 * The words may shrink, so they wrap beside the icon.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 4 },
  words: { flexShrink: 1 },
  text: { fontSize: 10 },
  underlined: { textDecorationLine: 'underline' },
});
