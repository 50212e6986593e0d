/*
 * Draws one page of a stamp card as a grid of cells on top of the page's picture. The sizes of the
 * cells and of the grid are worked out first and must agree, because the cells flow into rows by
 * wrapping. Each cell then gets its stamp, its number or nothing. The page's background decides
 * between bordered cells with numbers and bare cells that leave the picture visible.
 */
import { memo } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { shallowEqual } from '#/core/utils/comparison';
import { formatDate } from '#/core/utils/dates';
import { Picture } from '#/platform/picture';
import type { PictureSource } from '#/platform/picture.types';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { Stamp } from './Stamp';
import type { StampPage } from './stampCard';

export interface StampCellSizes {
  itemSize?: number;
  itemPadding?: number;
  /** For cells without a picture behind them. */
  borderWidth?: number;
  stampSize?: number;
  dateFontSize?: number;
  numberFontSize?: number;
  /** Size of a page's picture. Only used if both are given. */
  containerSize?: { width?: number; height?: number };
  /** Shown in place of the edition's stamp. */
  stampIconUrl?: PictureSource;
}

interface StampPageViewProps extends StampCellSizes {
  page: StampPage;
  columns: number;
  rows: number;
  firstNumber: number;
  /** Position of a stamp that has just been added, counted on the whole card. */
  newStamp?: number;
  newStampDelay: number;
  label: string;
}

/**
 * For an item of 50 with a padding of 6 and a border of 1, a bare cell takes 50 + 3 + 3 = 56 and a
 * bordered one 51 + 3 + 3 = 57, the pitch that the page reckons with.
 */
function cellStyle(itemSize: number, itemPadding: number, borderWidth: number, isBare: boolean): ViewStyle {
  if (isBare) return { width: itemSize, height: itemSize, margin: itemPadding / 2 };
  // Rounding down keeps a row within the grid: a padding of 5 gives margins of 2 and 2, never more
  // than the pitch allows.
  const margin = Math.floor(itemPadding / 2);
  // Cells without a gap share one border line.
  const before = itemPadding > 0 ? margin : -borderWidth;
  // The border style of the layout comes last, so it can replace any value above it.
  return {
    width: itemSize + borderWidth,
    height: itemSize + borderWidth,
    marginLeft: before,
    marginTop: before,
    marginRight: margin,
    marginBottom: margin,
    borderWidth,
    borderColor: R.Colors.stampBorderColor,
    backgroundColor: R.Colors.white,
    ...R.Layout.stampLayout?.borderStyle,
  };
}

/** One page of a stamp card: rows of cells on the page's picture. It only renders again for new content. */
export const StampPageView = memo(function StampPageView(props: StampPageViewProps) {
  const { page, columns, rows, firstNumber, containerSize } = props;
  const {
    itemSize = 0,
    itemPadding = 0,
    borderWidth = 1,
    stampSize = 40,
    dateFontSize = 6,
    numberFontSize = 40,
  } = props;
  // Only a background of 0 gives cells with borders and numbers; any other value, even an object
  // without an address, makes them bare.
  const isBare = page.background !== 0;
  const line = isBare ? 0 : borderWidth;
  const pitch = itemSize + itemPadding + line;
  // Bare cells fill a row exactly, so the extra hairline leaves room for rounding; a row even
  // slightly too wide would wrap its last cell.
  const grid = { width: pitch * columns + StyleSheet.hairlineWidth, height: pitch * rows };
  const { width, height } = containerSize ?? {};
  // Without padding, each bordered cell is pulled back by one border, so 5 columns with a border
  // of 1 fill 5 less than the grid. These margins push the picture the other way.
  const offset = itemPadding > 0 ? undefined : { marginTop: borderWidth * rows, marginLeft: line * columns };
  const source = typeof page.background === 'object' ? page.background.uri : page.background;
  const cell = cellStyle(itemSize, itemPadding, borderWidth, isBare);

  const contentOf = (index: number) => {
    const stamp = page.stamps[index];
    // Counted from 0 on the whole card, like newStamp: the first cell of a second page with
    // firstNumber 11 has position 10 and shows 11.
    const position = firstNumber - 1 + index;
    if (stamp) {
      return (
        <Stamp
          cell={itemSize}
          size={stampSize}
          date={formatDate(stamp.date) ?? ''}
          dateFontSize={dateFontSize}
          picture={props.stampIconUrl}
          landsAfter={position === props.newStamp ? props.newStampDelay : undefined}
        />
      );
    }
    if (isBare) return null;
    const style = { color: R.Colors.stampItemNumber, fontFamily: R.Fonts.stampViewItemNumber };
    return (
      <AppText
        adjustsFontSizeToFit
        numberOfLines={1}
        maxFontSizeMultiplier={1}
        style={[style, { fontSize: numberFontSize }]}
        text={position + 1}
      />
    );
  };
  // Grouping the page as one image lets screen readers read its label instead of every cell. If
  // the width or height of the container is missing or 0, the picture takes the size of the grid.
  return (
    <View style={styles.page}>
      <View accessible role="img" aria-label={props.label}>
        <Picture
          source={source}
          resizeMode="contain"
          style={[styles.picture, width && height ? { width, height } : grid, offset]}
        >
          <View style={[styles.grid, grid]}>
            {Array.from({ length: columns * rows }, (_, index) => (
              <View key={index} style={[styles.cell, cell]}>
                {contentOf(index)}
              </View>
            ))}
          </View>
        </Picture>
      </View>
    </View>
  );
}, shallowEqual);

const styles = StyleSheet.create({
  page: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  picture: { alignItems: 'center', justifyContent: 'center' },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { alignItems: 'center', justifyContent: 'center' },
});
