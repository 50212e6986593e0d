/*
 * Checks how updateCard splits stamps into pages, first from an empty card for a table of
 * contents, then through a chain of updates. The chain shows that the same content keeps the same
 * card object and when a stamp counts as new.
 */
import { R } from '#/resource/registry';

import { emptyCard, type StampCardContent, updateCard } from './stampCard';

/**
 * Equal counts give equal stamps in a new list, which is what the test of unchanged content needs.
 */
const stamps = (count: number) => Array.from({ length: count }, (_, index) => ({ date: index }));
const content = (changes: Partial<StampCardContent>): StampCardContent => ({
  stampData: [],
  maxItem: 10,
  numberItemsOfRow: 5,
  numberOfRow: 2,
  mode: 'Auto',
  onlyRenderDefault: false,
  ...changes,
});

// The two pictures have different numbers so that a mix-up would show: the edition's card must get
// 101 on both pages.
beforeAll(() => R.load({ Images: { bg_stamp_00: 100, bg_stamp_01: 101 } }));

const printed = { PRE_PRINTING_1: 'one', PRE_PRINTING_2: 'two', PRE_PRINTING_3: 'three', TIER_ICON: 'icon' };

// In the second case 10 cells a page and 20 stamps to collect give two full pages; the other 5
// stamps are dropped, and the third printed picture adds an empty page. In the third case, 8 to
// collect at 5 a page need two pages, and the one picture goes to the first.
it.each<[string, Partial<StampCardContent>, counts: number[], backgrounds: unknown[], lastStamped: number]>([
  ['the edition’s card', { maxItem: 12, stampData: stamps(11), onlyRenderDefault: true }, [10, 1], [101, 101], 1],
  [
    'more printed pages than stamps to collect',
    { maxItem: 20, stampData: stamps(25), tierMediaInfo: printed },
    [10, 10, 0],
    [{ uri: 'one' }, { uri: 'two' }, { uri: 'three' }],
    1,
  ],
  [
    'one picture for two pages',
    { maxItem: 8, stampData: stamps(7), numberOfRow: 1, tierMediaInfo: { PRE_PRINTING: 'first' } },
    [5, 2],
    [{ uri: 'first' }, {}],
    1,
  ],
  [
    'no pictures wanted',
    { maxItem: 8, stampData: stamps(3), tierMediaInfo: printed, numberOfRow: 1, mode: 'Code' },
    [3, 0, 0],
    [{}, {}, {}],
    0,
  ],
  ['nothing to collect', { maxItem: 0, stampData: stamps(3) }, [0], [{}], 0],
])('splits the stamps into pages: %s', (_, changes, counts, backgrounds, lastStamped) => {
  const card = updateCard(emptyCard, content(changes));
  expect(card.pages.map((page) => page.stamps.length)).toEqual(counts);
  // toEqual ignores undefined properties, so {} also matches a background whose uri is undefined.
  expect(card.pages.map(({ background }) => background)).toEqual(backgrounds);
  expect(card.lastStamped).toBe(lastStamped);
});

it('changes with its content, and only then', () => {
  const nothing = updateCard(emptyCard, content({}));
  expect(nothing.pages).toEqual([]);

  // The new stamp is the last of the six, at position 5 counted from 0.
  const first = updateCard(nothing, content({ stampData: stamps(6) }));
  expect(first.newStamp).toBe(5);
  // The next poll returns the same stamps in a new list.
  expect(updateCard(first, content({ stampData: stamps(6) }))).toBe(first);

  // Rows of 2 make pages of 4 cells, so 10 to collect need three pages and 6 stamps fill them as
  // 4, 2 and 0. The card is new, but no stamp was added, so none may land again.
  const shorterRows = updateCard(first, content({ stampData: stamps(6), numberItemsOfRow: 2 }));
  expect(shorterRows.pages.map((page) => page.stamps.length)).toEqual([4, 2, 0]);
  expect(shorterRows.newStamp).toBeUndefined();
});
