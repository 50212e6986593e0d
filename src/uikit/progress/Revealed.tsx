import type { ReactNode } from 'react';
import { Animated, type StyleProp, View, type ViewStyle } from 'react-native';

interface RevealedProps {
  /** How much is seen, from 0 to 1. */
  fraction: Animated.Value;
  /** Of the whole content. */
  width: number;
  /** How far the seen part's end moves; from farther than the width, it begins later. */
  travel?: number;
  radius: number;
  /** Of the whole place. */
  style?: StyleProp<ViewStyle>;
  /** Of the part that is seen. */
  maskStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/**
 * Shows its content from the left as far as the fraction reaches. A window slides over content that stands still:
 * phones do that beside the script, which they cannot with a width that grows.
 */
export function Revealed({ fraction, width, travel = width, radius, style, maskStyle, children }: RevealedProps) {
  const slide = (from: number) =>
    fraction.interpolate({ inputRange: [0, 1], outputRange: [from, 0], extrapolate: 'clamp' });
  const shape: ViewStyle = { borderRadius: radius, height: '100%', overflow: 'hidden', width };
  return (
    <View style={[shape, style]}>
      <Animated.View style={[shape, maskStyle, { transform: [{ translateX: slide(-travel) }] }]}>
        <Animated.View style={{ height: '100%', transform: [{ translateX: slide(travel) }] }}>{children}</Animated.View>
      </Animated.View>
    </View>
  );
}
