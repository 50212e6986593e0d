import { StyleSheet, Text } from 'react-native';

import { type IconProps, type IconSet } from '#/resource/icon';
import { R } from '#/resource/registry';

import { loadFont } from './fontLoader';

/** The parts of an icon font's configuration that are needed to draw its icons. */
export interface GlyphConfiguration {
  /** The font's family name. If it is empty, the icon set chooses one. */
  name: string;
  /** Glyph names and their code points. */
  glyphs: readonly { css: string; code: number }[];
}

export type FontIconSet = IconSet & {
  /** Every glyph of the font, in the order of their code points. */
  glyphNames: readonly string[];
};

let unnamedSets = 0;

/** Creates the component that draws the icons of a font. If the font lacks an icon, its place stays empty. */
export const makeIconSet = ({ name: familyName, glyphs }: GlyphConfiguration, file: number): FontIconSet => {
  const family = familyName || `EditionIcons${++unnamedSets}`;
  const characters = new Map(glyphs.map(({ css, code }) => [css, String.fromCodePoint(code)]));
  loadFont({ family, file, pictograms: true });

  // The size is fixed, so nothing moves when the font arrives after the first frame.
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
