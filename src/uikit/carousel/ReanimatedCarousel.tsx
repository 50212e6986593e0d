import { type ReactNode, type Ref, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';

import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';
import { Covered } from '#/uikit/layout/Covered';

import { ignoreDragClicks } from './ignoreDragClicks';
import { PageSlider } from './PageSlider';
import { ReanimatedPagination } from './ReanimatedPagination';
import { useCarouselTrack } from './useCarouselTrack';

export interface CarouselHandle {
  /** Moves to this page. An index out of range leads to the first or the last page. */
  scrollTo(to: { index: number }): void;
  /** The current page. While the carousel moves, this is already the new page. */
  readonly activeIndex: number;
}

interface ReanimatedCarouselProps<Item> {
  data?: readonly Item[];
  /** The page shown first. Later changes have no effect. */
  defaultIndex?: number;
  /** Width of a page. By default that of the window. */
  width?: number;
  renderItem: (page: { item: Item; index: number }) => ReactNode;
  /** Called as soon as the carousel moves to another page, by the member or by itself. */
  onSnapToItem?: (index: number) => void;
  showPagination?: boolean;
  autoPlay?: boolean;
  /** Time between two page turns, in milliseconds. */
  autoPlaySpeed?: number;
  /** Whether the member can drag it. */
  scrollEnabled?: boolean;
  ref?: Ref<CarouselHandle>;
}

/** A row of pages that always stops at one of them. It renders them all, so use it for a few pages only. */
export function ReanimatedCarousel<Item>(props: ReanimatedCarouselProps<Item>) {
  const { data = [], defaultIndex = 0, renderItem, onSnapToItem, showPagination = false } = props;
  const { autoPlay = false, autoPlaySpeed = 4000, scrollEnabled = true, ref } = props;
  const window = useWindowDimensions();
  const width = props.width ?? window.width;
  const last = data.length - 1;
  const nearest = (index: number) => Math.max(0, Math.min(last, index));

  const [activeIndex, setActiveIndex] = useState(() => nearest(defaultIndex));
  // Ahead of the state, because two moves can happen before the next render.
  const active = useRef(activeIndex);
  const report = (index: number) => {
    if (index === active.current) return;
    active.current = index;
    setActiveIndex(index);
    onSnapToItem?.(index);
  };
  const track = useCarouselTrack({ start: activeIndex, last, width, scrollEnabled, onRelease: report });
  const { offset, settleOn } = track;
  const scrollTo = ({ index }: { index: number }) => {
    settleOn(nearest(index));
    report(nearest(index));
  };
  useImperativeHandle(ref, () => ({
    scrollTo,
    get activeIndex() {
      return active.current;
    },
  }));

  const reportPage = useEffectEvent(report);
  useEffect(() => {
    // Otherwise the row could stand beside all pages after some were removed or their width changed.
    const page = Math.min(last, active.current);
    if (page < 0) return;
    offset.value = -page * width;
    reportPage(page);
  }, [last, width, offset]);
  const turn = useEffectEvent(() => {
    if (last > 0) scrollTo({ index: (active.current + 1) % data.length });
  });
  useEffect(() => {
    if (!autoPlay) return undefined;
    const timer = setInterval(() => turn(), autoPlaySpeed);
    return () => clearInterval(timer);
  }, [autoPlay, autoPlaySpeed]);

  // Memoised, so that turning a page does not render the pages again.
  const pages = useMemo(() => data.map((item, index) => renderItem({ item, index })), [data, renderItem]);
  if (!data.length) return null;
  return (
    <View ref={ignoreDragClicks} style={styles.carousel}>
      <GestureDetector gesture={track.pan} touchAction="pan-y">
        <Animated.View style={[styles.track, { width: data.length * width }, track.place]}>
          {pages.map((page, index) => (
            <Covered
              key={`${String(data[index])}-${index}`}
              isCovered={index !== activeIndex}
              style={[styles.page, { width }]}
            >
              {page}
            </Covered>
          ))}
        </Animated.View>
      </GestureDetector>
      {(showPagination || (scrollEnabled && last > 0)) && (
        <PageSlider
          count={data.length}
          index={activeIndex}
          onChange={scrollEnabled ? (index) => scrollTo({ index }) : undefined}
          style={[styles.pagination, { height: R.Dimens.CarouselPaginationHeight, width: props.width }]}
        >
          {showPagination && (
            <ReanimatedPagination
              numberOfPage={data.length}
              activePage={activeIndex}
              activeColor={R.Colors.pageIndicatorActive}
              inactiveColor={R.Colors.pageIndicatorInactive}
            />
          )}
        </PageSlider>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  carousel: { flex: 1, overflow: 'hidden' },
  track: { bottom: 0, flexDirection: 'row', left: 0, position: 'absolute', top: 0 },
  page: { overflow: 'hidden' },
  pagination: { bottom: 0, position: 'absolute', right: 0 },
});
