import { type ReactNode, type Ref, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';

import { R } from '#/resource/registry';
import { Covered } from '#/uikit/layout/Covered';

import { ignoreDragClicks } from './ignoreDragClicks';
import { PageSlider } from './PageSlider';
import { ReanimatedPagination } from './ReanimatedPagination';
import { useCarouselTrack } from './useCarouselTrack';

export interface CarouselHandle {
  /** Moves to the page, or to the nearest one when there is none such. */
  scrollTo(to: { index: number }): void;
  /** The page that it is on or on its way to. */
  readonly activeIndex: number;
}

interface ReanimatedCarouselProps<Item> {
  data?: readonly Item[];
  /** The page shown first; later changes count for nothing. */
  defaultIndex?: number;
  /** Of every page; without it, the window's. */
  width?: number;
  renderItem: (page: { item: Item; index: number }) => ReactNode;
  /** The carousel is on its way to another page, whoever moved it. */
  onSnapToItem?: (index: number) => void;
  showPagination?: boolean;
  autoPlay?: boolean;
  /** Milliseconds from one page to the next. */
  autoPlaySpeed?: number;
  /** Whether the member can drag it. */
  scrollEnabled?: boolean;
  ref?: Ref<CarouselHandle>;
}

/** A row of equally wide pages that always comes to rest on one. All of them are drawn, so it is for a handful. */
export function ReanimatedCarousel<Item>(props: ReanimatedCarouselProps<Item>) {
  const { data = [], defaultIndex = 0, renderItem, onSnapToItem, showPagination = false } = props;
  const { autoPlay = false, autoPlaySpeed = 4000, scrollEnabled = true, ref } = props;
  const window = useWindowDimensions();
  const width = props.width ?? window.width;
  const last = data.length - 1;
  const nearest = (index: number) => Math.max(0, Math.min(last, index));

  const [activeIndex, setActiveIndex] = useState(() => nearest(defaultIndex));
  // Ahead of the drawing: two moves can follow each other before it.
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

  const latest = useRef({ last, scrollTo, report });
  useEffect(() => {
    latest.current = { last, scrollTo, report };
  });
  useEffect(() => {
    // Pages that went away or changed their width would leave the row beside them all.
    const page = Math.min(last, active.current);
    if (page < 0) return;
    offset.value = -page * width;
    latest.current.report(page);
  }, [last, width, offset]);
  useEffect(() => {
    if (!autoPlay || latest.current.last < 0) return undefined;
    const turn = () => latest.current.scrollTo({ index: (active.current + 1) % (latest.current.last + 1) });
    const timer = setInterval(turn, autoPlaySpeed);
    return () => clearInterval(timer);
  }, [autoPlay, autoPlaySpeed]);

  // Turning a page draws none of them anew.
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
