/*
 * Moves an animated offset left and right and lets a spring bring it back to 0.
 */
import { useCallback } from 'react';
import { Animated, Easing } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { wantsReducedMotion } from '#/platform/reducedMotion';
import { nativeDriver } from '#/uikit/motion/nativeDriver';

const easing = Easing.bezier(0.35, 0.7, 0.5, 0.7);

/** Shakes a view sideways, like a head that says no. */
export function useAnimatedShake() {
  const offset = useLazyRef(() => new Animated.Value(0));
  // Kept stable by `useCallback`, as callers list `shake` among an effect's dependencies.
  const shake = useCallback(() => {
    if (wantsReducedMotion()) return;
    // Four moves of 80 ms take 320 ms before the spring starts.
    const steps = [5, -5, 5, -5].map((toValue) =>
      Animated.timing(offset, { toValue, duration: 80, easing, useNativeDriver: nativeDriver }),
    );
    const rest = Animated.spring(offset, { toValue: 0, mass: 0.5, useNativeDriver: nativeDriver });
    Animated.sequence([...steps, rest]).start();
  }, [offset]);
  return { shake, animatedStyle: { transform: [{ translateX: offset }] } };
}
