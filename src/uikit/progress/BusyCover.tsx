import { StyleSheet, View } from 'react-native';

import { Spinner, type SpinnerProps } from './Spinner';

interface BusyCoverProps extends Pick<SpinnerProps, 'color' | 'label'> {
  /** Opacity of the cover, from 0 to 1. */
  dimming?: number;
}

/** Covers its parent while something is loading, and blocks presses. */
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
