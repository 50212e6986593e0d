import type { ColorValue, StyleProp, ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { os } from '#/platform/os';
import { R } from '#/resource/registry';

interface LineProps {
  width?: number;
  height?: number;
  color?: ColorValue;
  type?: 'solid' | 'dotted' | 'dashed';
  isHairLine?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A line across the page. */
export function Line({ width = R.Dimens.MAX_WIDTH, height = 1, color, type, isHairLine, style }: LineProps) {
  const dashes = { solid: undefined, dotted: [height, 3], dashed: [3 * height, os.branch === 'ios' ? 4 : 6] };
  return (
    <Svg width={width} height={height} style={style}>
      {/* The line lies on the upper edge, so only half of its width is visible. */}
      <Path
        d={`M0 0H${width}`}
        stroke={color}
        strokeDasharray={type && dashes[type]}
        strokeWidth={isHairLine ? height : height + 1}
      />
    </Svg>
  );
}
