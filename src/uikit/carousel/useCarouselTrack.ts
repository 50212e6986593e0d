import { useEffect, useMemo, useRef } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { pageAfterRelease } from './snapping';
import { usePageRow } from './usePageRow';

/** Further than a finger trembles while it presses. */
const SLIDING = 10;

interface TrackOptions {
  start: number;
  /** Index of the last page. */
  last: number;
  /** Of a page. */
  width: number;
  scrollEnabled: boolean;
  /** A drag has ended, and the row is on its way to this page. */
  onRelease: (page: number) => void;
}

/** The row of pages under the finger. It moves without the script thread, which only hears where a drag leads. */
export function useCarouselTrack({ start, last, width, scrollEnabled, onRelease }: TrackOptions) {
  const { offset, settleOn } = usePageRow(start, width);
  const dragStart = useSharedValue(0);
  const touchedAt = useSharedValue(0);

  const latest = useRef({ onRelease });
  useEffect(() => {
    latest.current = { onRelease };
  });

  const pan = useMemo(() => {
    const release = (page: number) => latest.current.onRelease(page);
    // The gesture's own translation begins only where it was recognised.
    const follow = (x: number) => {
      'worklet';
      offset.value = Math.min(0, Math.max(-last * width, dragStart.value + x - touchedAt.value));
    };
    return Gesture.Pan()
      .enabled(scrollEnabled)
      .activeOffsetX([-SLIDING, SLIDING])
      .failOffsetY([-SLIDING, SLIDING])
      .onBegin(({ absoluteX }) => {
        touchedAt.value = absoluteX;
      })
      .onStart(() => {
        dragStart.value = offset.value;
      })
      .onUpdate(({ absoluteX }) => follow(absoluteX))
      .onEnd(({ absoluteX, velocityX }, isComplete) => {
        // What the phone takes away comes to rest where it was last seen.
        if (isComplete) follow(absoluteX);
        const page = pageAfterRelease({ from: dragStart.value, to: offset.value, width, last });
        settleOn(page, isComplete ? velocityX : 0);
        scheduleOnRN(release, page);
      });
  }, [scrollEnabled, last, width, offset, dragStart, touchedAt, settleOn]);

  const place = useAnimatedStyle(() => ({ transform: [{ translateX: offset.value }] }));
  return { pan, place, offset, settleOn };
}
