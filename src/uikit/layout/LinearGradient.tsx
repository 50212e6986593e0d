import { LinearGradient as GradientView } from 'expo-linear-gradient';
import { Animated, StyleSheet, type ViewProps } from 'react-native';

const Orientation = { LEFT_RIGHT: 'left-right', TOP_BOTTOM: 'top-bottom' } as const;

export interface LinearGradientProps extends Omit<Animated.AnimatedProps<ViewProps>, 'children'> {
  /** Evenly spread from the first edge to the last. */
  colors: readonly string[];
  /** "left-right". By default the gradient runs from top to bottom. */
  orientation?: string;
}

/** A view filled with a gradient. Its size can be animated, and rounded corners clip the gradient. */
export function LinearGradient({ colors, orientation, style, ...others }: LinearGradientProps) {
  const [first = 'transparent', second = first, ...rest] = colors;
  const end = orientation === Orientation.LEFT_RIGHT ? { x: 1, y: 0 } : { x: 0, y: 1 };
  return (
    <Animated.View {...others} style={[styles.box, style]}>
      <GradientView
        colors={[first, second, ...rest]}
        start={{ x: 0, y: 0 }}
        end={end}
        style={StyleSheet.absoluteFill}
      />
    </Animated.View>
  );
}
LinearGradient.Orientation = Orientation;

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
