/*
 * Places whatever `renderDot` returns for each index from 0 in a centred row. Each dot has a
 * margin of 4 on both sides, so neighbours stand 8 apart, and a count of 0 leaves the row empty.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface DotRowProps {
  numberOfPage: number;
  renderDot: (index: number) => ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Arranges page dots in a row. */
export function DotRow({ numberOfPage, renderDot, style }: DotRowProps) {
  return (
    <View style={[styles.row, style]}>
      {Array.from({ length: numberOfPage }, (_, index) => (
        <View key={index} style={styles.place}>
          {renderDot(index)}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flex: 1, flexDirection: 'row', justifyContent: 'center' },
  place: { marginHorizontal: 4 },
});
