/*
 * Holds a part of a block in view by moving it down as far as the page has scrolled past the
 * block's top, which is measured on layout.
 */
import { useMemo, useState } from 'react';

import type { UsePinned } from './pinned.types';

export const usePinned: UsePinned = (currentY) => {
  const [top, setTop] = useState(0);
  // With top at 200, scrolling to 150 gives 0 and scrolling to 260 gives 60. Only the left side is
  // clamped; beyond top + 1 the slope of 1 goes on. The memo builds a new interpolation only when
  // the top or the scroll value changes.
  const translateY = useMemo(
    () => currentY?.interpolate({ inputRange: [top, top + 1], outputRange: [0, 1], extrapolateLeft: 'clamp' }) ?? 0,
    [currentY, top],
  );
  return { onLayout: ({ nativeEvent }) => setTop(nativeEvent.layout.y), pinned: { transform: [{ translateY }] } };
};
