import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, Modal, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { lifecycle } from '#/platform/lifecycle';
import { moveTo } from '#/uikit/motion/motion';

interface AnimatedPinViewProps {
  visible: boolean;
  /** A layer over its siblings that fades and scales, in place of a modal of the system. */
  animated?: boolean;
  /** Of the full-screen layer that holds the child. */
  style?: StyleProp<ViewStyle>;
  /** Called once for each showing and hiding, when no more than `animationThreshold` (0 to 1) of the way is left. */
  onAnimationEnd?: () => void;
  animationThreshold?: number;
  /** What screen readers call the card. */
  label?: string;
  /** The member pressed the phone's back button. */
  onRequestClose?: () => void;
  children?: ReactNode;
}

/** Shows and hides a card over the whole screen. */
export function AnimatedPinView(props: AnimatedPinViewProps) {
  const { visible, animated = false, style, label, onRequestClose, children } = props;
  const { onAnimationEnd, animationThreshold = 0 } = props;
  const showValue = useLazyRef(() => new Animated.Value(visible ? 1 : 0));
  const wasVisible = useRef(visible);
  const [isGone, setGone] = useState(!visible);
  const latest = useRef({ onAnimationEnd, animationThreshold });
  useEffect(() => {
    latest.current = { onAnimationEnd, animationThreshold };
  });

  useEffect(() => {
    if (wasVisible.current === visible) return;
    wasVisible.current = visible;
    const target = visible ? 1 : 0;
    const listener = showValue.addListener(({ value }) => {
      if (Math.abs(target - value) > Math.min(Math.max(latest.current.animationThreshold, 0), 1)) return;
      showValue.removeListener(listener);
      latest.current.onAnimationEnd?.();
    });
    moveTo(showValue, target, { duration: 375, easing: Easing.inOut(Easing.quad) }).start(({ finished }) => {
      if (finished) setGone(!visible);
    });
    return () => {
      showValue.removeListener(listener);
      showValue.stopAnimation();
    };
  }, [visible, showValue]);

  useEffect(() => {
    if (!animated || !visible || !onRequestClose) return;
    return lifecycle.onBackButton(() => {
      onRequestClose();
      return true;
    });
  }, [animated, visible, onRequestClose]);

  if (!animated) {
    return (
      <Modal
        transparent
        statusBarTranslucent
        animationType="fade"
        aria-label={label}
        visible={visible}
        onRequestClose={onRequestClose}
      >
        <View style={style}>{children}</View>
      </Modal>
    );
  }
  const appearance = {
    // Out of reach for screen readers and the keyboard too while it is hidden.
    display: isGone && !visible ? 'none' : 'flex',
    pointerEvents: visible ? 'auto' : 'none',
    opacity: showValue.interpolate({ inputRange: [0, 0.7, 1], outputRange: [0, 0, 1] }),
    transform: [
      { scale: showValue.interpolate({ inputRange: [0.3, 1], outputRange: [1.03, 1], extrapolate: 'clamp' }) },
    ],
  } as const;
  return <Animated.View style={[styles.layer, style, appearance]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 1000 },
});
