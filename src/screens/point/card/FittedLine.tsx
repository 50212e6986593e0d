import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

interface FittedLineProps {
  width: number;
  children: ReactNode;
}

/** Shrinks a line that is too wide, so that numbers are never cut off. */
export function FittedLine({ width, children }: FittedLineProps) {
  const [natural, setNatural] = useState(0);
  const scale = natural > width ? width / natural : 1;
  return (
    <View style={[styles.place, { width }]}>
      <View style={styles.room}>
        <View
          onLayout={({ nativeEvent }) => setNatural(nativeEvent.layout.width)}
          style={{ transform: [{ scale }], transformOrigin: 'bottom' }}
        >
          {children}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { alignItems: 'center', height: '100%', pointerEvents: 'none' },
  // Wider than any line, so that no line wraps before it is measured.
  room: { alignItems: 'center', height: '100%', justifyContent: 'center', width: 1000 },
});
