import Svg, { Path, type PathProps } from 'react-native-svg';

type Side = 'left' | 'right';

export interface MarkerViewProps extends Omit<PathProps, 'd'> {
  width?: number;
  height?: number;
  borderRadius?: number;
  strokeWidth?: number;
  /** Where the tip below the bubble is. */
  positionTriangle?: Side | 'center';
  /** Cuts off this side, and its line with it. */
  hideStrokeSide?: Side | 'none';
}

const TIP_HEIGHT = 12;
/** Width of the tip. */
const TIP_WIDTH = 16;

/** Path of a rounded box with a tip below, clockwise from the upper left. A tip in the center points at `middle`. */
function outline(w: number, h: number, r: number, tip: MarkerViewProps['positionTriangle'], middle: number): string {
  const body = h - TIP_HEIGHT;
  const corner = (x: number, y: number) => `A${r},${r} 0 0 1 ${x},${y}`;
  const lowerRight = `V${body - r} ${corner(w - r, body)}`;
  const lowerLeft = `H${r} ${corner(0, body - r)}`;
  const bottoms = {
    right: `V${h} L${w - TIP_WIDTH},${body} ${lowerLeft}`,
    left: `${lowerRight} H${TIP_WIDTH} L0,${h}`,
    center: `${lowerRight} H${middle + TIP_WIDTH / 2} L${middle},${h} L${middle - TIP_WIDTH / 2},${body} ${lowerLeft}`,
  };
  return `M${r},0 H${w - r} ${corner(w, r)} ${bottoms[tip ?? 'center']} V${r} ${corner(r, 0)} Z`;
}

/** The empty speech bubble of a marker. */
export function MarkerView(props: MarkerViewProps) {
  const { width = 104, height = 52, borderRadius = 4, strokeWidth = 1, positionTriangle, ...others } = props;
  const { hideStrokeSide = 'none', stroke = '#ffffff', fill = '#000000', ...path } = others;
  const surface = { none: width + 2 * strokeWidth, left: width, right: width - 2 }[hideStrokeSide];
  const middle = (hideStrokeSide === 'none' ? width + 2 * strokeWidth : width) / 2;
  const left = hideStrokeSide === 'left' ? borderRadius : -strokeWidth;
  const full = height + 2 * strokeWidth;
  return (
    <Svg width={surface} height={full} viewBox={`${left} ${-strokeWidth} ${surface} ${full}`}>
      <Path
        {...path}
        d={outline(width, height, borderRadius, positionTriangle, middle)}
        stroke={stroke}
        strokeWidth={strokeWidth}
        fill={fill}
      />
    </Svg>
  );
}
