import { createContext, useContext } from 'react';
import { StyleSheet, type TextProps, type TextStyle } from 'react-native';

import { Text, useTextSize } from '#/platform/text';
import { R } from '#/resource/registry';

/**
 * How far texts follow the member's text size. Further up, words of two lines no longer fit on a phone; a text in a
 * place that cannot grow sets its own.
 */
export const LARGEST_TEXT_SCALE = 1.5;

/** For what grows along with the texts. */
export const useTextScale = (): number => Math.min(useTextSize(), LARGEST_TEXT_SCALE);

/** The same for all texts of a page that cannot grow. */
export const LargestTextScale = createContext(LARGEST_TEXT_SCALE);

/** Letters of this size are read without being made larger. */
const LARGE = 30;

/** How far letters of this size grow. */
export const useLargestScale = (fontSize = 14): number =>
  Math.min(useContext(LargestTextScale), Math.max(1, LARGE / fontSize));

export interface AppTextProps extends TextProps {
  /** Stands before the children. */
  text?: string | number;
  /** Breaks into lines of like length, so that none holds a single letter. Centred texts do so by themselves. */
  balanced?: boolean;
}

/** Whether a text stands within another one, whose colour it then takes over. */
const WithinText = createContext(false);

/**
 * Every text of the app: black and in the edition's regular face unless its style says otherwise. Without a colour,
 * Android would take the one of the phone's theme, which is white in dark mode.
 */
export function AppText({ text, balanced: isBalanced, style, children, ...others }: AppTextProps) {
  const isWithinText = useContext(WithinText);
  const { color, flex, flexShrink, fontFamily, fontSize } = StyleSheet.flatten(style) ?? {};
  const largestScale = useLargestScale(fontSize);
  // Browsers keep a text as wide as its longest phrase, even where it may shrink.
  const place = flex || flexShrink ? styles.shrinking : undefined;
  const balanced = isBalanced ?? StyleSheet.flatten(style)?.textAlign === 'center';
  return (
    <Text
      maxFontSizeMultiplier={fontSize || !isWithinText ? largestScale : undefined}
      textBreakStrategy={balanced ? 'balanced' : undefined}
      {...others}
      style={[
        styles.text,
        !isWithinText && styles.whole,
        place,
        balanced && styles.balanced,
        style,
        { fontFamily: fontFamily ?? R.Fonts.regular },
        !color && !isWithinText && { color: R.Colors.black },
      ]}
    >
      {text}
      {children !== undefined && <WithinText value>{children}</WithinText>}
    </Text>
  );
}

const styles = StyleSheet.create({
  text: { includeFontPadding: false },
  // What a text has without a style; one within another takes over its size.
  whole: { fontSize: 14 },
  shrinking: { minWidth: 0 },
  // Of browsers. The shorter `textWrap` would break texts that have one line only.
  balanced: { textWrapStyle: 'balance' } as TextStyle,
});
