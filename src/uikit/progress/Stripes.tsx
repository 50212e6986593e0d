/*
 * Draws a row of slanted lines to lay over a fill that clips them. The default look fades from
 * white to clear, with the same colours as the bar's gloss.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { StyleSheet } from 'react-native';

export const shine = ['rgba(255, 255, 255, 1)', 'rgba(255, 255, 255, 0)'] as const;

export interface StripesLook {
  /** Distance from one line to the next. */
  step: number;
  /** Width of a line. */
  width: number;
  opacity: number;
  colors: readonly [string, string];
}

const glossy: StripesLook = { step: 16, width: 6, opacity: 0.45, colors: shine };

/** Slanted lines across a bar of this width. */
export const Stripes = memo(function Stripes({ width, look = glossy }: { width: number; look?: StripesLook }) {
  const { step, colors, opacity } = look;
  // Rounded up so that the lines reach the right end: a width of 192 with a step of 16 gives 12
  // lines, and a width of 0 gives none.
  return Array.from({ length: Math.ceil(width / step) }, (_, index) => (
    <LinearGradient
      key={index}
      colors={colors}
      style={[styles.stripe, { left: index * step, opacity, width: look.width }]}
    />
  ));
});

const styles = StyleSheet.create({
  stripe: { bottom: -8, position: 'absolute', top: -8, transform: [{ rotate: '45deg' }] },
});
