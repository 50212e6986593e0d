import { Animated, type EasingFunction } from 'react-native';

import { wantsReducedMotion } from '#/platform/reducedMotion';

import { nativeDriver } from './nativeDriver';

interface Motion {
  duration: number;
  easing?: EasingFunction;
  /** Set it for sizes: unlike positions and opacities, they can only be animated on the JavaScript thread. */
  changesSize?: boolean;
}

/** Animates a value. For members who have reduced motion on their phone, it changes at once. */
export function moveTo(
  value: Animated.Value,
  toValue: number,
  { duration, easing, changesSize = false }: Motion,
): Animated.CompositeAnimation {
  return Animated.timing(value, {
    toValue,
    duration: wantsReducedMotion() ? 0 : duration,
    easing,
    useNativeDriver: nativeDriver && !changesSize,
  });
}
