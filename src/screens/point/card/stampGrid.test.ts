/*
 * Checks how many rows, columns and pages a stamp card gets for different targets, and how large
 * its stamps are. The table starts from one layout with known sizes, which a row can override, and
 * treats the member as registered unless it says otherwise. The last test covers a layout without
 * sizes.
 */
import { R } from '#/resource/registry';
import { Stamp } from '#/template/Stamp';

import type { ShownAccount } from './cardContext';
import { stampGridOf } from './stampGrid';

const [big, small] = [80, 59];
const sized = { ...Stamp.Orlech, itemSize: { big, small }, maxItemInRow: 5, centerLayout: false };
const silver = { nextTier: { name: 'ゴールド' } };
/**
 * There is no upgradeTarget here, so the target for the grid is 0 and the number of stamps comes
 * from keepTargetValue or the longer stampList.
 */
const highest = { isHighestRank: true, keepTargetValue: 8, stampList: [] };

test.each<[string, ShownAccount, object, boolean?, object?]>([
  [
    'three in one row',
    { ...silver, upgradeTarget: 3 },
    { itemSize: big, numberOfRow: 1, numberItemsOfRow: 3, showPaging: false },
  ],
  [
    'ten in two rows',
    { ...silver, upgradeTarget: 10 },
    { itemSize: small, numberOfRow: 2, numberItemsOfRow: 5, showPaging: false },
  ],
  [
    'twelve on two pages',
    { ...silver, upgradeTarget: 12 },
    { numberOfRow: 2, numberItemsOfRow: 5, maxItem: 12, showPaging: true },
  ],
  [
    'seven in two rows of similar length',
    { ...silver, upgradeTarget: 7 },
    { numberItemsOfRow: 4, showPaging: false },
    true,
    { centerLayout: true },
  ],
  [
    'a member who has not registered yet',
    { ...silver, upgradeTarget: 10 },
    { itemSize: big, numberOfRow: 1, showPaging: true },
    false,
  ],
  ['the highest rank keeps its stamps', highest, { maxItem: 8, showPaging: true }],
  ['more stamps than the rank needs', { ...highest, stampList: Array(11).fill({}) }, { maxItem: 11 }],
])('%s', (_case, account, expected, isRegistered = true, layout = {}) => {
  // Compares only the fields that a row names.
  expect(stampGridOf({ ...sized, ...layout }, account, isRegistered)).toMatchObject(expected);
});

// 375 less two margins of 32 leaves 311. Rounded down to a multiple of 5 that is 310, and a fifth
// of it is 62.
test('without configured sizes, a stamp takes a fifth of the width', () => {
  Object.assign(R.Dimens, { MAX_WIDTH: 375, MARGIN_LARGE: 32 });
  expect(stampGridOf(Stamp.Default, { ...silver, upgradeTarget: 10 }, true).itemSize).toBe(62);
});
