import { StyleSheet, Text } from 'react-native';

import { type IconProps, type IconSet } from '#/resource/icon';
import { R } from '#/resource/registry';

import { loadFont } from './fontLoader';

/** What is needed of an icon font's configuration to draw from it. */
export interface GlyphConfiguration {
  /** The font's family name; empty when the icon set is to choose one. */
  name: string;
  /** Glyph names and their code points. */
  glyphs: readonly { css: string; code: number }[];
}

export type FontIconSet = IconSet & {
  /** Every glyph of the font, in the order of their code points. */
  glyphNames: readonly string[];
};

let unnamedSets = 0;

/** Makes the component that draws the glyphs of an icon font. A name that the font lacks leaves its place empty. */
export const makeIconSet = ({ name: familyName, glyphs }: GlyphConfiguration, file: number): FontIconSet => {
  const family = familyName || `EditionIcons${++unnamedSets}`;
  const characters = new Map(glyphs.map(({ css, code }) => [css, String.fromCodePoint(code)]));
  loadFont({ family, file, pictograms: true });

  // The square is fixed, so nothing moves when the font arrives after the first frame.
  const Icon = ({ name = '', size = 24, color, style, ...others }: IconProps) => (
    <Text
      aria-hidden
      allowFontScaling={false}
      selectable={false}
      {...others}
      style={[
        styles.icon,
        { color: color ?? R.Colors.black, fontFamily: family },
        { fontSize: size, lineHeight: size, width: size, height: size },
        style,
      ]}
    >
      {characters.get(name)}
    </Text>
  );

  return Object.assign(Icon, {
    hasIcon: (name: string) => characters.has(name),
    glyphNames: [...characters.keys()],
  });
};

const styles = StyleSheet.create({
  icon: {
    flexShrink: 0,
    fontStyle: 'normal',
    fontWeight: 'normal',
    includeFontPadding: false,
    overflow: 'hidden',
    textAlign: 'center',
  },
});
