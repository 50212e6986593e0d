import { useEffect, useMemo, useRef } from 'react';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';

import { pageAfterRelease } from './snapping';
import { usePageRow } from './usePageRow';

interface PagesOptions {
  count: number;
  /** Width of a page. */
  width: number;
  defaultIndex?: number;
  /** Called as soon as the row moves to another page. */
  onSnapToItem?: (index: number) => void;
}

export interface Pages {
  /** Horizontal position of the row: 0 at the first page, negative at the later ones. */
  offset: SharedValue<number>;
  scrollTo: (to: { index: number }) => void;
  /** For gestures: moves the row this far from its current page. */
  drag: (distance: number) => void;
  /** For the end of a gesture, with its speed in points per second. The row then moves to a page. */
  release: (velocity: number) => void;
}

/** A row of pages for a component with gestures of its own, such as a picture viewer that also zooms. */
export function usePages({ count, width, defaultIndex = 0, onSnapToItem }: PagesOptions): Pages {
  const last = Math.max(0, count - 1);
  const first = Math.min(last, Math.max(0, defaultIndex));
  const active = useSharedValue(first);
  const { offset, settleOn } = usePageRow(first, width);
  const latest = useRef(onSnapToItem);
  useEffect(() => {
    latest.current = onSnapToItem;
  });

  return useMemo(() => {
    const settle = (index: number, velocity?: number) => {
      const to = Math.min(last, Math.max(0, index));
      settleOn(to, velocity);
      if (to === active.value) return;
      active.value = to;
      latest.current?.(to);
    };
    return {
      offset,
      scrollTo: ({ index }) => settle(index),
      drag: (distance) => {
        'worklet';
        offset.value = Math.min(0, Math.max(-last * width, -active.value * width + distance));
      },
      release: (velocity) =>
        settle(pageAfterRelease({ from: -active.value * width, to: offset.value, width, last }), velocity),
    };
  }, [last, width, active, offset, settleOn]);
}
