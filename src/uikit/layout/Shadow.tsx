import type { ReactNode } from 'react';
import { Animated, type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { LayoutMeasure } from './LayoutMeasure';

interface ShadowProps {
  style?: StyleProp<ViewStyle>;
  borderRadius?: number;
  topColor?: ColorValue;
  backColor?: ColorValue;
  /** How far the face is pressed down, from 0 to 1. */
  progress?: Animated.Value;
  children?: ReactNode;
}

/** Path of the band along the lower edge. It leaves out the area under the face, which may be translucent. */
function lip(width: number, height: number, radius: number): string {
  const top = height - radius;
  const end = height - 2 * radius;
  return [
    `M0 ${end}Q0 ${height} ${radius} ${height}`,
    `H${width - radius}Q${width} ${height} ${width} ${end}`,
    `Q${width} ${top} ${width - radius} ${top}`,
    `H${radius}Q0 ${top} 0 ${end}z`,
  ].join('');
}

/** A raised face with a darker edge below it. */
export function Shadow(props: ShadowProps) {
  const { style, borderRadius = 4, topColor = '#fff', backColor = '#000', progress, children } = props;
  const translateY = progress?.interpolate({ inputRange: [0, 1], outputRange: [0, 2] }) ?? 0;
  return (
    <View style={style}>
      <LayoutMeasure style={StyleSheet.absoluteFill}>
        {({ width, height }) => (
          <Svg width={width} height={height}>
            <Path d={lip(width, height, borderRadius)} fill={backColor} />
          </Svg>
        )}
      </LayoutMeasure>
      <Animated.View style={[styles.face, { backgroundColor: topColor, borderRadius, transform: [{ translateY }] }]}>
        {children}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ face: { flexGrow: 1, marginBottom: 4 } });
