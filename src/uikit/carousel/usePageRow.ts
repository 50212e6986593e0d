import { useMemo } from 'react';
import { cancelAnimation, type SharedValue, useSharedValue, withSpring } from 'react-native-reanimated';

const spring = { damping: 50, mass: 0.3, stiffness: 120 };

export interface PageRow {
  /** Horizontal position of the row: 0 at the first page, negative at the later ones. */
  offset: SharedValue<number>;
  /** Moves the row to a page. `speed` is the finger's speed when it let go, in points per second. */
  settleOn: (page: number, speed?: number) => void;
}

/** A row of pages of equal width that always stops at one of them. */
export function usePageRow(start: number, width: number): PageRow {
  const offset = useSharedValue(-start * width);
  return useMemo(
    () => ({
      offset,
      settleOn: (page, speed = 0) => {
        'worklet';
        // Otherwise the new movement would take over the speed of one that still runs.
        cancelAnimation(offset);
        const distance = -page * width - offset.value;
        const velocity = distance === 0 ? 0 : speed;
        // A finger that moved away from the page takes the spring along first. Clamping would end that spring at once.
        const overshootClamping = velocity * distance >= 0;
        offset.value = withSpring(-page * width, { ...spring, velocity, overshootClamping });
      },
    }),
    [offset, width],
  );
}
