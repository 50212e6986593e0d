import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

/** A few words across the top right corner of the view that it stands in. */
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
  // Four borders without a box between them meet in its middle: two of them make the triangle.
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
