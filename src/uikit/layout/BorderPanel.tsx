/*
 * Draws a panel whose decoration lies behind its children: a stretched picture, or one frame per
 * entry of `borderStyle`. Frames are either plain bordered views or, with `useSVG`, polygons that
 * need the measured size of the panel. Corner icons come last and appear only without the picture.
 * The decoration is positioned absolutely, so the children and the given size alone determine the
 * layout.
 */
import type { ReactNode } from 'react';
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Polygon } from 'react-native-svg';

import { os } from '#/platform/os';
import { Picture } from '#/platform/picture';
import type { PictureSource } from '#/platform/picture.types';
import type { BorderRing } from '#/resource/enums';
import { R } from '#/resource/registry';
import { Icon } from '#/uikit/text/Icon';

import { LayoutMeasure } from './LayoutMeasure';

interface BorderPanelProps {
  width?: number;
  height?: number;
  style?: StyleProp<ViewStyle>;
  /** The lines around the panel, one of `R.Enums.BORDER_STYLE`. */
  borderStyle?: readonly BorderRing[];
  /** Colour of the lines and the corner icons. */
  borderColor?: ColorValue;
  /** Draws each line as a polygon with two corners cut off, filled with the background colour. */
  useSVG?: boolean;
  backgroundColor?: ColorValue;
  /** An icon for each corner, rotated to fit. */
  iconName?: string;
  iconSize?: number;
  iconPadding?: number;
  /** A stretched picture in place of lines and icons. */
  useBackgroundImage?: boolean;
  backgroundImageSource?: PictureSource;
  children?: ReactNode;
}

/**
 * The polygon needs numbers in pixels, so it is drawn from the size that `LayoutMeasure` passes
 * in. Equal and opposite `top` and `bottom` move the frame down by one line width without changing
 * its height. The stroke colour comes from the resources, not from `borderColor`.
 */
function CutFrame({ ring, fill }: { ring: BorderRing; fill?: ColorValue }) {
  const { size, angleSize = 0 } = ring;
  return (
    <LayoutMeasure style={[StyleSheet.absoluteFill, { top: size, bottom: -size }]}>
      {({ width, height }) => {
        // Clockwise from the top left, with the top right and bottom left corners cut. For 200 by
        // 100 with size 2 and angle 10 the points are (2,2), (188,2), (198,10), (198,98), (10,98)
        // and (2,88).
        const corners = [
          [size, size],
          [width - size - angleSize, size],
          [width - size, angleSize],
          [width - size, height - size],
          [angleSize, height - size],
          [size, height - size - angleSize],
        ];
        return (
          <Svg width={width} height={height}>
            <Polygon points={corners.join(' ')} fill={fill} stroke={R.Colors.memberCardBorder} strokeWidth={size} />
          </Svg>
        );
      }}
    </LayoutMeasure>
  );
}

function CornerIcons({ iconName, iconSize, iconPadding: inset = 0, borderColor }: BorderPanelProps) {
  // Android draws glyphs a little lower.
  const top = inset && os.branch === 'android' ? inset - 0.5 : inset;
  const [left, right, bottom] = [inset, inset, inset];
  // The order is clockwise because the index sets the rotation: 0° at the top left, then 90°, 180°
  // and 270° at the bottom left. One icon drawn for the top left corner therefore fits all four.
  return [
    { top, left },
    { top, right },
    { bottom, right },
    { bottom, left },
  ].map((corner, quarter) => (
    <View key={quarter} style={[styles.corner, corner, { transform: [{ rotate: `${90 * quarter}deg` }] }]}>
      <Icon name={iconName} size={iconSize} color={borderColor} />
    </View>
  ));
}

/** A panel with lines around it, or on a picture. */
export function BorderPanel(props: BorderPanelProps) {
  // Width and height are compared with undefined, so 0 is applied as a size; when left out,
  // `style` decides.
  const { width, height, style, borderStyle = [], borderColor, useBackgroundImage, iconName } = props;
  return (
    <View style={[style, width !== undefined && { width }, height !== undefined && { height }]}>
      {useBackgroundImage ? (
        <Picture
          source={props.backgroundImageSource ?? R.Images.bg_rank}
          resizeMode="stretch"
          style={StyleSheet.absoluteFill}
        />
      ) : (
        borderStyle.map((ring, index) =>
          props.useSVG ? (
            <CutFrame key={index} ring={ring} fill={props.backgroundColor} />
          ) : (
            <View key={index} style={[styles.frame, { borderColor, borderWidth: ring.size, inset: ring.padding }]} />
          ),
        )
      )}
      <View>{props.children}</View>
      {iconName && !useBackgroundImage && <CornerIcons {...props} />}
    </View>
  );
}

/**
 * Frames and icons let touches through. The icons lie above the children and would otherwise catch
 * presses in the corners.
 */
const styles = StyleSheet.create({
  frame: { pointerEvents: 'none', position: 'absolute' },
  corner: { pointerEvents: 'none', position: 'absolute' },
});
