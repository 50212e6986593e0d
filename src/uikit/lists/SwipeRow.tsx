import { type ReactNode, type Ref, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { type AccessibilityActionEvent, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { PressArea } from '#/uikit/buttons/PressArea';

export interface SwipeRowHandle {
  close(): void;
}

interface SwipeRowProps {
  /** How far the front slides to the left. */
  openWidth: number;
  /** Lies behind the front, at its right end. A keyboard can focus it even while it is covered. */
  behind: ReactNode;
  onOpen?: () => void;
  /** Called for a press on the front. An open row closes first. */
  onPress?: () => void;
  /** The actions behind the front, for screen readers, which cannot swipe. */
  actions?: { name: string; label: string }[];
  onAction?: (name: string) => void;
  /** Background of the front while it is pressed. */
  pressedColor?: string;
  testID?: string;
  ref?: Ref<SwipeRowHandle>;
  children?: ReactNode;
}

/** A finger moves less than this during a mere press. */
const SLIDING = 10;
const spring = { mass: 1, stiffness: 400, damping: 40, overshootClamping: true };

/** A list row that slides to the left and shows what lies behind its right end. */
export function SwipeRow(props: SwipeRowProps) {
  const { openWidth, behind, onOpen, onPress, actions, onAction, pressedColor, testID, ref, children } = props;
  const [isOpen, setOpen] = useState(false);
  const offset = useSharedValue(0);
  const start = useSharedValue(0);
  // In browsers, the end of a drag with the mouse also counts as a click.
  const slid = useRef(false);

  const settle = (open: boolean) => {
    offset.value = withSpring(open ? -openWidth : 0, spring);
    if (open !== isOpen) setOpen(open);
    if (open && !isOpen) onOpen?.();
  };
  const close = () => {
    if (isOpen) settle(false);
  };
  useImperativeHandle(ref, () => ({ close }));

  const latest = useRef({ settle });
  useEffect(() => {
    latest.current = { settle };
  });
  const pan = useMemo(() => {
    const mark = (slides: boolean) => {
      slid.current = slides;
    };
    const release = (open: boolean) => latest.current.settle(open);
    const gesture = Gesture.Pan()
      .failOffsetY([-SLIDING, SLIDING])
      .onBegin(() => {
        scheduleOnRN(mark, false);
      })
      .onStart(() => {
        start.value = offset.value;
        scheduleOnRN(mark, true);
      })
      .onUpdate(({ translationX }) => {
        offset.value = Math.min(0, Math.max(-openWidth, start.value + translationX));
      })
      .onEnd(() => {
        scheduleOnRN(release, offset.value < -openWidth / 2);
      });
    // A closed row cannot slide to the right, so it leaves that gesture to the views around it.
    return isOpen ? gesture.activeOffsetX([-SLIDING, SLIDING]) : gesture.activeOffsetX(-SLIDING).failOffsetX(SLIDING);
  }, [isOpen, openWidth, offset, start]);

  const place = useAnimatedStyle(() => ({ transform: [{ translateX: offset.value }] }));
  // Invisible while it is covered. Otherwise its colour would show where the front ends between two pixels.
  const uncovered = useAnimatedStyle(() => ({ opacity: offset.value < 0 ? 1 : 0 }));
  return (
    <View style={styles.row}>
      <GestureDetector gesture={pan} touchAction="pan-y">
        <Animated.View style={[styles.above, place]}>
          <PressArea
            testID={testID}
            accessibilityActions={actions}
            onAccessibilityAction={({ nativeEvent }: AccessibilityActionEvent) => onAction?.(nativeEvent.actionName)}
            onPress={() => {
              if (!slid.current) {
                close();
                onPress?.();
              }
              slid.current = false;
            }}
            pressedColor={pressedColor}
            style={styles.front}
          >
            {children}
          </PressArea>
        </Animated.View>
      </GestureDetector>
      <Animated.View
        // Screen readers of phones already have the row's `actions`, and would read the covered button a second time.
        accessibilityElementsHidden={!isOpen}
        importantForAccessibility={isOpen ? 'auto' : 'no-hide-descendants'}
        onFocus={() => settle(true)}
        style={[StyleSheet.absoluteFill, uncovered]}
      >
        {behind}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { overflow: 'hidden' },
  // The front comes first in the tree, so that a keyboard reaches it first. So it needs a `zIndex` to lie above.
  above: { zIndex: 1 },
  front: { backgroundColor: '#FFFFFF' },
});
