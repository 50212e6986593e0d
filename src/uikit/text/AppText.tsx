import { createContext, useContext } from 'react';
import { StyleSheet, type TextProps, type TextStyle } from 'react-native';

import { Text, useTextSize } from '#/platform/text';
import { R } from '#/resource/registry';

/**
 * How far texts follow the member's text size. With larger texts, titles of two lines would no longer fit on a phone. A
 * text whose place cannot grow sets its own `maxFontSizeMultiplier`.
 */
export const LARGEST_TEXT_SCALE = 1.5;

/** For views that grow with the texts. */
export const useTextScale = (): number => Math.min(useTextSize(), LARGEST_TEXT_SCALE);

/** Sets another limit for all texts of a page that cannot grow. */
export const LargestTextScale = createContext(LARGEST_TEXT_SCALE);

/** Letters of this size are readable without being enlarged. */
const LARGE = 30;

/** The largest scale for letters of this size. */
export const useLargestScale = (fontSize = 14): number =>
  Math.min(useContext(LargestTextScale), Math.max(1, LARGE / fontSize));

export interface AppTextProps extends TextProps {
  /** Shown before the children. */
  text?: string | number;
  /** Breaks into lines of similar length, so that no line has only one letter. Centred texts always do this. */
  balanced?: boolean;
}

/** Whether a text is inside another text. It then inherits the colour of that text. */
const WithinText = createContext(false);

/**
 * The base of every text in the app. By default it is black and in the edition's regular font. Without a colour,
 * Android would take the one of the phone's theme, which is white in dark mode.
 */
export function AppText({ text, balanced: isBalanced, style, children, ...others }: AppTextProps) {
  const isWithinText = useContext(WithinText);
  const { color, flex, flexShrink, fontFamily, fontSize } = StyleSheet.flatten(style) ?? {};
  const largestScale = useLargestScale(fontSize);
  // By default, browsers keep a text as wide as its longest phrase, even if it may shrink.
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
  // The default size. A text inside another text inherits its size.
  whole: { fontSize: 14 },
  shrinking: { minWidth: 0 },
  // For browsers. The shorthand `textWrap` would break texts that have only one line.
  balanced: { textWrapStyle: 'balance' } as TextStyle,
});
