import { type ReactNode, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Rect } from 'react-native-svg';

import { R } from '#/resource/registry';

import { CutOut, SHADOW_DEPTH } from './CutOut';
import type { Perforation } from './perforation';
import { castShadow, drawnShadow } from './ticketShadow';
import { useTicketArea } from './useTicketArea';

/** How far body and strip overlap. Otherwise a gap could show between them, if a height is not a whole pixel. */
const OVERLAP = 1;

export interface ScalableTicketProps extends Partial<Perforation> {
  /** The stub is at the bottom, not on the right. */
  vertical?: boolean;
  /** Fills the free space. */
  flex?: boolean;
  shadow?: boolean;
  /** Minimum height of the body. */
  height?: number;
  /** Expected outer width, until the real one is measured. The ticket is always as wide as its parent. */
  width?: number;
  padding?: number;
  ignorePaddingTop?: boolean;
  backgroundContentPart?: string;
  backgroundCutEgdePart?: string;
  borderRadius?: number;
  /** Length of the stub. */
  cutEdgeWidth?: number;
  /** If false, the ticket ends at the perforation, and the place of the stub stays empty. */
  showCutEdge?: boolean;
  /** Without notches and holes. */
  flatShape?: boolean;
  testID?: string;
  children?: ReactNode;
  /** Shown over the stub. */
  redeemComponent?: ReactNode;
}

/** A paper ticket that grows with its content: a body, and below or beside it a strip with perforation and stub. */
export function ScalableTicket(props: ScalableTicketProps) {
  const { vertical = false, shadow = false, showCutEdge = true, redeemComponent } = props;
  const { height = 140, width = R.Dimens.MAX_WIDTH, padding = 8, borderRadius = 10, cutEdgeWidth = 48 } = props;
  const { backgroundContentPart = R.Colors.white, backgroundCutEgdePart = R.Colors.sun } = props;
  const [measured, setMeasured] = useState<number>();
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setMeasured(vertical ? layout.width : layout.height);

  const length = measured ?? (vertical ? width - 2 * padding : height);
  const line = OVERLAP + (props.cutCircleBorderRadius ?? 8);
  const depth = line + cutEdgeWidth;
  const size = (across: number) => (vertical ? { width: length, height: across } : { width: across, height: length });
  const area = useTicketArea({ ...props, ...size(depth), vertical, line });

  const shadowColor = shadow && vertical ? drawnShadow : undefined;
  const shadowDepth = shadowColor ? SHADOW_DEPTH : 0;
  const shapes = (bodyColor: string, stubColor: string) => (
    <>
      {/* All corners of the stub are round. The body covers the inner ones. */}
      {showCutEdge && (
        <Rect
          {...size(cutEdgeWidth + borderRadius)}
          {...{ [vertical ? 'y' : 'x']: line - borderRadius }}
          rx={borderRadius}
          fill={stubColor}
        />
      )}
      <Rect {...size(line)} fill={bodyColor} />
    </>
  );
  const places = vertical ? below(borderRadius) : beside(borderRadius);
  const grow = props.flex && styles.grow;
  return (
    <View style={[{ width: '100%', padding }, props.ignorePaddingTop && styles.atTop, grow, shadow && castShadow]}>
      <View style={[places.ticket, grow]} testID={props.testID}>
        <View style={[styles.body, places.body, { minHeight: height, backgroundColor: backgroundContentPart }, grow]}>
          {props.children}
        </View>
        <View style={places.strip(depth + shadowDepth)} onLayout={measure}>
          <Svg {...size(depth + shadowDepth)} style={styles.drawing}>
            <CutOut area={area} shadow={shadowColor && shapes(shadowColor, shadowColor)}>
              {shapes(backgroundContentPart, backgroundCutEgdePart)}
            </CutOut>
          </Svg>
        </View>
        {redeemComponent && (
          <View style={[styles.redeem, places.redeem(cutEdgeWidth, shadowDepth)]}>{redeemComponent}</View>
        )}
      </View>
    </View>
  );
}

interface Places {
  ticket: ViewStyle;
  body: ViewStyle;
  strip: (depth: number) => ViewStyle;
  redeem: (depth: number, shadowDepth: number) => ViewStyle;
}

const below = (radius: number): Places => ({
  ticket: { flexDirection: 'column' },
  body: { borderTopLeftRadius: radius, borderTopRightRadius: radius, marginBottom: -OVERLAP },
  strip: (height) => ({ height }),
  redeem: (height, bottom) => ({
    height,
    bottom,
    left: 0,
    right: 0,
    borderBottomLeftRadius: radius,
    borderBottomRightRadius: radius,
  }),
});

const beside = (radius: number): Places => ({
  ticket: { flexDirection: 'row' },
  body: { borderTopLeftRadius: radius, borderBottomLeftRadius: radius, flexShrink: 1, marginRight: -OVERLAP },
  strip: (width) => ({ width }),
  redeem: (width) => ({
    width,
    right: 0,
    top: 0,
    bottom: 0,
    borderTopRightRadius: radius,
    borderBottomRightRadius: radius,
  }),
});

const styles = StyleSheet.create({
  grow: { flex: 1 },
  atTop: { paddingTop: 0 },
  // Above the strip, which it overlaps.
  body: { overflow: 'hidden', zIndex: 1 },
  drawing: { position: 'absolute' },
  redeem: { position: 'absolute', alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
});
