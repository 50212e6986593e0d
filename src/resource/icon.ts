import type { ComponentType } from 'react';
import type { ColorValue, TextProps } from 'react-native';

export interface IconProps extends Omit<TextProps, 'children'> {
  /** A glyph of the edition's icon font. */
  name?: string;
  size?: number;
  color?: ColorValue;
}

/** Draws the glyphs of an edition's icon font. */
export type IconSet = ComponentType<IconProps> & {
  hasIcon: (name: string) => boolean;
};
