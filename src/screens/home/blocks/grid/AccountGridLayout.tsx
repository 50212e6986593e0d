/*
 * Draws four cells in two rows, with a horizontal line between the rows. The layout tree gives a
 * node for each slot, and the builder turns it into a view. The row type sets how the width is
 * shared, and the alignment's name sets where the content sits in its cell. Unknown names fall
 * back to a default in both cases, so a mistyped tree still draws.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { HomeLayoutNode } from '#/resource/homeLayout';
import { R } from '#/resource/registry';

import { useBuilder } from '../../DynamicComponent';
import { useFlexible } from '../layout/useFlexible';
import { lineColor, type NodeSize, sizeFrom } from './nodeSizes';

export type Slot = 'topLeft' | 'topRight' | 'bottomLeft' | 'bottomRight';
export type Slots = { [Name in Slot]?: HomeLayoutNode };

/** The left cell's share in per cent, and the space between both cells. */
const rowTypes: { [type: string]: { left: number; space?: () => number } } = {
  type_55: { left: 50 },
  type_55_space: { left: 50, space: () => 16 },
  type_55_dynamic_space: { left: 50, space: () => R.Dimens.DeviceWidth({ small: 8, default: 16 }) },
  type_46: { left: 40 },
  type_46_space: { left: 40, space: () => 16 },
  type_64: { left: 60 },
};

/**
 * Also the fallback for alignment names that are not in the table.
 */
const bottom: ViewStyle = { alignItems: 'center', justifyContent: 'flex-end' };
/**
 * These styles are applied after the cell's share of the width, so they can replace it.
 * bottom_left_flex does so with its own flex, and bottom_right_max_70 makes the cell as wide as
 * its content, up to 70% of the row.
 */
const alignments: { [name: string]: ViewStyle } = {
  bottom,
  center: { alignItems: 'center', justifyContent: 'center' },
  right: { alignItems: 'stretch', justifyContent: 'flex-end' },
  left: { alignItems: 'flex-start', justifyContent: 'flex-start' },
  bottom_left: { alignItems: 'flex-start', justifyContent: 'flex-end' },
  bottom_left_flex: { alignItems: 'flex-start', flex: 1, justifyContent: 'flex-end' },
  bottom_right_max_70: {
    alignItems: 'flex-end',
    flexBasis: 'auto',
    flexGrow: 0,
    flexShrink: 0,
    justifyContent: 'flex-end',
    maxWidth: '70%',
  },
};

interface AccountGridLayoutProps extends Slots {
  /** For the upper and the lower row. */
  divideRowTypes?: readonly string[];
  /**
   * Names from the alignments table. A slot without one uses center at the bottom right and bottom
   * elsewhere.
   */
  alignContents?: { [Name in Slot]?: string };
  verticalMarginDivideLine?: NodeSize;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Two rows of two cells with a line between them, for members. */
export function AccountGridLayout(props: AccountGridLayoutProps) {
  const { divideRowTypes = [], alignContents = {}, verticalMarginDivideLine = 16, containerStyle } = props;
  const { build } = useBuilder();
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  // Must stay above the return for visitors, since hooks have to run in the same order after a
  // sign-in or sign-out.
  const place = useFlexible([styles.grid, { paddingHorizontal: R.Dimens.MARGIN_LARGE }, containerStyle]);
  if (!isLoggedIn) return null;

  const cell = (slot: Slot, share: number) => {
    const alignment = alignContents[slot] ?? (slot === 'bottomRight' ? 'center' : 'bottom');
    // hasOwn keeps inherited names such as toString from being taken for an alignment.
    const place = Object.hasOwn(alignments, alignment) ? alignments[alignment] : bottom;
    return <View style={[{ flex: share }, place]}>{build(props[slot])}</View>;
  };
  const row = (type: string | undefined, left: Slot, right: Slot) => {
    // A missing or unknown type gives 40 to 60 without a space. The shares divide what the space
    // leaves: with type_55_space in a row 316 wide, 300 remain and each cell gets 150.
    const { left: share, space } = (type !== undefined && rowTypes[type]) || { left: 40 };
    return (
      <View style={styles.row}>
        {cell(left, share)}
        <View style={{ width: space?.() ?? 0 }} />
        {cell(right, 100 - share)}
      </View>
    );
  };
  // Applies above and below the line. The default of 16 puts the rows 16 + 1 + 16 = 33 apart.
  const marginVertical = sizeFrom(verticalMarginDivideLine, R.Dimens.DeviceRatio);
  return (
    <View style={place}>
      {row(divideRowTypes[0], 'topLeft', 'topRight')}
      <View style={{ backgroundColor: lineColor(), height: 1, marginVertical }} />
      {row(divideRowTypes[1], 'bottomLeft', 'bottomRight')}
    </View>
  );
}

const styles = StyleSheet.create({ grid: { flex: 1, justifyContent: 'center' }, row: { flexDirection: 'row' } });
