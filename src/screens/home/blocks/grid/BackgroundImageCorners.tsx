/*
 * Lays a layer over the whole parent view and places each picture in it, in a box of 240 x 52 at
 * the named corner. Later pictures lie on top of earlier ones.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Picture } from '#/platform/picture';
import type { PictureSource } from '#/platform/picture.types';
import { R } from '#/resource/registry';

interface CornerImage {
  /** A string is the name of one of the edition's pictures. */
  source?: PictureSource;
  /**
   * A key of the corners table. With another name, only the style decides on the place.
   */
  position?: string;
  /**
   * Comes last, so it can change both the corner and the size of the box.
   */
  style?: StyleProp<ViewStyle>;
}

const corners: { [position: string]: ViewStyle } = {
  topLeft: { left: 0, top: 0 },
  topRight: { right: 0, top: 0 },
  bottomLeft: { bottom: 0, left: 0 },
  bottomRight: { bottom: 0, right: 0 },
};

/**
 * A string is looked up by name and never used as an address. An unknown name gives undefined.
 */
const pictureOf = (source: PictureSource | undefined): PictureSource | undefined =>
  typeof source === 'string' ? (R.Images as { [name: string]: PictureSource })[source] : source;

/** Pictures in the corners of the parent view. Touches go through them. */
export function BackgroundImageCorners({
  images = [],
  containerStyle,
}: {
  images?: readonly CornerImage[];
  containerStyle?: StyleProp<ViewStyle>;
}) {
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer, containerStyle]}>
      {images.map(({ source, position = '', style }, index) => (
        <View key={index} style={[styles.corner, corners[position], style]}>
          <Picture source={pictureOf(source)} resizeMode="contain" style={StyleSheet.absoluteFill} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { pointerEvents: 'none' },
  corner: { height: 52, position: 'absolute', width: 240 },
});
