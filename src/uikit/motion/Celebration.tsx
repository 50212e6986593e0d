/*
 * Lays an animation over the area of its parent, hidden from screen readers. It keeps no state and
 * does not remove itself at the end, so the parent has to unmount it, for example in `onEnd`.
 */
import { StyleSheet, View } from 'react-native';

import { AnimationView } from '#/platform/animation';
import type { AnimationAsset } from '#/resource/animations';

export const CELEBRATION_TIME = 4000;

/** Plays an animation once over the whole screen. The member can use the screen meanwhile. */
export function Celebration({ source, onEnd }: { source: AnimationAsset; onEnd: () => void }) {
  return (
    <View aria-hidden testID="celebration" style={styles.overlay}>
      <AnimationView
        autoPlay
        softwareRendering
        source={source}
        duration={CELEBRATION_TIME}
        resizeMode="cover"
        onEnd={onEnd}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

/**
 * Without `pointerEvents: 'none'` the overlay would catch every touch meant for the screen below.
 */
const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, pointerEvents: 'none', zIndex: 999 },
});
