import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';

/** A white view with a spinner. It covers its parent. With another type than 'absolute' it is part of the layout. */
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
