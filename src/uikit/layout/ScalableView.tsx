/*
 * Reveals its children by running one value from 0 to 1, after a pause of half a second, and
 * deriving both height and opacity from it.
 */
import { type ReactNode, useEffect } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { moveTo } from '#/uikit/motion/motion';

const START_AFTER = 500;

interface ScalableViewProps {
  /** The final height. */
  size: number;
  style?: StyleProp<ViewStyle>;
  onFinish?: () => void;
  children?: ReactNode;
}

/** Grows to its height shortly after it first appears. */
export function ScalableView({ size, style, onFinish, children }: ScalableViewProps) {
  const growth = useLazyRef(() => new Animated.Value(0));
  const finish = useEffectEvent(() => onFinish?.());
  useEffect(() => {
    const growing = Animated.sequence([
      Animated.delay(START_AFTER),
      moveTo(growth, 1, { duration: 1000, changesSize: true }),
    ]);
    // Unmounting stops the animation, which ends it with `finished` false, so `onFinish` is called
    // only after a complete run.
    growing.start(({ finished }) => finished && finish());
    return () => growing.stop();
  }, [growth]);
  // The animation does not depend on `size`, so a new size applies without a restart: halfway, a
  // size of 200 gives a height of 100.
  const height = growth.interpolate({ inputRange: [0, 1], outputRange: [0, size] });
  return <Animated.View style={[style, { height, opacity: growth, overflow: 'hidden' }]}>{children}</Animated.View>;
}
