import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, type ColorValue, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { Timer } from '#/core/timer';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { moveTo } from '#/uikit/motion/motion';
import { useInsets } from '#/uikit/page/useInsets';

export interface PopoverHandle {
  /** Like `hide`, it does nothing if the bubble is already in that state. */
  show(animate?: boolean): void;
  hide(animate?: boolean): void;
}

export interface PopoverProps {
  /** The point at the arrow's tip. The bubble is below it, or above it if there is no room below. */
  anchorPoint?: { x: number; y: number };
  backgroundColor?: ColorValue;
  /** Hides by itself after `autoDismissDuration` milliseconds. */
  enableAutoDismiss?: boolean;
  autoDismissDuration?: number;
  /** Called after the bubble has disappeared, but not if it is unmounted. */
  onHide?: () => void;
  /** Distinguishes the bubble from others on the same screen. */
  index?: number;
  /** Renders the content. It gets the bubble's width. */
  children?: (width: number) => ReactNode;
  ref?: Ref<PopoverHandle>;
}

const easing = Easing.bezier(0.445, 0.05, 0.55, 0.95);
const AUTO_HIDE = 'auto_hide_timeout';

/** A bubble over the content, with an arrow that points to its anchor. It opens when it is mounted. */
export function Popover(props: PopoverProps) {
  const { anchorPoint = { x: 0, y: 0 }, backgroundColor = 'white', children, ref } = props;
  const { enableAutoDismiss = false, autoDismissDuration = 3000, onHide } = props;
  const window = useWindowDimensions();
  const { bottom } = useInsets();
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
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

  const open = useEffectEvent(show);
  useEffect(() => {
    open();
    return () => {
      bubble.shown = false;
      Timer.clearTimeout(bubble);
      showValue.stopAnimation();
    };
  }, [bubble, showValue]);

  // The frame extends by the window's width on both sides of the anchor. So the bubble is centred on the anchor from
  // the start, and can be as wide as its content.
  const isAbove = anchorPoint.y + height > window.height - bottom;
  const top = anchorPoint.y - (isAbove ? height : 0);
  const frame = { top, left: anchorPoint.x - window.width, width: 2 * window.width };
  return (
    <View style={[styles.frame, frame]}>
      <Animated.View
        // Invisible until its width is known, because it may be in the wrong place before.
        style={[
          styles.popover,
          isAbove && styles.above,
          { opacity: width > 0 ? showValue : 0, transform: [{ scale: showValue }] },
        ]}
        onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
      >
        <View style={[styles.arrow, isAbove && styles.down, { borderBottomColor: backgroundColor }]} />
        <View style={[styles.bubble, { backgroundColor }]}>{children?.(width)}</View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { position: 'absolute', alignItems: 'center', pointerEvents: 'box-none' },
  popover: { alignItems: 'center', pointerEvents: 'box-none', transformOrigin: 'top' },
  above: { flexDirection: 'column-reverse', transformOrigin: 'bottom' },
  arrow: {
    width: 0,
    height: 0,
    borderLeftWidth: 4,
    borderRightWidth: 4,
    borderBottomWidth: 4,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  down: { transform: [{ rotate: '180deg' }] },
  bubble: { padding: 8, borderRadius: 2 },
});
