/*
 * Turns its children by looping one animated value from 0 to 1 and mapping it to an angle. An
 * effect starts the loop, and its cleanup stops and resets it when `animating` changes or the view
 * unmounts.
 */
import { type ReactNode, useEffect } from 'react';
import { Animated, Easing, type StyleProp, View, type ViewStyle } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { useEffectEvent } from '#/platform/useEffectEvent';

import { nativeDriver } from './nativeDriver';

interface RotateViewProps {
  animating?: boolean;
  /** Duration of a turn, in milliseconds. A change applies from the next start. */
  duration?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Rotates its content until `animating` is false, and then puts it upright again. */
export function RotateView({ animating = true, duration = 1500, style, children }: RotateViewProps) {
  const turn = useLazyRef(() => new Animated.Value(0));
  // Reads the duration of the latest render without making it a dependency of the effect, so a new
  // duration does not interrupt a running turn. An endless animation must not count as an
  // interaction, or work that waits for interactions to finish would be held up.
  const createSpin = useEffectEvent(() =>
    Animated.loop(
      Animated.timing(turn, {
        toValue: 1,
        duration,
        easing: Easing.linear,
        isInteraction: false,
        useNativeDriver: nativeDriver,
      }),
    ),
  );
  useEffect(() => {
    if (!animating) return undefined;
    const spin = createSpin();
    spin.start();
    return () => {
      spin.stop();
      // Stopping alone would leave the content at the angle it had reached.
      turn.setValue(0);
    };
  }, [animating, turn]);
  // 0.25 gives 90 degrees. Both ends look the same, so the loop restarts without a visible jump.
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return (
    <View style={style}>
      <Animated.View style={{ transform: [{ rotate }] }}>{children}</Animated.View>
    </View>
  );
}
