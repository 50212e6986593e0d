import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';

/** A white cover with a spinner: over all of its parent, or with another type in the normal layout. */
export function LoadingView({ type = 'absolute' }: { type?: string }) {
  return (
    <View
      aria-busy
      style={[type === 'absolute' ? StyleSheet.absoluteFill : styles.view, { backgroundColor: R.Colors.white }]}
    >
      <ActivityIndicator aria-hidden size="large" color={R.Colors.primary} style={styles.view} />
    </View>
  );
}

const styles = StyleSheet.create({ view: { flex: 1 } });
