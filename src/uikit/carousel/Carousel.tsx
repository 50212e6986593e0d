/*
 * Lays all pages in one row and moves that row by `offset`, which runs from 0 for the first page
 * to `-last * width` for the last. A drag changes `offset` directly, and its release springs to a
 * whole page, as `scrollTo` does. Both then pass the page to `report`, which keeps `active` and
 * tells the owner.
 */
import { type ReactNode, type Ref, useImperativeHandle, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { R } from '#/resource/registry';

const spring = { damping: 50, mass: 0.3, stiffness: 120, overshootClamping: true };

export interface CarouselHandle {
  scrollTo: (to: { index: number }) => void;
  readonly activeIndex: number;
}

interface CarouselProps<Item> {
  ref?: Ref<CarouselHandle>;
  data: readonly Item[];
  width?: number;
  defaultIndex?: number;
  renderItem: (one: { item: Item; index: number }) => ReactNode;
  onSnapToItem?: (index: number) => void;
  scrollEnabled?: boolean;
}

/** Pages side by side; a released one comes to rest as a whole. */
export function Carousel<Item>(props: CarouselProps<Item>) {
  const { ref, data, width = R.Dimens.MAX_WIDTH, defaultIndex = 0, renderItem, onSnapToItem } = props;
  const { scrollEnabled = true } = props;
  const last = data.length - 1;
  // With no data, `last` is -1, and the outer `Math.max` still gives 0.
  const active = useSharedValue(Math.max(0, Math.min(last, defaultIndex)));
  const offset = useSharedValue(-active.value * width);
  const start = useSharedValue(0);
  const touched = useSharedValue(0);
  // A drag that falls back to its own page is not reported. Otherwise `active` changes when the
  // spring starts, not when the row has come to rest.
  const report = (index: number) => {
    if (index === active.value) return;
    active.value = index;
    onSnapToItem?.(index);
  };
  // Without a dependency list, the handle is renewed after each render and so uses the current
  // `last` and `width`.
  useImperativeHandle(ref, () => ({
    scrollTo({ index }) {
      const to = Math.max(0, Math.min(last, index));
      offset.value = withSpring(-to * width, spring);
      report(to);
    },
    get activeIndex() {
      return active.value;
    },
  }));
  // The pan starts after 10 points sideways and gives up after 10 points up or down, which leaves
  // vertical scrolling to the surroundings.
  const pan = useMemo(
    () =>
      Gesture.Pan()
        .enabled(scrollEnabled)
        .activeOffsetX([-10, 10])
        .failOffsetY([-10, 10])
        .onBegin(({ absoluteX }) => {
          // Taken at the first contact, so the way covered before the pan starts counts as part of
          // the drag.
          touched.value = absoluteX;
        })
        .onStart(() => {
          start.value = offset.value;
        })
        .onUpdate(({ absoluteX }) => {
          offset.value = Math.min(0, Math.max(-last * width, start.value + absoluteX - touched.value));
        })
        .onEnd(({ absoluteX, velocityX }) => {
          const released = Math.min(0, Math.max(-last * width, start.value + absoluteX - touched.value));
          const at = Math.abs(released) / Math.max(1, width);
          // A fifth of a page is enough to turn it in either direction. With a width of 400 and
          // page 2 at rest, dragging 100 to the left gives `at` 2.25, and 2.25 + 0.8 passes 3, so
          // page 3 follows. Dragging 100 to the right gives 1.75, and 1.75 + 0.2 stays below 2, so
          // page 1 follows.
          const delta = released > start.value ? 0.2 : 0.8;
          const to = Math.min(last, Math.floor(at + delta) === Math.floor(at) ? Math.floor(at) : Math.floor(at) + 1);
          offset.value = withSpring(-to * width, { ...spring, velocity: velocityX });
          scheduleOnRN(report, to);
        }),
    // eslint-disable-next-line react-hooks/exhaustive-deps -- shared values stay the same
    [scrollEnabled, last, width],
  );
  const place = useAnimatedStyle(() => ({ transform: [{ translateX: offset.value }] }));
  // Must stay below the hooks, which React needs in the same order on each render, even when the
  // data becomes empty.
  if (!data.length) return null;
  return (
    <View style={styles.frame}>
      <GestureDetector gesture={pan} touchAction="pan-y">
        <Animated.View style={[styles.row, { width: data.length * width }, place]}>
          {data.map((item, index) => (
            <View key={index} style={[styles.page, { width }]}>
              {renderItem({ item, index })}
            </View>
          ))}
        </Animated.View>
      </GestureDetector>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  row: { position: 'absolute', left: 0, top: 0, bottom: 0, flexDirection: 'row' },
  page: { overflow: 'hidden' },
});
