/*
 * Checks which stores `markersInRegion` picks: the limit per cell, the stores that stay, the edges
 * of the region, unreadable places and the 180th meridian. The region is 0.4 degrees wide and
 * high, so each of its 4 by 4 cells measures 0.1 degrees.
 */
import { markersInRegion } from './markersInRegion';

const region = { latitude: 35, longitude: 139, latitudeDelta: 0.4, longitudeDelta: 0.4 };
const at = (id: string, north: number, east: number) => ({ id, mapX: `${35 + north}`, mapY: `${139 + east}` });
const idsOf = (stores: { id: string }[]) => stores.map(({ id }) => id);

test('a cell is filled up to five markers, and drawn ones stay', () => {
  // All nine share a cell: the columns run from 2.1 to 2.18, rounded down to 2, and the row is
  // 1.5, rounded down to 1.
  const crowd = Array.from({ length: 9 }, (_, index) => at(`${index}`, 0.05, 0.01 + index / 1000));
  const first = markersInRegion(crowd, [], region);
  expect(idsOf(first)).toEqual(['0', '1', '2', '3', '4']);

  // After another fetch, a store is a new record.
  const drawn = [crowd[8]!, { ...crowd[6]! }];
  // Kept stores come in the order of `crowd`, not of `drawn`, and three new ones make up the five.
  expect(idsOf(markersInRegion(crowd, drawn, region))).toEqual(['6', '8', '0', '1', '2']);
  // Seen from further away, they all lie in one cell.
  const wide = { ...region, latitudeDelta: 4, longitudeDelta: 4 };
  // Seven are over the limit of five, yet none is removed. The limit only stops new ones.
  expect(markersInRegion(crowd, crowd.slice(0, 7), wide)).toHaveLength(7);
});

test.each([
  ['in the middle, where four cells meet', at('a', 0, 0), true],
  ['on the line between two cells', at('a', 0.1, 0.05), true],
  ['beyond the edge', at('a', 0.05, 0.21), false],
  ['without a place', { id: 'a', mapX: '', mapY: '' }, false],
  ['with a place that cannot be read', { id: 'a', mapX: 'north', mapY: '139' }, false],
])('a store %s', (_where, store, isDrawn) => {
  expect(markersInRegion([store], [], region)).toHaveLength(isDrawn ? 1 : 0);
});

test('the map goes on across the 180th meridian', () => {
  const pacific = { ...region, longitude: 179.95 };
  expect(markersInRegion([{ id: 'a', mapX: '35', mapY: '-179.95' }], [], pacific)).toHaveLength(1);
});
