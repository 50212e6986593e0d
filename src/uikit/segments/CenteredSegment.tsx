import { useEffect, useMemo, useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  type LayoutRectangle,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { Timer } from '#/core/timer';
import { wantsReducedMotion } from '#/platform/reducedMotion';

import { copiesToReturn, copiesToSide } from './endlessRow';
import { ScrollSegmentItem } from './ScrollSegmentItem';
import type { SegmentBarProps } from './segmentTab';

/** A bar that has not moved for this time stands still. */
const REST = 150;
/** The bar is invisible for this time. Its sizes may still change, and members would see it jump. */
const SETTLING = 200;

/**
 * Scrolls a pressed tab to the middle. Tabs that are wider than the bar repeat endlessly: the bar holds several copies
 * of them. Whenever the bar stops, it jumps unnoticed to the same position in the middle copy.
 */
export function CenteredSegment({ data, selectedIndex, onItemPress, ...tab }: SegmentBarProps) {
  const scroller = useRef<ScrollView>(null);
  const [barWidth, setBarWidth] = useState(0);
  const [copyWidth, setCopyWidth] = useState(0);
  const [added, setAdded] = useState(0);
  const [isReady, setReady] = useState(false);
  const side = copyWidth > barWidth ? copiesToSide(barWidth, copyWidth) : 0;
  const copies = side ? 2 * side + 1 + added : 1;

  const places = useRef<(LayoutRectangle | undefined)[]>([]).current;
  const measures = useMemo(
    () =>
      data.map((_, index) => ({ nativeEvent }: LayoutChangeEvent) => {
        places[index] = nativeEvent.layout;
      }),
    [data, places],
  );
  const center = (slot: number, animated: boolean) => {
    const place = places[slot % data.length];
    if (!place) return;
    // A tab that is wider than the bar shows its beginning.
    const inset = Math.min(0, (place.width - barWidth) / 2);
    const x = Math.floor(slot / data.length) * copyWidth + place.x + inset;
    scroller.current?.scrollTo({ x: Math.max(0, x), animated });
  };

  const offset = useRef(0);
  const rest = () => {
    const shift = side && copiesToReturn({ offset: offset.current, barWidth, copyWidth, side });
    if (shift) scroller.current?.scrollTo({ x: offset.current + shift * copyWidth, animated: false });
  };
  const press = (slot: number) => {
    onItemPress(slot % data.length);
    center(slot, !wantsReducedMotion());
  };
  const show = () => {
    if (isReady) return rest();
    center(side * data.length + Math.max(0, selectedIndex), false);
    setReady(true);
  };
  const latest = useRef({ rest, press, show });
  useEffect(() => {
    latest.current = { rest, press, show };
  });
  const pressSlot = useLazyRef(() => (slot: number) => latest.current.press(slot));

  useEffect(() => {
    if (!barWidth || !copyWidth) return undefined;
    const timer = setTimeout(() => latest.current.show(), SETTLING);
    return () => clearTimeout(timer);
  }, [barWidth, copyWidth]);
  useEffect(() => () => Timer.clearTimeout(offset), []);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.x;
    // Browsers and some phones do not report the end of a movement.
    Timer.setTimeout(offset, 'rest', () => latest.current.rest(), REST);
    // Members who never let the bar stop get further copies.
    if (side && copies * copyWidth - offset.current < 2 * barWidth) setAdded(added + 1);
  };
  return (
    <ScrollView
      ref={scroller}
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={onScroll}
      onLayout={({ nativeEvent }) => setBarWidth(nativeEvent.layout.width)}
      style={styles.bar}
      contentContainerStyle={[styles.content, { opacity: isReady ? 1 : 0 }]}
    >
      {Array.from({ length: copies }, (_, copy) => (
        <View
          key={copy - side}
          aria-hidden={copy !== side}
          onLayout={copy === side ? ({ nativeEvent }) => setCopyWidth(nativeEvent.layout.width) : undefined}
          style={styles.copy}
        >
          {data.map((item, index) => (
            <ScrollSegmentItem
              key={`${item.id}-${index}`}
              item={item}
              index={copy * data.length + index}
              count={data.length}
              selected={index === selectedIndex}
              isRepeated={copy !== side}
              onItemPress={pressSlot}
              onLayout={copy === side ? measures[index] : undefined}
              itemSegmentType={tab.itemSegmentType}
              isShowLogoBrand={tab.isShowLogoBrand}
              selectedSegementStyle={index === selectedIndex ? tab.selectedSegementStyle : undefined}
            />
          ))}
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  bar: { flexGrow: 0, height: 50, width: '100%' },
  content: { alignItems: 'flex-end', justifyContent: 'center', minWidth: '100%' },
  copy: { alignItems: 'flex-end', flexDirection: 'row', flexShrink: 0 },
});
