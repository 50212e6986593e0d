import type { ReactNode, Ref } from 'react';
import { Pressable, type PressableProps, StyleSheet, type StyleProp, View, type ViewStyle } from 'react-native';

import { notePressed } from '#/platform/focus';

import { isDoubleTouch } from './doubleTouch';

export interface PressAreaProps extends Omit<PressableProps, 'style' | 'children' | 'hitSlop'> {
  ref?: Ref<View>;
  /** What screen readers say. By default they read the texts inside. */
  label?: string;
  /** Extends the touch area by this length on each side. A finger needs 44 points. */
  hitSlop?: number;
  /** Background while the area is pressed. By default the area fades instead. */
  pressedColor?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/**
 * The base of every control that can be pressed. It reacts to a touch at once, and is a button for screen readers. It
 * ignores a second touch that was meant for what stood there before.
 */
export function PressArea({ label, hitSlop, pressedColor, onPress, style, children, ...others }: PressAreaProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      {...others}
      onPress={
        onPress &&
        ((event) => {
          if (isDoubleTouch(event)) return;
          notePressed(event.currentTarget as unknown as View);
          onPress(event);
        })
      }
      hitSlop={hitSlop}
      style={({ pressed }) => [style, pressed && (pressedColor ? { backgroundColor: pressedColor } : styles.pressed)]}
    >
      {/* Browsers ignore `hitSlop`: there, this view extends the touch area. */}
      {hitSlop !== undefined && <View style={[styles.around, { inset: -hitSlop }]} />}
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  around: { position: 'absolute' },
  pressed: { opacity: 0.5 },
});
