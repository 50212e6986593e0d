import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, Easing, type StyleProp, View, type ViewStyle } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';

import { nativeDriver } from './nativeDriver';

interface RotateViewProps {
  animating?: boolean;
  /** Of a turn, in milliseconds; another one counts from the next start. */
  duration?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Turns its content without end, and upright again when it stops. */
export function RotateView({ animating = true, duration = 1500, style, children }: RotateViewProps) {
  const turn = useLazyRef(() => new Animated.Value(0));
  const latest = useRef(duration);
  useEffect(() => {
    latest.current = duration;
  });
  useEffect(() => {
    if (!animating) return undefined;
    const spin = Animated.loop(
      Animated.timing(turn, {
        toValue: 1,
        duration: latest.current,
        easing: Easing.linear,
        isInteraction: false,
        useNativeDriver: nativeDriver,
      }),
    );
    spin.start();
    return () => {
      spin.stop();
      turn.setValue(0);
    };
  }, [animating, turn]);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return (
    <View style={style}>
      <Animated.View style={{ transform: [{ rotate }] }}>{children}</Animated.View>
    </View>
  );
}
