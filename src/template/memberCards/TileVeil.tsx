import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';

/** Covers each tile while a press on one of them is opening another page. */
export function TileVeil({ isPressed, inset = 0 }: { isPressed: boolean; inset?: number }) {
  return (
    <View style={[styles.veil, { bottom: inset, top: inset }]}>
      {isPressed && <ActivityIndicator aria-hidden color={R.Colors.primary} />}
    </View>
  );
}

const styles = StyleSheet.create({
  veil: { ...StyleSheet.absoluteFill, alignItems: 'center', backgroundColor: '#FFFFFFCC', justifyContent: 'center' },
});
