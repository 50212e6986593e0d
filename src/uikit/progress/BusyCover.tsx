import { StyleSheet, View } from 'react-native';

import { Spinner, type SpinnerProps } from './Spinner';

interface BusyCoverProps extends Pick<SpinnerProps, 'color' | 'label'> {
  /** How much of what lies beneath is hidden, from 0 to 1. */
  dimming?: number;
}

/** Lies over its parent while something is on its way, and keeps presses from it. */
export function BusyCover({ dimming = 0.15, ...spinner }: BusyCoverProps) {
  return (
    <View aria-busy style={[styles.cover, { backgroundColor: `rgba(0, 0, 0, ${dimming})` }]}>
      <Spinner {...spinner} />
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', zIndex: 10 },
});
