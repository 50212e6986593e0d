/*
 * Checks which card is chosen when the member's records change, and in which order stores are
 * listed. Both functions get small literal records, so no database or screen is involved.
 */
import type { MemberData } from '#/database/records/memberData';

import { cardWithNews } from './cards';
import { nearestFirst } from './nearestFirst';

/**
 * The cast lets a record have just the fields that matter here. Each call builds a new store
 * object, so the case without news also shows that equal content in another object is no change.
 */
const record = (accountId: string, endPoint = 100, startPoint = 0) =>
  ({ accountId, endPoint, startPoint, lastCheckedInStore: { id: 'ginza' } }) as MemberData;
const [first, second] = [record('first'), record('second')];

// The expected number is the record's index plus 1. When the first retailer leaves, the second
// moves to index 0, differs from the record that was there, and gives card 1.
test.each<[name: string, after: MemberData[], card: number | undefined]>([
  ['nothing new', [record('first'), record('second')], undefined],
  ['only other starts of the numbers', [record('first', 100, 70), second], undefined],
  ['points of the second retailer', [first, record('second', 120)], 2],
  ['a retailer joined', [first, second, record('third')], 3],
  ['the last retailer left', [first], undefined],
  ['the first retailer left', [second], 1],
])('the card with news: %s', (_name, after, card) => {
  expect(cardWithNews([first, second], after)).toBe(card);
});

test('the store that was visited last comes first, then the nearest ones, then those without a place', () => {
  // The three stores without a usable place share one rank, so they keep the order they have here.
  const stores = [
    { id: 'half a place', mapX: '35.6', mapY: '' },
    { id: 'far', mapX: '43.06', mapY: '141.35' },
    { id: 'visited', mapX: '33.59', mapY: '130.4' },
    { id: 'no place', mapX: '', mapY: '' },
    { id: 'near', mapX: '35.68', mapY: '139.76' },
    { id: 'zero', mapX: '0', mapY: '0' },
  ];
  const order = (lastVisited?: string) =>
    nearestFirst(stores, { latitude: 35.67, longitude: 139.76 }, lastVisited).map(({ id }) => id);
  expect(order('visited')).toEqual(['visited', 'near', 'far', 'half a place', 'no place', 'zero']);
  // An id that matches no store moves none to the front, and 'visited' is placed by its distance.
  expect(order('unknown')).toEqual(['near', 'far', 'visited', 'half a place', 'no place', 'zero']);
});
