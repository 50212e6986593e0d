/*
 * Arranges its children by position: a header, then two columns with an upper and a lower cell
 * each. A line crosses both columns in the middle of the gap. It is positioned absolutely in the
 * grid, so its place has to include the header, whose height is known only after layout.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';

interface GridLayoutProps {
  /**
   * Half of the distance between the upper and lower cells.
   */
  spaceMargin?: number;
  /** By position: header, upper left, upper right, lower left, lower right. */
  children?: ReactNode;
}

/** A header over two columns, with a hairline between their upper and lower halves. */
export function GridLayout({ spaceMargin, children }: GridLayoutProps) {
  // Is 0 in the first render. The line moves to its final place once the header has been measured.
  const [headerHeight, setHeaderHeight] = useState(0);
  const { DeviceRatio, MARGIN_LARGE } = R.Dimens;
  const slot = DeviceRatio({ large: 75, default: 65 });
  const space = spaceMargin ?? DeviceRatio({ small: 16, default: 32 });
  // Since only the position counts, an empty cell needs a placeholder such as null, or the later
  // ones would move up.
  const [header, upperLeft, upperRight, lowerLeft, lowerRight] = [children].flat() as ReactNode[];
  const marginTop = header ? DeviceRatio({ small: 4, default: 16 }) : 0;
  // With a header 40 high and the default sizes, the gap begins at 40 + 16 + 65 = 121 and is 64
  // high. The line is in its middle, at 65 + 32 + 40 + 16 = 153.
  const line = {
    backgroundColor: R.Colors.userPointDivideLine ?? R.Colors.white,
    left: MARGIN_LARGE,
    right: MARGIN_LARGE,
    top: slot + space + headerHeight + marginTop,
  };
  return (
    <View style={[styles.grid, { paddingHorizontal: MARGIN_LARGE }]}>
      <View onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}>{header}</View>
      <View style={[styles.columns, { marginTop }]}>
        <View style={styles.left}>
          <View style={[styles.upperLeft, { height: slot }]}>{upperLeft}</View>
          <View style={{ height: 2 * space }} />
          <View style={styles.lowerLeft}>{lowerLeft}</View>
        </View>
        <View style={styles.right}>
          <View style={[styles.upperRight, { height: slot }]}>{upperRight}</View>
          <View style={{ height: 2 * space }} />
          {lowerRight}
        </View>
      </View>
      <View style={[styles.line, line]} />
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { width: '100%' },
  columns: { flexDirection: 'row' },
  left: { flexShrink: 1 },
  upperLeft: { alignItems: 'center' },
  lowerLeft: { alignItems: 'flex-start' },
  right: { alignItems: 'flex-end', flex: 1, marginLeft: 8 },
  upperRight: { alignItems: 'center', justifyContent: 'flex-end' },
  line: { height: StyleSheet.hairlineWidth, position: 'absolute' },
});
