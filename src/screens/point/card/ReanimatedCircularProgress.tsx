import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';

import { useIsShown } from '#/core/hooks/useIsShown';
import { useLazyRef } from '#/core/hooks/useLazyRef';
import { moveTo } from '#/uikit/motion/motion';
import { CircularProgress, type CircularProgressProps } from '#/uikit/progress/CircularProgress';

/** Gives the member time to look at the ring before it moves. */
const DELAY = 300;

interface ReanimatedCircularProgressProps extends Omit<CircularProgressProps, 'children'> {
  children?: () => ReactNode;
}

/**
 * A ring that begins at `fill` and later moves to each new value while its screen is in front. To a smaller value, it
 * grows from zero.
 */
export function ReanimatedCircularProgress({ fill, children, ...ring }: ReanimatedCircularProgressProps) {
  const target = fill < 0.01 ? 0 : Math.min(fill, 100);
  const value = useLazyRef(() => new Animated.Value(target));
  const [shown, setShown] = useState(target);
  const latest = useRef(target);
  const isShown = useIsShown();

  useEffect(() => {
    const listener = value.addListener((moved) => {
      latest.current = moved.value;
      setShown(moved.value);
    });
    return () => {
      value.removeListener(listener);
      value.stopAnimation();
    };
  }, [value]);

  useEffect(() => {
    if (!isShown) return undefined;
    const timer = setTimeout(() => {
      if (latest.current === target) return;
      if (latest.current > target) value.setValue(0);
      moveTo(value, target, { duration: 1000, changesSize: true }).start();
    }, DELAY);
    return () => clearTimeout(timer);
  }, [isShown, target, value]);

  return (
    <CircularProgress {...ring} fill={shown}>
      {children}
    </CircularProgress>
  );
}
