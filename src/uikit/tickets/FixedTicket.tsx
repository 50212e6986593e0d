import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { G, Rect } from 'react-native-svg';

import { R } from '#/resource/registry';

import { CutOut } from './CutOut';
import type { Perforation } from './perforation';
import { castShadow, drawnShadow } from './ticketShadow';
import { useTicketArea } from './useTicketArea';

interface Padding {
  top: number;
  bottom: number;
  left: number;
  right: number;
}

/** Space between the ticket and the edges of its view. */
export const DEFAULT_PADDING: Padding = { top: 4, bottom: 4, left: 8, right: 8 };

export interface FixedTicketProps extends Partial<Perforation> {
  /** The stub is at the bottom, not on the right. */
  vertical?: boolean;
  width?: number;
  height?: number;
  /** For all sides or for some. The bottom always keeps its default. */
  padding?: number | Partial<Padding>;
  /** Length of the stub. */
  cutEdgeWidth?: number;
  showCutEdge?: boolean;
  /** A plain card without stub and holes. */
  flatShape?: boolean;
  backgroundContentPart?: string;
  backgroundCutEgdePart?: string;
  borderRadius?: number;
  testID?: string;
  children?: ReactNode;
}

const allSides = (padding: number): Padding => ({ top: padding, bottom: padding, left: padding, right: padding });

/** A paper ticket with a given size. Its content lies over both body and stub. */
export function FixedTicket(props: FixedTicketProps) {
  const { vertical = false, width = R.Dimens.MAX_WIDTH, height = 150, padding, flatShape = false } = props;
  const { cutEdgeWidth = 48, showCutEdge = true, borderRadius = 10 } = props;
  const { backgroundContentPart = 'white', backgroundCutEgdePart = '#FFFDE8' } = props;

  const { left, right, top } = {
    ...DEFAULT_PADDING,
    ...(typeof padding === 'number' ? allSides(padding) : padding),
  };
  const paper = { width: width - left - right, height: height - top - DEFAULT_PADDING.bottom };
  const line = (vertical ? paper.height : paper.width) - cutEdgeWidth;
  const area = useTicketArea({ ...props, ...paper, vertical, line });
  const along = vertical ? 'height' : 'width';
  const body = { ...paper, rx: borderRadius, ...(!flatShape && !showCutEdge && { [along]: line }) };
  return (
    <View style={[{ width, height }, castShadow]} testID={props.testID}>
      <Svg width={width} height={height} style={StyleSheet.absoluteFill}>
        <G transform={`translate(${left} ${top})`}>
          <CutOut area={area} shadow={drawnShadow && <Rect {...body} fill={drawnShadow} />}>
            <Rect {...body} fill={backgroundContentPart} />
            {showCutEdge && !flatShape && (
              <Rect
                {...paper}
                {...{ [vertical ? 'y' : 'x']: line, [along]: cutEdgeWidth }}
                rx={borderRadius}
                fill={backgroundCutEgdePart}
              />
            )}
          </CutOut>
        </G>
      </Svg>
      <View style={[styles.content, paper, { left, top, borderRadius }]}>{props.children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { position: 'absolute', overflow: 'hidden' },
});
