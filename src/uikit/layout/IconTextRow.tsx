/*
 * Puts an icon, an optional text and an optional further node in one vertically centred row. An
 * empty text leaves out its element, while the icon is rendered even without a name.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

interface IconTextRowProps {
  style?: StyleProp<ViewStyle>;
  iconName?: string;
  iconColor?: string;
  iconSize?: number;
  text?: string;
  textStyle?: StyleProp<TextStyle>;
  /** Shown after the text, or in place of it. */
  textView?: ReactNode;
}

/** An icon with a short text beside it. */
export function IconTextRow({ style, iconName, iconColor, iconSize, text, textStyle, textView }: IconTextRowProps) {
  return (
    <View style={[styles.row, style]}>
      <Icon name={iconName} size={iconSize} color={iconColor} />
      {text ? <AppText numberOfLines={1} style={[styles.text, textStyle]} text={text} /> : null}
      {textView}
    </View>
  );
}

/**
 * `flexShrink` lets a long text give way, so that its single line is cut short instead of pushing
 * `textView` out of the row.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'flex-start' },
  text: { color: 'black', flexShrink: 1, fontSize: 10 },
});
