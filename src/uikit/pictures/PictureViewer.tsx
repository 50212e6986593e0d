import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import type { Pages } from '#/uikit/carousel/usePages';

import type { Size } from './pictureFit';
import { PicturePage, type ViewedPicture } from './PicturePage';

interface PictureViewerProps {
  pictures: readonly ViewedPicture[];
  place: Size;
  /** As wide as the place. */
  pages: Pages;
  current: number;
}

/** Points a second; a finger that flicks turns the page however short its way is. */
const FLICK = 500;

/** Pictures side by side: whatever a finger moves beyond the edge of one moves the row. */
export function PictureViewer({ pictures, place, pages, current }: PictureViewerProps) {
  const { width } = place;
  const { offset, drag, release, scrollTo } = pages;

  const pull = useCallback(
    (x: number, y: number) => {
      'worklet';
      if (Math.abs(x) > Math.abs(y)) drag(x);
    },
    [drag],
  );
  const letGo = (velocity: number) => {
    const moved = offset.value + current * width;
    const isFlick = Math.abs(velocity) > FLICK && moved * velocity > 0;
    if (isFlick) scrollTo({ index: current - Math.sign(velocity) });
    else release(velocity);
  };
  const row = useAnimatedStyle(() => ({ transform: [{ translateX: offset.value }] }));
  return (
    <View style={[place, styles.viewer]}>
      <Animated.View style={[StyleSheet.absoluteFill, row]}>
        {pictures.map(
          (picture, index) =>
            // The neighbours are loaded ahead.
            Math.abs(index - current) <= 1 && (
              <View key={index} aria-hidden={index !== current} style={{ left: index * width, position: 'absolute' }}>
                <PicturePage
                  picture={picture}
                  place={place}
                  isCurrent={index === current}
                  onPull={pull}
                  onRelease={letGo}
                />
              </View>
            ),
        )}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ viewer: { overflow: 'hidden' } });
