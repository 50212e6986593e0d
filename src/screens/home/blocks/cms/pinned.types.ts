import type { Animated, LayoutChangeEvent, ViewStyle } from 'react-native';

/**
 * Keeps the upper part of a block visible while the page scrolls. Without the page's scroll position, that part scrolls
 * with the block.
 */
export type UsePinned = (currentY: Animated.Value | undefined) => {
  /** For the whole block. */
  onLayout?: (event: LayoutChangeEvent) => void;
  /** For the part that stays visible. */
  pinned: Animated.WithAnimatedObject<ViewStyle>;
};
