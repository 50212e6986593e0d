import type { Animated, LayoutChangeEvent, ViewStyle } from 'react-native';

/**
 * Keeps the upper edge of a block in sight while the page around scrolls past it. Without the page's offset it scrolls
 * along.
 */
export type UsePinned = (currentY: Animated.Value | undefined) => {
  /** Of the block. */
  onLayout?: (event: LayoutChangeEvent) => void;
  /** Style of what is kept in sight. */
  pinned: Animated.WithAnimatedObject<ViewStyle>;
};
