import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { moveTo } from '#/uikit/motion/motion';
import { Layer } from '#/uikit/popups/Layer';

interface AnimatedPinViewProps {
  visible: boolean;
  /** The card appears late, and shrinks a little to its final size. */
  animated?: boolean;
  /** Style of the full-screen view that holds the children. */
  style?: StyleProp<ViewStyle>;
  /** Called once per animation, as soon as no more than `animationThreshold` (0 to 1) of it is left. */
  onAnimationEnd?: () => void;
  animationThreshold?: number;
  /** Name of the card for screen readers. */
  label?: string;
  /** Called when the member presses the phone's back button. */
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
  const isNearlyDone = useEffectEvent((left: number) => left <= Math.min(Math.max(animationThreshold, 0), 1));
  const reportEnd = useEffectEvent(() => onAnimationEnd?.());

  useEffect(() => {
    if (wasVisible.current === visible) return;
    wasVisible.current = visible;
    const target = visible ? 1 : 0;
    const listener = showValue.addListener(({ value }) => {
      if (!isNearlyDone(Math.abs(target - value))) return;
      showValue.removeListener(listener);
      reportEnd();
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
