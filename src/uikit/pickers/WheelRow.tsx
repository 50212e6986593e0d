/*
 * Sets its children side by side in a row as high as a wheel and first draws a translucent grey
 * band, so that the children come on top of it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { wheelHeight } from './Wheel';

/** Wheels side by side, with the mark across them. */
export function WheelRow({ children }: { children: ReactNode }) {
  return (
    <View style={[styles.row, { height: wheelHeight() }]}>
      <View style={styles.mark} />
      {children}
    </View>
  );
}

/**
 * The mark has no `top`: being absolute, it takes no room in the row, and the row's `alignItems`
 * centres it vertically.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', marginBottom: 16, marginHorizontal: 16 },
  mark: {
    backgroundColor: '#d5d5d5',
    borderRadius: 8,
    height: 36,
    left: 0,
    opacity: 0.6,
    position: 'absolute',
    right: 0,
  },
});
