import { type ReactNode, useRef } from 'react';
import { Pressable, type PressableProps } from 'react-native';

export interface TouchableDetectorProps extends Omit<PressableProps, 'onPress' | 'children'> {
  /** Number of taps that call `onPress`. */
  timers?: number;
  /** The longest pause between two taps, in milliseconds. */
  duration?: number;
  onPress?: () => void;
  children?: ReactNode;
}

/** A hidden button: only a quick series of taps triggers it, and a single tap has no visible effect. */
export function TouchableDetector(props: TouchableDetectorProps) {
  const { timers = 7, duration = 2000, disabled = false, onPress, children, ...area } = props;
  const series = useRef({ taps: 0, last: 0 }).current;
  if (disabled) return children;
  const tap = () => {
    const now = Date.now();
    series.taps = now - series.last <= duration ? series.taps + 1 : 1;
    series.last = now;
    if (series.taps < timers) return;
    series.taps = 0;
    onPress?.();
  };
  return (
    <Pressable accessible={false} tabIndex={-1} {...area} onPress={tap}>
      {children}
    </Pressable>
  );
}
