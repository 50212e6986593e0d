/*
 * Draws a framed box with a title, a rule, a description and a shaded list of advice. The list
 * comes from `advice`, so a line is added or moved there and not in the markup.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

/**
 * `inset` becomes the left margin, in steps of 12 for each level. `as const` keeps the texts as
 * literal locale keys, and since they also serve as React keys, each may appear once.
 */
const advice = [
  { text: 'delivery_banner_guideline_1a', inset: 0 },
  { text: 'delivery_banner_guideline_1b', inset: 12 },
  { text: 'delivery_banner_guideline_2a', inset: 0 },
  { text: 'delivery_banner_guideline_2b', inset: 12 },
  { text: 'delivery_banner_guideline_2c', inset: 24 },
] as const;

/** Tips for members whose address was not found. */
export function DeliveryAlertBanner() {
  // `grey80` is renamed to `color` so that it can go into the styles by shorthand.
  const { grey30, grey50, grey80: color } = R.Colors;
  return (
    <View style={[styles.box, { borderColor: grey50 }]}>
      <AppText style={[styles.title, { color, fontFamily: R.Fonts.bold }]} text={R.I18n.t('delivery_banner_title')} />
      <View style={[styles.rule, { backgroundColor: grey50 }]} />
      <AppText style={[styles.text, styles.centred, { color }]} text={R.I18n.t('delivery_banner_description')} />
      <View style={[styles.advice, { backgroundColor: grey30 }]}>
        {advice.map(({ text, inset }) => (
          <AppText key={text} style={[styles.text, { color, marginLeft: inset }]} text={R.I18n.t(text)} />
        ))}
      </View>
    </View>
  );
}

/**
 * Centring is a style of its own, because the advice shares `text` but stays at the left.
 */
const styles = StyleSheet.create({
  box: { borderRadius: 8, borderWidth: 2, gap: 8, padding: 16 },
  title: { fontSize: 16, textAlign: 'center' },
  rule: { height: 2 },
  text: { fontSize: 13, lineHeight: 20 },
  centred: { textAlign: 'center' },
  advice: { borderRadius: 4, padding: 12 },
});
