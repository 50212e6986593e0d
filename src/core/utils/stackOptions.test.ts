/*
 * Checks how a caller's options merge into the defaults, and where the slide puts a card. The
 * interpolator is called directly with fixed progress values, so no navigator or running animation
 * is needed.
 */
import { Animated, StyleSheet } from 'react-native';

import { createNavigatorConfigsV6 } from './stackOptions';

test('options of one stack change neither the other defaults nor other stacks', () => {
  const changed = createNavigatorConfigsV6({ headerShown: false, cardStyle: { backgroundColor: 'white' } });
  expect(changed).toMatchObject({ gestureEnabled: false, headerShown: false });
  expect(changed.cardStyle).toEqual({ flex: 1, shadowColor: 'transparent', backgroundColor: 'white' });
  expect(createNavigatorConfigsV6().cardStyle).toMatchObject({ backgroundColor: 'transparent' });
});

// Both progress values are added and mapped to widths of 400: 0.2 gives 0.8 * 400 = 320, and 1 +
// 0.5 gives -0.5 * 400 = -200. With overscroll, 0.2 and 1 + 0.2 still lie in the resting
// stretches.
test.each([
  [false, 0.2, undefined, 320],
  [true, 0.2, undefined, 400],
  [false, 1, 0.5, -200],
  [true, 1, 0.2, 0],
  [true, 1, 1, -400],
])('with overscroll %s, a card at progress %f under one at %s has the offset %i', (overscroll, own, next, expected) => {
  const slide = createNavigatorConfigsV6({}, overscroll).cardStyleInterpolator;
  const progress = (value: number) => ({ progress: new Animated.Value(value) });
  const { cardStyle } = slide?.({
    current: progress(own),
    next: next === undefined ? undefined : progress(next),
    inverted: new Animated.Value(1),
    layouts: { screen: { width: 400, height: 800 } },
  } as never) as { cardStyle: object };
  const [{ translateX }] = StyleSheet.flatten(cardStyle as { transform: [{ translateX: Animated.Value }] }).transform;
  expect((translateX as unknown as { __getValue(): number }).__getValue()).toBeCloseTo(expected);
});
