import type { ReactNode } from 'react';
import { Animated, type StyleProp, View, type ViewStyle } from 'react-native';

interface RevealedProps {
  /** The visible part of the content, from 0 to 1. */
  fraction: Animated.Value;
  /** Width of the whole content. */
  width: number;
  /** How far the end of the visible part moves. If that is more than the width, the content appears later. */
  travel?: number;
  radius: number;
  /** Style of the whole view. */
  style?: StyleProp<ViewStyle>;
  /** Style of the visible part. */
  maskStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/**
 * Shows its content from the left, as far as `fraction` says. A window slides over content that stands still. Phones
 * can animate that outside the JavaScript thread, but not a growing width.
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
