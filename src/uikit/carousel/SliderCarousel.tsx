import { useCallback } from 'react';

import { useIsShown } from '#/core/hooks/useIsShown';
import { wantsReducedMotion } from '#/uikit/motion/motion';

import { ReanimatedCarousel } from './ReanimatedCarousel';
import { type BannerItem, SliderBanner, type SliderProps, sizeOfSlider } from './SliderView';

/** The moving banners of a `SliderView`. */
export function SliderCarousel(props: SliderProps) {
  const { data = [], sliderOnClick, emptyIcon, emptyView, style } = props;
  const { width, height } = sizeOfSlider(props);
  const isInFront = useIsShown();
  const renderItem = useCallback(
    ({ item }: { item: BannerItem }) => (
      <SliderBanner {...{ item, width, height, sliderOnClick, emptyIcon, emptyView, style }} />
    ),
    [width, height, sliderOnClick, emptyIcon, emptyView, style],
  );
  return (
    <ReanimatedCarousel
      data={data}
      width={width}
      renderItem={renderItem}
      showPagination={data.length > 1}
      autoPlay={isInFront && data.length > 1 && !wantsReducedMotion()}
    />
  );
}
