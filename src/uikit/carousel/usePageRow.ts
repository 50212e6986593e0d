import { useMemo } from 'react';
import { cancelAnimation, type SharedValue, useSharedValue, withSpring } from 'react-native-reanimated';

const spring = { damping: 50, mass: 0.3, stiffness: 120 };

export interface PageRow {
  /** Where the row stands: 0 on its first page, less on the later ones. */
  offset: SharedValue<number>;
  /** Brings a page to the middle. `speed` is that of the finger which has just let go, in points a second. */
  settleOn: (page: number, speed?: number) => void;
}

/** A row of equally wide pages that comes to rest on one of them. */
export function usePageRow(start: number, width: number): PageRow {
  const offset = useSharedValue(-start * width);
  return useMemo(
    () => ({
      offset,
      settleOn: (page, speed = 0) => {
        'worklet';
        // Also forgets the speed of a movement that is still under way.
        cancelAnimation(offset);
        const distance = -page * width - offset.value;
        const velocity = distance === 0 ? 0 : speed;
        // The clamp would end a spring at once that first follows the finger away from its page.
        const overshootClamping = velocity * distance >= 0;
        offset.value = withSpring(-page * width, { ...spring, velocity, overshootClamping });
      },
    }),
    [offset, width],
  );
}
