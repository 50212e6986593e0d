/*
 * Fills a layer with a title bar, a zoomable viewer and a slider with a counter. `current` ties
 * them together: the pages set it when they snap to a picture, and title, viewer and slider read
 * it. The slider does not set it directly but scrolls the pages.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { PageSlider } from '#/uikit/carousel/PageSlider';
import { usePages } from '#/uikit/carousel/usePages';
import { useInsets, useStatusBarHeight } from '#/uikit/page/useInsets';
import { Layer } from '#/uikit/popups/Layer';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import type { ViewedPicture } from './PicturePage';
import { PictureViewer } from './PictureViewer';

interface ImagesGalleryProps {
  images: readonly ViewedPicture[];
  closeGallery: () => void;
}

/** Pictures over the whole screen, to swipe through and zoom. */
export function ImagesGallery({ images, closeGallery }: ImagesGalleryProps) {
  const window = useWindowDimensions();
  const { bottom } = useInsets();
  const covered = useStatusBarHeight();
  // Leaves room for the close button, which is 44 high and starts below the status bar. With 59
  // covered, the bar is at least 103 high.
  const titleHeight = Math.max(R.Dimens.TopBarHeight, covered + 44);
  const countHeight = (R.Dimens.isLongDevice ? 60 : 40) + bottom;
  // The viewer gets what the two bars leave, so the three heights add up to the window's.
  const place = { width: window.width, height: window.height - titleHeight - countHeight };
  const [current, setCurrent] = useState(0);
  // Must use the same width as `place`, because the viewer sets its pictures `place.width` apart.
  const pages = usePages({ count: images.length, width: place.width, onSnapToItem: setCurrent });
  // The fallback keeps an empty list from throwing; there is then no title.
  const { displayName } = images[current] ?? {};
  return (
    <Layer visible label={displayName} onRequestClose={closeGallery}>
      <View style={[styles.gallery, { backgroundColor: R.Colors.white }]}>
        <View style={[styles.bar, { height: titleHeight, paddingTop: covered }]}>
          <AppText role="heading" numberOfLines={1} style={styles.text} text={displayName} />
          <PressArea label={R.I18n.t('btn_close')} onPress={closeGallery} style={[styles.close, { top: covered }]}>
            <Icon name={R.IconName.ic_close} size={30} color="white" />
          </PressArea>
        </View>
        <View style={styles.shade}>
          <PictureViewer pictures={images} place={place} pages={pages} current={current} />
        </View>
        <PageSlider
          count={images.length}
          index={current}
          onChange={(index) => pages.scrollTo({ index })}
          style={[styles.bar, { height: countHeight, paddingBottom: bottom }]}
        >
          <AppText style={styles.text} text={`${current + 1}/${images.length}`} />
        </PageSlider>
      </View>
    </Layer>
  );
}

/**
 * Half-transparent black, used for the bars and the viewer alike so that they look like one
 * surface. The bars' side padding of 60 keeps text clear of the close button, which reaches 13 +
 * 44 = 57 in from the right.
 */
const SHADE = '#00000080';
const styles = StyleSheet.create({
  gallery: { flex: 1 },
  bar: { alignItems: 'center', backgroundColor: SHADE, justifyContent: 'center', paddingHorizontal: 60 },
  shade: { backgroundColor: SHADE },
  text: { color: 'white', fontSize: 20 },
  close: { alignItems: 'center', height: 44, justifyContent: 'center', position: 'absolute', right: 13, width: 44 },
});
