import { useCallback, useState } from 'react';
import { type FocusEvent, StyleSheet, View } from 'react-native';

import { useIsShown } from '#/core/hooks/useIsShown';
import { wantsReducedMotion } from '#/platform/reducedMotion';
import { useScreenReader } from '#/platform/screenReader';

import { ReanimatedCarousel } from './ReanimatedCarousel';
import { type BannerItem, SliderBanner, type SliderProps, sizeOfSlider } from './SliderView';

/** In browsers, a touch gives a banner the focus too. Only the focus of a keyboard stops the banners. */
const isOfKeyboard = ({ target }: FocusEvent): boolean =>
  (target as unknown as Partial<Element>).matches?.(':focus-visible') !== false;

/** The moving banners of a `SliderView`. They stand still for members whose screen reader or keyboard is at a banner. */
export function SliderCarousel<Item extends BannerItem>(props: SliderProps<Item>) {
  const { data = [], sliderOnClick, emptyIcon, emptyView, style } = props;
  const { width, height } = sizeOfSlider(props);
  const isInFront = useIsShown();
  const [isFocused, setFocused] = useState(false);
  const isRead = useScreenReader() || isFocused;
  const renderItem = useCallback(
    ({ item }: { item: Item }) => (
      <SliderBanner {...{ item, width, height, sliderOnClick, emptyIcon, emptyView, style }} />
    ),
    [width, height, sliderOnClick, emptyIcon, emptyView, style],
  );
  return (
    <View onFocus={(event) => setFocused(isOfKeyboard(event))} onBlur={() => setFocused(false)} style={styles.banners}>
      <ReanimatedCarousel
        data={data}
        width={width}
        renderItem={renderItem}
        showPagination={data.length > 1}
        autoPlay={isInFront && data.length > 1 && !isRead && !wantsReducedMotion()}
      />
    </View>
  );
}

const styles = StyleSheet.create({ banners: { flex: 1 } });
