import { useEffect, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { Picture } from '#/platform/picture';
import type { PictureSource } from '#/platform/picture.types';
import { moveTo } from '#/uikit/motion/motion';

const growth = { duration: 1000, changesSize: true };

interface Size {
  width: number;
  height: number;
}

export interface ScalableImageProps extends Partial<Size> {
  source: PictureSource;
  style?: StyleProp<ViewStyle>;
  onFinish?: () => void;
}

/** Keeps the given side. The other one follows from the picture's proportions. */
function fitSize(picture: Size, { width, height }: Partial<Size>): Size {
  if (width !== undefined && height === undefined) return { width, height: (picture.height * width) / picture.width };
  if (height !== undefined && width === undefined) return { width: (picture.width * height) / picture.height, height };
  return picture;
}

/** A picture that fades in after it has loaded, while it grows to its own proportions. */
export function ScalableImage({ source, style, width, height, onFinish }: ScalableImageProps) {
  const box = useLazyRef(() => ({
    width: new Animated.Value(width ?? 0),
    height: new Animated.Value(height ?? 0),
    opacity: new Animated.Value(0),
  }));
  // A picture without a size never loads. So it has its size from the start, and only the box around it grows.
  const [size, setSize] = useState<Size>({ width: width ?? height ?? 1, height: height ?? width ?? 1 });
  const moving = useRef<Animated.CompositeAnimation>(undefined);
  useEffect(() => () => moving.current?.stop(), []);

  const grow = (picture: Size) => {
    const target = fitSize(picture, { width, height });
    setSize(target);
    moving.current = Animated.parallel([
      moveTo(box.width, target.width, growth),
      moveTo(box.height, target.height, growth),
      moveTo(box.opacity, 1, growth),
    ]);
    moving.current.start(({ finished }) => finished && onFinish?.());
  };
  return (
    <Animated.View style={[styles.box, box, style]}>
      <Picture source={source} onLoad={grow} style={size} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
