import { Fragment } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { AppText } from '#/uikit/text/AppText';

import { countdownTexts } from './countdownTexts';

export interface CountDownLook {
  showMinute?: boolean;
  showHour?: boolean;
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Puts the digits into a box of fixed height, so that their changing width does not move other views. */
  useVirtualWrapper?: boolean;
  isHideUnderline?: boolean;
}

interface CountDownDigitsProps extends CountDownLook {
  second: number;
  /** Hides the digits, but keeps their place. */
  isHidden: boolean;
}

export function CountDownDigits(props: CountDownDigitsProps) {
  const { second, isHidden, showMinute, showHour, textStyle, containerStyle, useVirtualWrapper, isHideUnderline } =
    props;
  const texts = countdownTexts(second, showMinute, showHour);
  const ground = StyleSheet.flatten(containerStyle)?.backgroundColor ?? 'transparent';
  const style = [textStyle, isHidden && { color: ground }];
  const digits = texts.map((text, index) => (
    <Fragment key={index - texts.length}>
      {index > 0 && <AppText style={style} text=":" />}
      <AppText style={[style, !isHideUnderline && styles.underlined]} text={text} />
    </Fragment>
  ));
  const height = useVirtualWrapper ? (StyleSheet.flatten(textStyle)?.fontSize ?? 48) : undefined;
  return (
    // Screen readers read it when the member asks for it, not each second.
    <View
      accessible
      role="timer"
      aria-live="off"
      aria-hidden={isHidden}
      aria-label={texts.join(':')}
      style={[styles.place, containerStyle, height !== undefined && { height }]}
    >
      {useVirtualWrapper ? <View style={styles.row}>{digits}</View> : digits}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  row: { alignItems: 'baseline', flexDirection: 'row', position: 'absolute' },
  underlined: { textDecorationLine: 'underline' },
});
