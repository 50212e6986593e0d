import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import type { Pages } from '#/uikit/carousel/usePages';

import type { Size } from './pictureFit';
import { PicturePage, type PictureTouches, type ViewedPicture } from './PicturePage';

interface PictureViewerProps extends PictureTouches {
  pictures: readonly ViewedPicture[];
  place: Size;
  /** Its pages must be as wide as `place`. */
  pages: Pages;
  current: number;
  /** Called when the member has pulled the pictures down. */
  onPullDown?: () => void;
}

/** In points per second. A finger that is faster turns the page, however short its way is. */
const FLICK = 500;
/** How far the member must pull the pictures down for `onPullDown`. A flick needs less. */
const PULLED = 80;
const FLICKED_DOWN = 10;

/** Pictures side by side. A finger that moves beyond the edge of one picture moves the whole row. */
export function PictureViewer(props: PictureViewerProps) {
  const { pictures, place, pages, current, onPullDown, ...touches } = props;
  const { width } = place;
  const { offset, drag, release, scrollTo } = pages;

  const down = useSharedValue(0);
  const canPullDown = onPullDown !== undefined;
  const restingPlace = -current * width;
  const pull = useCallback(
    (x: number, y: number) => {
      'worklet';
      if (Math.abs(x) > Math.abs(y) && down.value === 0) drag(x);
      else if (canPullDown && offset.value === restingPlace) down.value = Math.max(0, y);
    },
    [drag, down, offset, canPullDown, restingPlace],
  );
  const letGo = (velocity: number, downwards: number) => {
    if (down.value > PULLED || (down.value > FLICKED_DOWN && downwards > FLICK)) return onPullDown?.();
    down.value = withTiming(0);
    const moved = offset.value + current * width;
    const isFlick = Math.abs(velocity) > FLICK && moved * velocity > 0;
    if (isFlick) scrollTo({ index: current - Math.sign(velocity) });
    else release(velocity);
  };
  const row = useAnimatedStyle(() => ({
    transform: [{ translateX: offset.value }, { translateY: down.value }],
  }));
  return (
    <View style={[place, styles.viewer]}>
      <Animated.View style={[StyleSheet.absoluteFill, row]}>
        {pictures.map(
          (picture, index) =>
            // The pictures on both sides load in advance.
            Math.abs(index - current) <= 1 && (
              <View key={index} aria-hidden={index !== current} style={{ left: index * width, position: 'absolute' }}>
                <PicturePage
                  {...touches}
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
