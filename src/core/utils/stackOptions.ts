import {
  type StackCardInterpolatedStyle,
  type StackCardInterpolationProps,
  type StackNavigationOptions,
  TransitionSpecs,
} from '@react-navigation/stack';
import { Animated } from 'react-native';

/** Where a card stands at a progress: 0 off the screen, 1 in place, 2 covered by the next card. */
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

/** Properties of every stack itself: covered screens stay on the phone's own pile of views. */
export const stackNavigationProps = { detachInactiveScreens: false };

/** Screen options of the app's stacks, with the caller's merged over them field by field. */
export function createNavigatorConfigsV6(
  options: StackNavigationOptions = {},
  overscroll = false,
): StackNavigationOptions {
  const defaults: StackNavigationOptions = {
    // Browsers get no transition without it, and no event at its end, on which pages and maps start.
    animation: 'default',
    gestureEnabled: false,
    // Covered screens keep their timers and their scroll position.
    detachPreviousScreen: false,
    cardStyle: { shadowColor: 'transparent', backgroundColor: 'transparent' },
    cardStyleInterpolator: horizontalSlide(overscroll ? OVERSCROLL_SLIDE : SLIDE),
    transitionSpec: { open: TransitionSpecs.TransitionIOSSpec, close: TransitionSpecs.TransitionIOSSpec },
  };
  return mergeDeep(defaults as Fields, options as Fields);
}
