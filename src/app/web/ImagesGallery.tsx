/*
 * Shows a row of pictures between a title bar and a count bar, moved sideways by one shared value.
 * An effect first reads the sizes of all the pictures, and the component renders nothing until
 * they have arrived. The shared value goes to each picture that is drawn, and a picture reports
 * through the settle callback by how many places to move. That callback sets the index, which
 * decides the title, the count and which pictures are mounted.
 */
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { pictureSize } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { useInsets } from '#/uikit/page/useInsets';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import type { GalleryImage } from './pageBridge';
import { ZoomablePicture } from './ZoomablePicture';

type Size = Awaited<ReturnType<typeof pictureSize>>;

interface ImagesGalleryProps {
  images: GalleryImage[];
  closeGallery: () => void;
}

/** Pictures over the whole screen, to swipe through and zoom. Nothing is drawn before all their sizes are known. */
export function ImagesGallery({ images, closeGallery }: ImagesGalleryProps) {
  const [sizes, setSizes] = useState<Size[]>([]);
  const [index, setIndex] = useState(0);
  const window = useWindowDimensions();
  const { top, bottom } = useInsets();
  // Horizontal offset of the row in pixels: 0 shows the first picture, and minus one window width
  // the second.
  const strip = useSharedValue(0);

  useEffect(() => {
    // Cleared on unmount, so that sizes that arrive late neither set state nor call closeGallery
    // for a gallery that has gone.
    let isOpen = true;
    Promise.all(images.map(({ url }) => pictureSize(url))).then(
      (read) => isOpen && setSizes(read),
      // Unseen, it would only take the next press of the back button.
      () => isOpen && closeGallery(),
    );
    return () => {
      isOpen = false;
    };
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the pictures are those that it was opened with
  }, []);

  const settle = useCallback(
    (steps: number) => {
      // The clamp keeps the index inside the list. With three pictures and index 2, one more step
      // gives min(2, 3) = 2, so the row slides back to -2 × width instead of showing an empty
      // place.
      const next = Math.min(images.length - 1, Math.max(0, index + steps));
      strip.value = withTiming(-next * window.width, { duration: 200 });
      setIndex(next);
    },
    [images.length, index, strip, window.width],
  );
  const row = useAnimatedStyle(() => ({ transform: [{ translateX: strip.value }] }));

  if (sizes.length === 0) return null;
  // The close button starts at the top inset and is 44 high, so the bar must reach at least that
  // far. With an inset of 47 it is 91 or more.
  const titleHeight = Math.max(R.Dimens.TopBarHeight, top + 44);
  const countHeight = (R.Dimens.isLongDevice ? 60 : 40) + bottom;
  // What the two bars leave over. A window 800 high with bars of 91 and 94 gives a frame of 615.
  const frame = { width: window.width, height: window.height - titleHeight - countHeight };
  return (
    <View role="dialog" aria-modal style={[styles.gallery, { backgroundColor: R.Colors.white }]}>
      <View style={[styles.bar, { height: titleHeight, paddingTop: top }]}>
        <AppText role="heading" numberOfLines={1} style={styles.text} text={images[index]?.displayName} />
        <PressArea label={R.I18n.t('btn_close')} onPress={closeGallery} style={[styles.close, { top }]}>
          <Icon name={R.IconName.ic_close} size={30} color="white" />
        </PressArea>
      </View>
      <View style={[styles.viewer, frame]}>
        <Animated.View style={[StyleSheet.absoluteFill, row]}>
          {images.map(({ url, displayName }, position) => {
            // Promise.all keeps the order of the images, so a position finds its own size.
            const size = sizes[position];
            // The neighbours are loaded ahead.
            if (!size || Math.abs(position - index) > 1) return null;
            // Each picture stands at its position times the width, which the offset from settle
            // cancels out for the current one. The position also stays unique as a key if two
            // images share an address.
            return (
              <View key={position} style={{ left: position * frame.width, position: 'absolute' }}>
                <ZoomablePicture
                  url={url}
                  label={displayName}
                  size={size}
                  frame={frame}
                  isCurrent={position === index}
                  strip={strip}
                  onSettle={settle}
                />
              </View>
            );
          })}
        </Animated.View>
      </View>
      <View style={[styles.bar, { height: countHeight, paddingBottom: bottom }]}>
        <AppText style={styles.text} text={`${index + 1}/${images.length}`} />
      </View>
    </View>
  );
}

const SHADE = '#00000080';
const styles = StyleSheet.create({
  gallery: { ...StyleSheet.absoluteFill, zIndex: 1000 },
  bar: { alignItems: 'center', backgroundColor: SHADE, justifyContent: 'center', paddingHorizontal: 60 },
  viewer: { backgroundColor: SHADE, overflow: 'hidden' },
  text: { color: 'white', fontSize: 20 },
  close: { alignItems: 'center', height: 44, justifyContent: 'center', position: 'absolute', right: 12, width: 44 },
});
