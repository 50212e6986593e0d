/*
 * Holds the settings of stamp cards as plain data and draws nothing. `Default` stands alone; the
 * others start from `printed`, directly or through `Orlech`, and override fields after the spread.
 * Spreads are shallow, so a `{ big, small }` pair has to be given whole.
 */
import type { ViewStyle } from 'react-native';

import type { StampLayout } from '#/resource/templateLayouts';

/**
 * Android draws the shadow from `elevation`, iOS from the `shadow` fields, so both are set.
 */
const raised = (shadowColor: string): ViewStyle => ({
  borderRadius: 8,
  shadowColor,
  shadowOffset: { width: 0, height: 2 },
  shadowOpacity: 0.4,
  elevation: 5,
});

/** What the cards with a printed picture have in common. */
const printed = {
  mode: 'Image',
  containerSize: { width: 320, height: 148 },
  maxItemInRow: 5,
  itemPadding: 4,
  borderWidth: 1,
  dateFontSize: { big: 10, small: 6 },
  datePaddingTop: 4,
  numberFontSize: { big: 32, small: 24 },
  pagingNumberFontSize: 20,
  pagingFontSize: 14,
  borderStyle: raised('#808080'),
  centerLayout: true,
} as const satisfies StampLayout;

const Default: StampLayout = {
  mode: 'Image',
  containerSize: {},
  maxItemInRow: 5,
  itemPadding: 0,
  borderWidth: 1,
  datePaddingTop: 2,
  pagingNumberFontSize: 12,
  pagingFontSize: 8,
  borderStyle: {},
  centerLayout: false,
};

const Pluvast: StampLayout = {
  ...printed,
  itemSize: { big: 80, small: 62 },
  maxItemInRow: 3,
  bigSizeItemLimit: 3,
  stampSize: { big: 64, small: 50 },
  itemPadding: 8,
  datePaddingTop: 0,
  borderStyle: raised('#1A1A1A'),
  centerLayout: false,
};

const Orlech: StampLayout = {
  ...printed,
  itemSize: { big: 80, small: 59 },
  stampSize: { big: 56, small: 40 },
};

/**
 * Big and small are equal in each pair here, so the size class makes no difference to item, stamp,
 * date or number.
 */
const Vindle: StampLayout = {
  ...printed,
  itemSize: { big: 59, small: 59 },
  stampSize: { big: 40, small: 40 },
  dateFontSize: { big: 6, small: 6 },
  numberFontSize: { big: 24, small: 24 },
};

const Ebbrin: StampLayout = { ...Orlech, numberFontSize: { big: 24, small: 24 } };

/**
 * Stamps of 64 and 48 in items of 80 and 59 leave 16 and 11 units. A change to `Orlech` also
 * reaches this card and `Ebbrin`.
 */
const Hobrin: StampLayout = { ...Orlech, stampSize: { big: 64, small: 48 }, datePaddingTop: 0 };

/** Stamp cards that an edition can take as its `stampLayout`. */
export const Stamp = { Default, Pluvast, Orlech, Vindle, Ebbrin, Hobrin };
