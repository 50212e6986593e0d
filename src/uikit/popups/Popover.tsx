import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, type ColorValue, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { Timer } from '#/core/timer';
import { moveTo } from '#/uikit/motion/motion';

export interface PopoverHandle {
  /** Both do nothing when the bubble is already so, and leap there when `animate` is off. */
  show(animate?: boolean): void;
  hide(animate?: boolean): void;
}

export interface PopoverProps {
  /** Where the arrow's tip points to; the bubble hangs below. */
  anchorPoint?: { x: number; y: number };
  backgroundColor?: ColorValue;
  /** Hides by itself after `autoDismissDuration` milliseconds. */
  enableAutoDismiss?: boolean;
  autoDismissDuration?: number;
  /** Called once the bubble has gone, but not when it is unmounted. */
  onHide?: () => void;
  /** Tells the bubble from others on the same screen. */
  index?: number;
  /** Draws the content, given the bubble's width. */
  children?: (width: number) => ReactNode;
  ref?: Ref<PopoverHandle>;
}

const easing = Easing.bezier(0.445, 0.05, 0.55, 0.95);
const AUTO_HIDE = 'auto_hide_timeout';

/** A bubble over the content with an arrow that points up at something. It opens when it is mounted. */
export function Popover(props: PopoverProps) {
  const { anchorPoint = { x: 0, y: 0 }, backgroundColor = 'white', children, ref } = props;
  const { enableAutoDismiss = false, autoDismissDuration = 3000, onHide } = props;
  const window = useWindowDimensions();
  const [width, setWidth] = useState(0);
  const showValue = useLazyRef(() => new Animated.Value(0));
  const bubble = useRef({ shown: false }).current;
  const latest = useRef({ onHide });
  useEffect(() => {
    latest.current = { onHide };
  });

  const run = (target: number, animate: boolean, onEnd?: () => void) =>
    moveTo(showValue, target, { duration: animate ? 124 : 0, easing }).start(({ finished }) => {
      if (finished) onEnd?.();
    });

  const hide = (animate = true) => {
    if (!bubble.shown) return;
    bubble.shown = false;
    Timer.clearTimeout(bubble, AUTO_HIDE);
    run(0, animate, () => latest.current.onHide?.());
  };

  const show = (animate = true) => {
    if (bubble.shown) return;
    bubble.shown = true;
    run(1, animate);
    if (enableAutoDismiss) Timer.setTimeout(bubble, AUTO_HIDE, hide, autoDismissDuration);
  };

  useImperativeHandle(ref, () => ({ show, hide }));

  useEffect(() => {
    show();
    return () => {
      bubble.shown = false;
      Timer.clearTimeout(bubble);
      showValue.stopAnimation();
    };
    // eslint-disable-next-line react-hooks/exhaustive-deps -- opens once, whatever its settings become
  }, []);

  // The frame reaches a window's width to both sides of the anchor, so the bubble stands centred on it from the
  // start, and as wide as its content wants to be.
  const frame = { top: anchorPoint.y, left: anchorPoint.x - window.width, width: 2 * window.width };
  return (
    <View style={[styles.frame, frame]}>
      <Animated.View
        aria-live="polite"
        // Until its width is known it may stand in the wrong place.
        style={[styles.popover, { opacity: width > 0 ? showValue : 0, transform: [{ scale: showValue }] }]}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      >
        <View style={[styles.arrow, { borderBottomColor: backgroundColor }]} />
        <View style={[styles.bubble, { backgroundColor }]}>{children?.(width)}</View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { position: 'absolute', alignItems: 'center', pointerEvents: 'box-none' },
  popover: { alignItems: 'center', pointerEvents: 'box-none', transformOrigin: 'top' },
  arrow: {
    width: 0,
    height: 0,
    borderLeftWidth: 4,
    borderRightWidth: 4,
    borderBottomWidth: 4,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  bubble: { padding: 8, borderRadius: 2 },
});
