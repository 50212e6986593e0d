/*
 * Turns a press into the sinking of a raised face. `PressArea` reports the start and the end of a
 * press, which set `isPressed`; the effect then moves `depth` to 1 or 0, and `Shadow` receives
 * that value as its progress. The face is the row inside `Shadow`.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { R } from '#/resource/registry';
import { Shadow } from '#/uikit/layout/Shadow';
import { moveTo } from '#/uikit/motion/motion';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { PressArea } from './PressArea';

interface ThreeDButtonProps {
  /** Height of the raised face. */
  height?: number;
  topColor?: ColorValue;
  backColor?: ColorValue;
  style?: StyleProp<ViewStyle>;
  leadIcon?: string;
  title?: string;
  disabled?: boolean;
  onPress?: () => void;
  testID?: string;
  children?: ReactNode;
}

const FINGER = 44;
/**
 * Counts as touchable height, together with the face, when the touch area is worked out.
 */
const LIP = 4;

/** A button with a raised face that sinks while it is pressed. */
export function ThreeDButton(props: ThreeDButtonProps) {
  const { height = 30, topColor = 'rgba(255, 255, 255, 0.7)', backColor = 'rgba(255, 255, 255, 1)' } = props;
  const { leadIcon, title, disabled = false } = props;
  const [isPressed, setPressed] = useState(false);
  const depth = useLazyRef(() => new Animated.Value(0));
  useEffect(() => {
    moveTo(depth, isPressed ? 1 : 0, { duration: 25 }).start();
  }, [depth, isPressed]);
  // `hitSlop` fills up the face and the lip to 44: a face of 30 gets (44 - 30 - 4) / 2 = 5 on each
  // side, and one of 40 or more gets 0. The transparent `pressedColor` keeps `PressArea` from
  // fading the button, which shows a press by its depth instead.
  return (
    <View style={props.style}>
      <PressArea
        disabled={disabled}
        hitSlop={Math.max(0, (FINGER - height - LIP) / 2)}
        pressedColor="transparent"
        onPress={props.onPress}
        onPressIn={() => setPressed(true)}
        onPressOut={() => setPressed(false)}
        testID={props.testID}
      >
        <Shadow topColor={topColor} backColor={backColor} progress={depth}>
          <View style={[styles.row, { minHeight: height }]}>
            {leadIcon && <Icon name={leadIcon} size={24} color="black" />}
            {title && <AppText style={[styles.title, { fontFamily: R.Fonts.bold }]} text={title} />}
            {props.children}
          </View>
        </Shadow>
      </PressArea>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', paddingHorizontal: 16 },
  title: { color: 'white', flex: 1, fontSize: 12, textAlign: 'center' },
});
