import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { StyleSheet } from 'react-native';

export const shine = ['rgba(255, 255, 255, 1)', 'rgba(255, 255, 255, 0)'] as const;

const STEP = 16;

/** Slanting lines over a bar of this width. */
export const Stripes = memo(function Stripes({ width }: { width: number }) {
  return Array.from({ length: Math.ceil(width / STEP) }, (_, index) => (
    <LinearGradient key={index} colors={shine} style={[styles.stripe, { left: index * STEP }]} />
  ));
});

const styles = StyleSheet.create({
  stripe: { bottom: -8, opacity: 0.45, position: 'absolute', top: -8, transform: [{ rotate: '45deg' }], width: 6 },
});
