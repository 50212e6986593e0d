/*
 * Draws a title on a single line, centred in a rounded bar that takes its colours, font and side
 * margins from R.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

/** The title of a member card that was used. */
export function ProductLabel({ product }: { product: { title?: string } }) {
  const { Colors, Dimens, Fonts } = R;
  return (
    <View style={[styles.label, { backgroundColor: Colors.subscriptionLabel, marginHorizontal: Dimens.MARGIN_LARGE }]}>
      <AppText
        numberOfLines={1}
        style={[styles.title, { color: Colors.white, fontFamily: Fonts.memberTitleText }]}
        text={product.title}
      />
    </View>
  );
}

/**
 * The bar's height is fixed at 24, which has no room for a second line of size 16.
 */
const styles = StyleSheet.create({
  label: { alignItems: 'center', borderRadius: 2, height: 24, justifyContent: 'center' },
  title: { fontSize: 16 },
});
