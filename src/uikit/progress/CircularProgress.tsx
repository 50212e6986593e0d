import { type ReactNode } from 'react';
import { type ColorValue, type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Circle, G } from 'react-native-svg';

export interface CircularProgressProps {
  /** Side of the square that holds the ring. */
  size: number;
  /** Thickness of the ring. */
  width: number;
  backgroundColor?: ColorValue;
  tintColor?: ColorValue;
  /** Percentage of the arc that is tinted. */
  fill: number;
  /** Length of the whole arc in degrees. 360 is a closed ring. */
  arcSweepAngle?: number;
  /** Rotation in degrees. At 0 the arc starts on the right. */
  rotation?: number;
  style?: StyleProp<ViewStyle>;
  /** Rendered over the ring. It gets the tinted fraction. */
  children?: (fraction: number) => ReactNode;
}

/** A ring, or an open arc, tinted as far as it is filled. */
export function CircularProgress(props: CircularProgressProps) {
  const { size, width, backgroundColor = 'none', tintColor, fill, arcSweepAngle = 360, rotation = 0 } = props;
  const center = size / 2;
  const circumference = (size - width) * Math.PI;
  const gap = 360 - arcSweepAngle;
  const arc = circumference / (1 + gap / 360);
  const fraction = fill < 0.01 ? 0 : Math.min(fill, 100) / 100;
  const circle = { cx: center, cy: center, r: center - width / 2, strokeWidth: width, strokeLinecap: 'round' } as const;
  return (
    <View style={props.style}>
      <Svg width={size} height={size} fill="none">
        <G transform={`rotate(${rotation + gap / 2} ${center} ${center})`}>
          <Circle {...circle} stroke={backgroundColor} strokeDasharray={[arc, circumference]} />
          {/* A dash of length 0 would still show its round ends. */}
          {fraction > 0 && <Circle {...circle} stroke={tintColor} strokeDasharray={[arc * fraction, circumference]} />}
        </G>
      </Svg>
      {props.children?.(fraction)}
    </View>
  );
}
