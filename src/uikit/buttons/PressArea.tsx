import type { ReactNode, Ref } from 'react';
import { Pressable, type PressableProps, StyleSheet, type StyleProp, View, type ViewStyle } from 'react-native';

export interface PressAreaProps extends Omit<PressableProps, 'style' | 'children' | 'hitSlop'> {
  ref?: Ref<View>;
  /** What screen readers say; without it they read the texts inside. */
  label?: string;
  /** Takes touches this far outside as well: a finger needs 44 points. */
  hitSlop?: number;
  /** Its ground while it is pressed; without one it fades. */
  pressedColor?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** What every control that can be pressed is made of: it answers a touch at once, and is a button to screen readers. */
export function PressArea({ label, hitSlop, pressedColor, style, children, ...others }: PressAreaProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      {...others}
      hitSlop={hitSlop}
      style={({ pressed }) => [style, pressed && (pressedColor ? { backgroundColor: pressedColor } : styles.pressed)]}
    >
      {/* Browsers know no touch area beyond the box. */}
      {hitSlop !== undefined && <View style={[styles.around, { inset: -hitSlop }]} />}
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  around: { position: 'absolute' },
  pressed: { opacity: 0.5 },
});
