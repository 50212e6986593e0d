import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

/** One state of a control under its name. `wide` gives it a phone's full width. */
export function State({ name, wide, children }: { name: string; wide?: boolean; children: ReactNode }) {
  return (
    <View style={[styles.state, wide && styles.wide]} testID={`state-${name}`}>
      <Text style={styles.name}>{name}</Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  state: { padding: 12, gap: 6, minWidth: 160 },
  wide: { width: '100%', maxWidth: 430 },
  name: { fontSize: 11, color: '#595959' },
});
