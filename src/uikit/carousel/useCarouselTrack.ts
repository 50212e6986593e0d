import { useEffect, useMemo, useRef } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { pageAfterRelease } from './snapping';
import { usePageRow } from './usePageRow';

/** A finger moves less than this during a mere press. */
const SLIDING = 10;

interface TrackOptions {
  start: number;
  /** Index of the last page. */
  last: number;
  /** Width of a page. */
  width: number;
  scrollEnabled: boolean;
  /** Called when a drag ends, with the page to which the row now moves. */
  onRelease: (page: number) => void;
}

/** Lets a finger drag the row of pages. The JavaScript thread only hears to which page a drag leads. */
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
    // Not the gesture's `translationX`: that only starts where the gesture was recognised.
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
        // If the phone cancels the gesture, the row moves on from where it was last.
        if (isComplete) follow(absoluteX);
        const page = pageAfterRelease({ from: dragStart.value, to: offset.value, width, last });
        settleOn(page, isComplete ? velocityX : 0);
        scheduleOnRN(release, page);
      });
  }, [scrollEnabled, last, width, offset, dragStart, touchedAt, settleOn]);

  const place = useAnimatedStyle(() => ({ transform: [{ translateX: offset.value }] }));
  return { pan, place, offset, settleOn };
}
