/*
 * Shows photos full screen, with a close button and a strip of thumbnails over them. The paging
 * hook and the current index tie picture and strip together: a swipe reports the new index, and a
 * thumbnail scrolls the pages to its own. Saving and sharing act on the current photo and can be
 * reached from the long-press menu or through accessibility actions.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useCallback, useMemo, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import type { Routes } from '#/core/navigation/routes';
import { CloseDisc } from '#/uikit/buttons/CloseDisc';
import { usePages } from '#/uikit/carousel/usePages';
import { moveTo } from '#/uikit/motion/motion';
import { Page } from '#/uikit/page/Page';
import { useInsets } from '#/uikit/page/useInsets';
import { PictureViewer } from '#/uikit/pictures/PictureViewer';

import { downloadPhoto, savePhoto, sharePhoto } from '../photos';
import { PhotoMenu, SAVE, SHARE } from './PhotoMenu';
import { ThumbnailStrip } from './ThumbnailStrip';

const FADE = { duration: 200 };

/** The buttons over the photos. A tap hides them and shows them again. */
function useToolbars() {
  // Created once and kept, so a render does not replace the value that an animation is moving.
  const opacity = useLazyRef(() => new Animated.Value(1));
  const [areShown, setShown] = useState(true);
  // The flag changes at once and the opacity follows within 200 ms. Buttons that are fading out
  // therefore no longer take touches.
  const show = (shown: boolean) => {
    setShown(shown);
    moveTo(opacity, shown ? 1 : 0, FADE).start();
  };
  return { opacity, areShown, show };
}

/** Full-screen photos. The member can swipe, zoom, save and share them. */
export function GalleryImageViewer({ navigation, route }: StackScreenProps<Routes, 'GalleryImageViewer'>) {
  const { images, activeIndex = 0 } = route.params;
  const { width, height } = useWindowDimensions();
  const { top } = useInsets();
  // Keeps the start within the list: with 5 photos, 9 becomes 4 and -1 becomes 0. The inner
  // maximum gives 0 for an empty list, where the last index would be -1.
  const [current, setCurrent] = useState(Math.min(Math.max(0, activeIndex), Math.max(0, images.length - 1)));
  const [isMenuOpen, setMenuOpen] = useState(false);
  const { opacity, areShown, show } = useToolbars();
  const pages = usePages({ count: images.length, width, defaultIndex: current, onSnapToItem: setCurrent });
  // The name gives the place counted from one, such as "1/5" for the first of five.
  const pictures = useMemo(
    () => images.map((url, index) => ({ url, displayName: `${index + 1}/${images.length}` })),
    [images],
  );
  const { scrollTo } = pages;
  // Does not set the current index itself. That follows from onSnapToItem when the pages come to
  // rest.
  const choose = useCallback((index: number) => scrollTo({ index }), [scrollTo]);

  const url = images[current];
  // Passed on as a function, so opening or swiping through photos downloads nothing for saving or
  // sharing.
  const getFile = () => downloadPhoto(url ?? '');
  const save = () => void savePhoto(getFile);
  const share = () => void sharePhoto(getFile);
  // With 'box-none' the area around the buttons lets touches through to the photo, while the
  // buttons still work. With 'none' the hidden buttons cannot be pressed either.
  const bar = [{ opacity, pointerEvents: areShown ? ('box-none' as const) : ('none' as const) }];
  return (
    <Page backgroundColor="black" statusBar="light-content">
      <PictureViewer
        pictures={pictures}
        place={{ width, height }}
        pages={pages}
        current={current}
        onPullDown={navigation.goBack}
        onTap={() => show(!areShown)}
        onPinchStart={() => show(false)}
        onLongPress={() => setMenuOpen(true)}
        accessibilityActions={[
          { name: 'save', label: SAVE },
          { name: 'share', label: SHARE },
        ]}
        onAccessibilityAction={({ nativeEvent }) => (nativeEvent.actionName === 'save' ? save() : share())}
      />
      <Animated.View style={[bar, styles.close, { top: top + 16 }]}>
        <CloseDisc onPress={navigation.goBack} />
      </Animated.View>
      <Animated.View style={[bar, styles.strip]}>
        <ThumbnailStrip images={images} current={current} onChoose={choose} />
      </Animated.View>
      <PhotoMenu visible={isMenuOpen} onClose={() => setMenuOpen(false)} onSave={save} onShare={share} />
    </Page>
  );
}

const styles = StyleSheet.create({
  close: { position: 'absolute', right: 16 },
  strip: { alignItems: 'center', bottom: 0, left: 0, position: 'absolute', right: 0 },
});
