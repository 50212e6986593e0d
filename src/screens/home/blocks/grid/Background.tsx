/*
 * Puts a picture behind its children. A picture of the edition is as wide as the screen and gets
 * its height from its measured proportions, while one from the server fills the box. The mode then
 * ties it to an edge, and the box cuts off what sticks out.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { type ImageStyle, StyleSheet, View } from 'react-native';

import { isOwnPicture, Picture, pictureSize } from '#/platform/picture';
import type { PictureSource } from '#/platform/picture.types';
import { R } from '#/resource/registry';

import { useFlexible } from '../layout/useFlexible';

interface BackgroundProps {
  /**
   * With 0 there is no picture. If it is undefined, the default picture is used.
   */
  source?: PictureSource;
  mode?: 'TOP' | 'BOTTOM' | 'FULL' | 'DEFAULT' | (string & {});
  children?: ReactNode;
}

/**
 * Applied after the size. FULL therefore clears the height, so that top and bottom stretch the
 * picture. Modes without an entry set no edge.
 */
const edges: { [mode: string]: ImageStyle } = {
  TOP: { top: 0 },
  BOTTOM: { bottom: 0 },
  FULL: { bottom: 0, height: undefined, top: 0 },
};

/** The height of a picture of the edition when it is as wide as the screen. Undefined for pictures from the server. */
function useOwnHeight(source: PictureSource): number | undefined {
  const [height, setHeight] = useState<number>();
  useEffect(() => {
    if (!isOwnPicture(source)) return undefined;
    // Turns false when the source changes or the view goes away, so that a late measurement cannot
    // overwrite a newer one.
    let isWanted = true;
    const take = (size: { width: number; height: number }) => {
      // A picture of 1200 x 800 on a screen 360 wide gets 800 * 360 / 1200 = 240.
      if (isWanted) setHeight(Math.ceil((size.height * R.Dimens.SCREEN_WIDTH) / size.width));
    };
    // If measuring fails, the height stays as it was.
    pictureSize(source).then(take, () => undefined);
    return () => {
      isWanted = false;
    };
  }, [source]);
  return height;
}

/** A picture behind a group of blocks. */
export function Background({ source = R.Images.bg_home_view, mode = 'TOP', children }: BackgroundProps) {
  const height = useOwnHeight(source);
  const size: ImageStyle = isOwnPicture(source)
    ? { height, width: R.Dimens.SCREEN_WIDTH }
    : { height: '100%', width: '100%' };
  return (
    <View style={useFlexible(styles.box)}>
      {source !== 0 && <Picture source={source} style={[styles.picture, size, edges[mode]]} />}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1, justifyContent: 'center', overflow: 'hidden' },
  picture: { position: 'absolute' },
});
