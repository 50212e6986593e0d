/*
 * Draws a white framed box below two short bars, and makes it pressable only if a handler is
 * given. Without onPress the testID, label and disabled props have no effect, since they go to the
 * PressArea alone.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';

interface InfoFrameProps {
  testID?: string;
  label?: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Without it the frame lets touches through. */
  onPress?: () => void;
  children?: ReactNode;
}

/** A small frame that hangs on two bars. */
export function InfoFrame({ testID, label, disabled = false, style, onPress, children }: InfoFrameProps) {
  const color = R.Colors.pointViewTopFrame;
  const frame = [styles.frame, { borderColor: color }];
  // The pointerEvents of the outer box also cover its children, so without onPress nothing inside
  // the frame can be pressed either.
  return (
    <View style={[styles.box, !onPress && styles.untouchable, style]}>
      {onPress ? (
        <PressArea testID={testID} label={label} disabled={disabled} onPress={onPress} style={frame}>
          {children}
        </PressArea>
      ) : (
        <View style={frame}>{children}</View>
      )}
      <View style={[styles.bar, { backgroundColor: color, left: 6 }]} />
      <View style={[styles.bar, { backgroundColor: color, right: 6 }]} />
    </View>
  );
}

/**
 * The heights belong together: the top margin of 8 and the frame of 44 fill the box of 52, and the
 * bars, 8 high, bridge that margin.
 */
const styles = StyleSheet.create({
  box: { height: 52, width: 64 },
  untouchable: { pointerEvents: 'none' },
  frame: { backgroundColor: 'white', borderWidth: 2, height: 44, justifyContent: 'center', marginTop: 8 },
  bar: { height: 8, position: 'absolute', top: 0, width: 4 },
});
