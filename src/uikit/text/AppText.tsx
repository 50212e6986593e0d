import { StyleSheet, Text, type TextProps, type TextStyle } from 'react-native';

import { R } from '#/resource/registry';

/**
 * How far texts follow the member's text size. Further up, words of two lines no longer fit on a phone; a text in a
 * place that cannot grow sets its own.
 */
export const LARGEST_TEXT_SCALE = 1.5;

export interface AppTextProps extends TextProps {
  /** Stands before the children. */
  text?: string | number;
  /** Breaks into lines of like length, so that none holds a single letter. */
  balanced?: boolean;
}

/** Every text of the app: in the edition's regular face unless its style names another. */
export function AppText({ text, balanced = false, style, children, ...others }: AppTextProps) {
  const { fontFamily, flex, flexShrink } = StyleSheet.flatten(style) ?? {};
  // Browsers keep a text as wide as its longest phrase, even where it may shrink.
  const place = flex || flexShrink ? styles.shrinking : undefined;
  return (
    <Text
      maxFontSizeMultiplier={LARGEST_TEXT_SCALE}
      textBreakStrategy={balanced ? 'balanced' : undefined}
      {...others}
      style={[styles.text, place, balanced && styles.balanced, style, { fontFamily: fontFamily ?? R.Fonts.regular }]}
    >
      {text}
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  text: { includeFontPadding: false },
  shrinking: { minWidth: 0 },
  // Of browsers.
  balanced: { textWrap: 'balance' } as TextStyle,
});
