/*
 * Shows carousels and dots in the gallery, one state for each case: buttons, moving by itself, no
 * dragging, one page, no pages, long or large texts and a broken picture. Most states go through
 * `Pages`, which drives the carousel by its handle and prints the reported page indexes below it.
 * Pictures go straight to `ReanimatedCarousel`, and `OwnDots` turns a `Pagination` without any
 * carousel.
 */
import { useRef, useState } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { LargeText } from '#/uikit/gallery/LargeText';
import { State } from '#/uikit/gallery/State';
import { LogoHolder } from '#/uikit/layout/LogoHolder';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { Pagination, type PaginationHandle } from './Pagination';
import { type CarouselHandle, ReanimatedCarousel } from './ReanimatedCarousel';

/**
 * Used for both the frame and the carousel's page width. If the two differed, a page would no
 * longer fill the frame exactly.
 */
const WIDTH = 280;
const seasons = ['春', '夏', '秋', '冬'];
/**
 * Repeated so that the text outgrows the two lines that `drawPage` allows and has to be cut.
 */
const LONG = '期間限定の特別メニューとお得なクーポンをご用意してお待ちしております。'.repeat(3);

interface PagesProps {
  data: string[];
  showPagination?: boolean;
  autoPlay?: boolean;
  scrollEnabled?: boolean;
  defaultIndex?: number;
  hasButtons?: boolean;
}

/**
 * Options that a state leaves out are not passed on at all, so the carousel's own defaults apply
 * to them.
 */
function Pages({ data, hasButtons, ...carousel }: PagesProps) {
  const handle = useRef<CarouselHandle>(null);
  // The reported indexes in their order, printed as for example "2 3". The updater function
  // appends to the newest list, so two reports before a render are both kept.
  const [told, setTold] = useState<number[]>([]);
  // Reads the active index from the handle at the moment of the press, so no second index has to
  // be kept in step here. The sum is not limited: from index 3 of the four seasons, a step forward
  // asks for index 4.
  const move = (by: number) => handle.current?.scrollTo({ index: handle.current.activeIndex + by });
  return (
    <>
      <View style={styles.frame}>
        <ReanimatedCarousel
          ref={handle}
          data={data}
          width={WIDTH}
          renderItem={drawPage}
          onSnapToItem={(index) => setTold((before) => [...before, index])}
          {...carousel}
        />
      </View>
      {hasButtons && (
        <View style={styles.buttons}>
          <AppButton title="戻る" onClicked={() => move(-1)} />
          <AppButton title="次へ" onClicked={() => move(1)} />
        </View>
      )}
      <AppText testID="told" text={told.join(' ')} />
    </>
  );
}

const drawPage = ({ item, index }: { item: string; index: number }) => (
  <View style={[styles.page, { backgroundColor: index % 2 ? '#FFF3C4' : '#FFE1D6' }]}>
    <AppText numberOfLines={2} style={styles.text} text={item} />
  </View>
);

/**
 * Ignores the item and goes by the index: 0 counts as false and gets the logo, 1 gets an address
 * whose data is no picture.
 */
const drawPicture = ({ index }: { index: number }) => (
  <LogoHolder
    source={index ? { uri: 'data:image/png;base64,none' } : R.Images.ic_logo}
    thumbnail={R.Images.ic_placeholder}
    resizeMode="contain"
    style={styles.page}
  />
);

/**
 * The dots are turned through their handle, while `page` only remembers where the next press
 * starts.
 */
function OwnDots() {
  const dots = useRef<PaginationHandle>(null);
  const [page, setPage] = useState(0);
  // Both calls need the same index, or the highlight and `page` drift apart. The remainder leads
  // from page 3 back to 0, and its 4 has to match `numberOfPage`.
  const turn = () => {
    dots.current?._selectPage((page + 1) % 4);
    setPage((page + 1) % 4);
  };
  return (
    <>
      <View style={styles.dots}>
        <Pagination
          ref={dots}
          numberOfPage={4}
          activeColor={R.Colors.pageIndicatorActive}
          renderItem={(index) =>
            index === 0 && <Icon name={R.IconName.ic_plus} size={10} color={R.Colors.pageIndicatorPlusIcon} />
          }
        />
      </View>
      <AppButton title="次へ" onClicked={turn} />
    </>
  );
}

export const carouselSection: GallerySection = {
  name: 'Carousel',
  Section: () => (
    <>
      <State name="carousel" wide>
        <Pages data={seasons} defaultIndex={1} showPagination hasButtons />
      </State>
      <State name="carousel moving by itself" wide>
        <Pages data={seasons} showPagination autoPlay />
      </State>
      <State name="carousel that cannot be dragged" wide>
        <Pages data={seasons} scrollEnabled={false} hasButtons />
      </State>
      <State name="carousel of one page" wide>
        <Pages data={['春']} showPagination />
      </State>
      <State name="carousel without pages" wide>
        <Pages data={[]} showPagination />
      </State>
      <State name="carousel of long texts" wide>
        <Pages data={[LONG, LONG]} showPagination />
      </State>
      <State name="carousel of large texts" wide>
        <LargeText>
          <Pages data={['春のおすすめメニュー', '夏のおすすめメニュー']} showPagination />
        </LargeText>
      </State>
      <State name="carousel of pictures, the second of them broken" wide>
        <View style={styles.frame}>
          <ReanimatedCarousel data={[0, 1]} width={WIDTH} renderItem={drawPicture} showPagination />
        </View>
      </State>
      <State name="dots, the first drawn by the page">
        <OwnDots />
      </State>
      <State name="no dots">
        <View style={styles.dots}>
          <Pagination numberOfPage={0} />
        </View>
      </State>
    </>
  ),
};

/**
 * `frame` and `page` share the height 120, so a page fills its frame from top to bottom.
 */
const styles = StyleSheet.create({
  frame: { height: 120, width: WIDTH },
  page: { alignItems: 'center', height: 120, justifyContent: 'center', padding: 16, width: '100%' as DimensionValue },
  text: { fontSize: 16 },
  buttons: { flexDirection: 'row', gap: 8 },
  dots: { height: 20, width: 120 },
});
