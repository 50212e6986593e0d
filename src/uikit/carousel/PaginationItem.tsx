import { type ReactNode, useEffect } from 'react';
import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { moveTo } from '#/uikit/motion/motion';

export interface PaginationItemProps {
  actived?: boolean;
  activeColor?: string;
  inactiveColor?: string;
  inactiveScale?: number;
  width?: number;
  height?: number;
  style?: StyleProp<ViewStyle>;
  /** Shown in place of the disc. */
  customView?: ReactNode;
}

const whole = { inputRange: [0, 1], extrapolate: 'clamp' as const };

/** A page dot. It grows and changes its colour when its page is shown. */
export function PaginationItem(props: PaginationItemProps) {
  const { actived = false, activeColor = '#1e1e1e', inactiveColor = '#d5d5d5', inactiveScale = 0.75 } = props;
  const { width = 8, height = 8, style, customView } = props;
  const progress = useLazyRef(() => new Animated.Value(0));
  useEffect(() => {
    // The native driver cannot animate colours, and the size depends on the same value.
    const motion = moveTo(progress, actived ? 1 : 0, { duration: 250, changesSize: true });
    motion.start();
    return () => motion.stop();
  }, [actived, progress]);
  const scale = progress.interpolate({ ...whole, outputRange: [inactiveScale, 1] });
  const backgroundColor = progress.interpolate({ ...whole, outputRange: [inactiveColor, activeColor] });
  return (
    <Animated.View style={[styles.place, { transform: [{ scale }] }, style]}>
      {customView || <Animated.View style={{ width, height, borderRadius: height / 2, backgroundColor }} />}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ place: { alignItems: 'center', justifyContent: 'center' } });
