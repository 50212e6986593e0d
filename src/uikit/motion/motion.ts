import { AccessibilityInfo, Animated, type EasingFunction } from 'react-native';

import { nativeDriver } from './nativeDriver';

let isReduced: boolean | undefined;

export function wantsReducedMotion(): boolean {
  if (isReduced === undefined) {
    const take = (reduced: boolean) => {
      isReduced = reduced;
    };
    take(false);
    AccessibilityInfo.addEventListener('reduceMotionChanged', take);
    AccessibilityInfo.isReduceMotionEnabled().then(take, () => undefined);
  }
  return isReduced === true;
}

interface Motion {
  duration: number;
  easing?: EasingFunction;
  /** Sizes cannot be moved outside the script thread; places and opacities can. */
  changesSize?: boolean;
}

/** Moves a value over a time, or at once for members who asked their phone for less motion. */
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
