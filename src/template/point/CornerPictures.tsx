/*
 * Lays pictures of a fixed size into the corners of an absolutely placed layer. The layer starts
 * at the top left and has no size of its own, so the caller gives one through style. It takes no
 * touches, which leaves controls beneath it usable.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Picture } from '#/platform/picture';
import type { PictureSource } from '#/platform/picture.types';

const corners = {
  topLeft: { left: 0, top: 0 },
  topRight: { right: 0, top: 0 },
  bottomLeft: { bottom: 0, left: 0 },
  bottomRight: { bottom: 0, right: 0 },
};

interface CornerPicturesProps {
  /**
   * The position also serves as the React key, so a corner may appear only once in the list.
   */
  images: readonly { source: PictureSource; position: keyof typeof corners }[];
  style?: StyleProp<ViewStyle>;
}

/** Ornaments in the corners of an area. */
export function CornerPictures({ images, style }: CornerPicturesProps) {
  return (
    <View style={[styles.area, style]}>
      {images.map(({ source, position }) => (
        <Picture key={position} source={source} style={[styles.picture, corners[position]]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { left: 0, pointerEvents: 'none', position: 'absolute', top: 0 },
  picture: { height: 52, position: 'absolute', width: 240 },
});
