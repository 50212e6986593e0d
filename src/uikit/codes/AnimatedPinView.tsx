import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { moveTo } from '#/uikit/motion/motion';
import { Layer } from '#/uikit/popups/Layer';

interface AnimatedPinViewProps {
  visible: boolean;
  /** The card comes later than the ground, and settles from a greater size. */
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
  holdsPopups?: boolean;
  children?: ReactNode;
}

/** Shows and hides a card over the whole screen. */
export function AnimatedPinView(props: AnimatedPinViewProps) {
  const { visible, animated = false, style, label, onRequestClose, holdsPopups, children } = props;
  const { onAnimationEnd, animationThreshold = 0 } = props;
  const showValue = useLazyRef(() => new Animated.Value(visible ? 1 : 0));
  const wasVisible = useRef(visible);
  const [isGone, setGone] = useState(!visible);
  if (visible && isGone) setGone(false);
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
      if (finished && !visible) setGone(true);
    });
    return () => {
      showValue.removeListener(listener);
      showValue.stopAnimation();
    };
  }, [visible, showValue]);

  const appearance = {
    pointerEvents: visible ? 'auto' : 'none',
    opacity: animated ? showValue.interpolate({ inputRange: [0, 0.7, 1], outputRange: [0, 0, 1] }) : showValue,
    transform: animated
      ? [{ scale: showValue.interpolate({ inputRange: [0.3, 1], outputRange: [1.03, 1], extrapolate: 'clamp' }) }]
      : [],
  } as const;
  return (
    <Layer visible={!isGone} label={label} onRequestClose={onRequestClose} holdsPopups={holdsPopups}>
      <Animated.View style={[style, appearance]}>{children}</Animated.View>
    </Layer>
  );
}
