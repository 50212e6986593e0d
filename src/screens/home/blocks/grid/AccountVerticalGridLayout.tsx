/*
 * Draws four cells as two columns and lays a divider over the gap between the upper and lower
 * cells. Both columns use the same heights and the same gap, so one absolutely positioned divider
 * fits both. Its place is calculated from these heights and not measured, so the cells must keep
 * their fixed heights. Visitors see nothing.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';

import { useBuilder } from '../../DynamicComponent';
import { useFlexible } from '../layout/useFlexible';
import type { Slots } from './AccountGridLayout';
import { lineColor, type NodeSize, sizeFrom } from './nodeSizes';

interface AccountVerticalGridLayoutProps extends Slots {
  /** Heights of the upper and the lower cells. 0 means that `height` applies. */
  topHeight?: NodeSize;
  bottomHeight?: NodeSize;
  /**
   * Used for each half that has no height of its own, or a height of 0.
   */
  height?: number;
  divideType?: 'default' | 'rope' | 'home' | (string & {});
  /**
   * The whole distance between the upper and lower cells, not a margin on each side of the
   * divider.
   */
  verticalMarginDivideLine?: NodeSize;
  /**
   * Distance of the divider from both sides. It is independent of the margin of the columns.
   */
  horizontalMarginDivideLine?: number;
  gapColum?: number;
  containerStyle?: StyleProp<ViewStyle>;
}

/**
 * An unknown type draws nothing, but the gap between the cells stays.
 */
function Divider({ type }: { type: string }) {
  if (type === 'default') return <View style={{ backgroundColor: lineColor(), height: 1 }} />;
  if (type === 'rope') return <Picture source={R.Images.ic_rope} resizeMode="stretch" style={styles.rope} />;
  return type === 'home' ? <Picture source={R.Images.ic_home} resizeMode="contain" style={styles.home} /> : null;
}

/** Two columns of two cells with a divider across both, for members. */
export function AccountVerticalGridLayout(props: AccountVerticalGridLayoutProps) {
  const { topHeight = 0, bottomHeight = 0, height = 96, divideType = 'default', gapColum = 8 } = props;
  const { verticalMarginDivideLine = 16, horizontalMarginDivideLine = R.Dimens.MARGIN_LARGE } = props;
  const { build } = useBuilder();
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  // Must run before the return for visitors, so that the order of hooks stays the same.
  const place = useFlexible([styles.grid, props.containerStyle]);
  if (!isLoggedIn) return null;

  // MAX_WIDTH and MARGIN_LARGE limit the left column to half of the inner width less gapColum.
  // With 400, 20 and a gapColum of 8 that is (400 - 40) / 2 - 8 = 172.
  const { DeviceRatio, DeviceHeight, MAX_WIDTH, MARGIN_LARGE } = R.Dimens;
  const gap = sizeFrom(verticalMarginDivideLine, DeviceRatio);
  // Uses || and not ??, because 0 has to fall back to height as well.
  const upper = sizeFrom(topHeight, DeviceHeight) || height;
  const lower = sizeFrom(bottomHeight, DeviceHeight) || height;
  const column = (top: keyof Slots, bottom: keyof Slots) => (
    <>
      <View style={[styles.upper, { height: upper }]}>{build(props[top])}</View>
      <View style={{ height: gap }} />
      <View style={{ height: lower }}>{build(props[bottom])}</View>
    </>
  );
  // The inner view is only as high as the cells, so the divider's top counts from their upper edge
  // even when the outer view centres them. With the defaults, the gap reaches from 96 to 112 and
  // the divider is at 16 / 2 + 96 = 104.
  return (
    <View style={place}>
      <View>
        <View
          style={[
            styles.divider,
            { left: horizontalMarginDivideLine, right: horizontalMarginDivideLine, top: gap / 2 + upper },
          ]}
        >
          <Divider type={divideType} />
        </View>
        <View style={[styles.columns, { marginHorizontal: MARGIN_LARGE }]}>
          <View style={[styles.column, { maxWidth: (MAX_WIDTH - 2 * MARGIN_LARGE) / 2 - gapColum }]}>
            {column('topLeft', 'bottomLeft')}
          </View>
          <View style={{ width: gapColum }} />
          <View style={[styles.column, styles.half]}>{column('topRight', 'bottomRight')}</View>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flex: 1, justifyContent: 'center' },
  columns: { flexDirection: 'row', justifyContent: 'space-between' },
  column: { justifyContent: 'center' },
  half: { width: '50%' },
  upper: { justifyContent: 'flex-end' },
  divider: { pointerEvents: 'none', position: 'absolute' },
  // Moved up by half their height, so that their middle is where the line would be.
  rope: { height: 8, marginTop: -4, width: '100%' },
  home: { height: 20, marginTop: -10, width: '100%' },
});
