/*
 * Works out the grid of a stamp card from the edition's layout and the member's rank, and chooses
 * the picture on the stamps. The cell sizes and the columns come first, because the number of rows
 * depends on the columns, and paging depends on both. A card shows one or two rows at a time.
 */
import { R } from '#/resource/registry';
import type { StampLayout } from '#/resource/templateLayouts';
import { findDataWithinPriorityCurrency } from '#/store/selectors/currencyPriority';
import type { PointAccountView } from '#/store/selectors/pointAccount';

import type { ShownAccount } from './cardContext';

interface Sizes {
  itemSize: number;
  stampSize: number;
  dateFontSize: number;
  numberFontSize: number;
}

export interface StampGrid extends Sizes {
  numberOfRow: number;
  numberItemsOfRow: number;
  /** The number of stamps on a full card. */
  maxItem: number;
  showPaging: boolean;
}

type Target = Pick<ShownAccount, 'upgradeTarget' | 'nextTier' | 'isHighestRank' | 'keepTargetValue' | 'stampList'>;

/** The size of the cells, and how many stand in a row. */
function cellsOf(layout: StampLayout, target: number, isRegistered: boolean): { columns: number } & Sizes {
  const { itemSize, maxItemInRow, bigSizeItemLimit = 0 } = layout;
  const width = Math.floor(R.Dimens.MAX_WIDTH) - 2 * R.Dimens.MARGIN_LARGE;
  // The first comparison is strict. With maxItemInRow 5, a target of 4 gets big stamps, while 5
  // gets small ones unless bigSizeItemLimit is at least 5.
  const isInOneRow = target > 0 && (target < maxItemInRow || target <= bigSizeItemLimit);
  const columns = itemSize ? (isInOneRow ? target : maxItemInRow) : 5;
  // Without configured sizes, the width is cut to a multiple of 5 so that the size is a whole
  // number.
  const size = itemSize ? (isInOneRow || !isRegistered ? itemSize.big : itemSize.small) : (width - (width % 5)) / 5;
  const fitting = size === itemSize?.big ? 'big' : 'small';
  return {
    columns,
    itemSize: size,
    stampSize: layout.stampSize?.[fitting] ?? 40,
    dateFontSize: layout.dateFontSize?.[fitting] ?? 6,
    numberFontSize: layout.numberFontSize?.[fitting] ?? 40,
  };
}

/** The grid of a stamp card. Members who have not registered yet see only the first row. */
export function stampGridOf(layout: StampLayout, account: Target, isRegistered: boolean): StampGrid {
  const { upgradeTarget: target = 0, nextTier, isHighestRank, keepTargetValue = 0, stampList = [] } = account;
  const { columns, ...sizes } = cellsOf(layout, target, isRegistered);
  // A member without a next tier gets two rows once registered, however small the target is.
  const fitsInRow = target > 0 && target <= columns && nextTier !== undefined;
  const numberOfRow = !isRegistered || fitsInRow ? 1 : 2;
  const isUneven = layout.centerLayout && numberOfRow > 1 && columns < target && target < numberOfRow * columns;
  // Spreads an uneven card over both rows: 7 stamps in 5 columns become 3 + 1 = 4 columns, so the
  // rows hold 4 and 3.
  const numberItemsOfRow = isUneven ? Math.floor(target / numberOfRow) + (target % numberOfRow) : columns;
  // The highest rank shows at least as many stamps as were collected: with a keep target of 8 and
  // 11 stamps, maxItem is 11.
  return {
    ...sizes,
    numberOfRow,
    numberItemsOfRow,
    maxItem: isHighestRank ? Math.max(keepTargetValue, stampList.length) : target,
    showPaging: target > numberOfRow * numberItemsOfRow || (!nextTier && isRegistered),
  };
}

/** The picture of the retailer's currency, or the edition's own stamp. */
export function stampIconOf(retailer: PointAccountView['retailer'] | undefined) {
  if (!R.Layout.enableDynamicStampIcon) return undefined;
  const rules = retailer?.currencyRules ?? [];
  const rule = rules.length > 1 ? findDataWithinPriorityCurrency(rules) : rules[0];
  // An empty mediaURL also leads to the default picture.
  return rule?.currency?.mediaURL || R.Images.ic_stamp_default;
}
