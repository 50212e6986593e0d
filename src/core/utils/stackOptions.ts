import {
  type StackCardInterpolatedStyle,
  type StackCardInterpolationProps,
  type StackNavigationOptions,
  TransitionSpecs,
} from '@react-navigation/stack';
import { Animated } from 'react-native';

import { wantsReducedMotion } from '#/platform/reducedMotion';

/** A card's position at each progress: 0 off the screen, 1 in place, 2 covered by the next card. */
const SLIDE = { progress: [0, 1, 2], offset: [1, 0, -1] };
/** Holds each card still for the first fifth of both halves. */
const OVERSCROLL_SLIDE = { progress: [0, 0.2, 1, 1.2, 2], offset: [1, 1, 0, 0, -1] };

function horizontalSlide({ progress: inputRange, offset }: typeof SLIDE) {
  return ({ current, next, inverted, layouts }: StackCardInterpolationProps): StackCardInterpolatedStyle => {
    const clamped = (progress: Animated.AnimatedInterpolation<number>) =>
      progress.interpolate({ inputRange: [0, 1], outputRange: [0, 1], extrapolate: 'clamp' });
    const covered = next ? clamped(next.progress) : 0;
    const translateX = Animated.multiply(
      Animated.add(clamped(current.progress), covered).interpolate({
        inputRange,
        outputRange: offset.map((widths) => widths * layouts.screen.width),
        extrapolate: 'clamp',
      }),
      inverted,
    );
    return { cardStyle: { transform: [{ translateX }] } };
  };
}

const AT_ONCE = { animation: 'timing', config: { duration: 0 } } as const;

/** How a card moves. Read for each transition, because members can change the setting while the app runs. */
const motion = {
  get open() {
    // Not without a transition: pages and maps wait for its end.
    return wantsReducedMotion() ? AT_ONCE : TransitionSpecs.TransitionIOSSpec;
  },
  get close() {
    return this.open;
  },
};

type Fields = { [name: string]: unknown };

function isPlainRecord(value: unknown): value is Fields {
  return typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;
}

function mergeDeep(base: Fields, changes: Fields): Fields {
  const merged = { ...base };
  for (const [name, value] of Object.entries(changes)) {
    const present = merged[name];
    merged[name] = isPlainRecord(present) && isPlainRecord(value) ? mergeDeep(present, value) : value;
  }
  return merged;
}

/** Props of every stack navigator: covered screens stay attached to the phone's view hierarchy. */
export const stackNavigationProps = { detachInactiveScreens: false };

/** Screen options of the app's stacks. The caller's options override them field by field. */
export function createNavigatorConfigsV6(
  options: StackNavigationOptions = {},
  overscroll = false,
): StackNavigationOptions {
  const defaults: StackNavigationOptions = {
    // Without it, browsers show no transition and send no event at its end, for which pages and maps wait.
    animation: 'default',
    gestureEnabled: false,
    // Covered screens keep their timers and their scroll position.
    detachPreviousScreen: false,
    // In browsers, a card without `flex` grows with its page. A list would then draw all its rows.
    cardStyle: { flex: 1, shadowColor: 'transparent', backgroundColor: 'transparent' },
    cardStyleInterpolator: horizontalSlide(overscroll ? OVERSCROLL_SLIDE : SLIDE),
    transitionSpec: motion,
  };
  return mergeDeep(defaults as Fields, options as Fields);
}
