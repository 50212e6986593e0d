import { StyleSheet, Text, type TextProps } from 'react-native';

import { R } from '#/resource/registry';

/**
 * How far texts follow the member's text size. Further up, words of two lines no longer fit on a phone; a text in a
 * place that cannot grow sets its own.
 */
export const LARGEST_TEXT_SCALE = 1.5;

export interface AppTextProps extends TextProps {
  /** Stands before the children. */
  text?: string | number;
}

/** Every text of the app: in the edition's regular face unless its style names another. */
export function AppText({ text, style, children, ...others }: AppTextProps) {
  // A role that the edition leaves unset must not end in the system's face.
  const fontFamily = StyleSheet.flatten(style)?.fontFamily ?? R.Fonts.regular;
  return (
    <Text maxFontSizeMultiplier={LARGEST_TEXT_SCALE} {...others} style={[styles.text, style, { fontFamily }]}>
      {text}
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({ text: { includeFontPadding: false } });
