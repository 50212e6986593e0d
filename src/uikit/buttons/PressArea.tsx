import { type ReactNode, type Ref, useState } from 'react';
import { Pressable, type PressableProps, StyleSheet, type StyleProp, View, type ViewStyle } from 'react-native';

import { isDoubleTouch } from '#/core/doubleTouch';
import { notePressed } from '#/platform/focus';

export interface PressAreaProps extends Omit<PressableProps, 'style' | 'children' | 'hitSlop'> {
  ref?: Ref<View>;
  /** What screen readers say. By default they read the texts inside. */
  label?: string;
  /** Extends the touch area by this length on each side. A finger needs 44 points. */
  hitSlop?: number;
  /**
   * For what books, sends, orders or deletes. If the member touches twice, and this control has come up in between, the
   * second touch does nothing.
   */
  isFinal?: boolean;
  /** Background while the area is pressed. By default the area fades instead. */
  pressedColor?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The base of every control that can be pressed. It reacts to a touch at once, and is a button for screen readers. */
export function PressArea(props: PressAreaProps) {
  const { label, hitSlop, isFinal, pressedColor, onPress, style, children, ...others } = props;
  const [cameUpAt] = useState(() => performance.now());
  return (
    // eslint-disable-next-line no-restricted-syntax -- the base of all others
    <Pressable
      role="button"
      aria-label={label}
      {...others}
      onPress={
        onPress &&
        ((event) => {
          if (isDoubleTouch(event, isFinal ? cameUpAt : undefined)) return;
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
