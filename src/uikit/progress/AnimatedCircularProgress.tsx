import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';

import { CircularProgress, type CircularProgressProps } from './CircularProgress';

export interface AnimatedCircularProgressHandle {
  /** Draws the ring again, for when the app returns to the foreground. */
  forceUpdateAfterBackground(): void;
}

interface AnimatedCircularProgressProps extends Omit<CircularProgressProps, 'fill'> {
  fill?: number;
  tension?: number;
  friction?: number;
  ref?: Ref<AnimatedCircularProgressHandle>;
}

/** A ring that springs to each new fill. For a smaller fill, it starts again from 0. */
export function AnimatedCircularProgress(props: AnimatedCircularProgressProps) {
  const { fill = 0, tension = 7, friction = 10, ref, ...ring } = props;
  const value = useLazyRef(() => new Animated.Value(0));
  const [fillValue, setFillValue] = useState(0);
  const previousFill = useRef(0);

  useEffect(() => {
    const listener = value.addListener((shown) => setFillValue(shown.value));
    return () => {
      value.removeListener(listener);
      value.stopAnimation();
    };
  }, [value]);

  useEffect(() => {
    if (fill < previousFill.current) value.setValue(0);
    previousFill.current = fill;
    // No native driver, because React renders each step of the ring.
    Animated.spring(value, { toValue: fill, tension, friction, useNativeDriver: false }).start();
  }, [value, fill, tension, friction]);

  useImperativeHandle(ref, () => ({
    forceUpdateAfterBackground() {
      value.setValue(fill < 0.01 ? fill + 0.01 : fill - 0.01);
      Animated.timing(value, { toValue: fill, duration: 160, useNativeDriver: false }).start();
    },
  }));

  return <CircularProgress {...ring} fill={fillValue} />;
}
