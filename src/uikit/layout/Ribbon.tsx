import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

/** A short text across the top right corner of its parent. */
export function Ribbon({ text, color = R.Colors.silver }: { text?: string; color?: string }) {
  return (
    <>
      <View style={[styles.corner, { borderBottomColor: color, borderLeftColor: color }]} />
      <View style={styles.band}>
        <AppText
          numberOfLines={2}
          maxFontSizeMultiplier={1}
          style={[styles.text, { color: R.Colors.currentStoreTitleText }]}
          text={text}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  // The view itself has no size, so its four borders meet in the middle. Two of them make the triangle.
  corner: {
    borderColor: 'transparent',
    borderWidth: 32,
    height: 0,
    position: 'absolute',
    right: 0,
    top: 0,
    transform: [{ rotate: '180deg' }],
    width: 0,
  },
  band: {
    height: 24,
    justifyContent: 'center',
    position: 'absolute',
    right: -6,
    top: 13,
    transform: [{ rotate: '45deg' }, { translateY: -8 }],
    width: 64,
  },
  text: { fontSize: 10, lineHeight: 12, textAlign: 'center' },
});
