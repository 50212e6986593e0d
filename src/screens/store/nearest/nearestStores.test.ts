/*
 * Checks which store heads the nearest list and how the rest are ordered, with stores placed due
 * north of the position at growing distances. The platform's order is deliberately not the order
 * by distance, and `nowhere` has no usable coordinates, so it is missing from each result.
 */
import { arrangeNearestStores, headedByNearest, type NearestStores } from './nearestStores';

const position = { latitude: 35.68, longitude: 139.76 };
const at = (id: string, north: number) => ({ id, mapX: `${35.68 + north}`, mapY: '139.76' });
const found = [at('far', 0.3), { id: 'nowhere', mapX: '0', mapY: '' }, at('near', 0.1), at('middle', 0.2)];
const nothing: NearestStores = { stores: [], selectedId: undefined };
const idsOf = ({ stores }: Pick<NearestStores, 'stores'>) => stores.map(({ id }) => id).join(' ');

test.each([
  ['nearest first', nothing, position, undefined, 'near middle far', 'near'],
  ['checked in: that store first', nothing, position, 'far', 'far near middle', 'far'],
  ['checked in at a store without coordinates', nothing, position, 'nowhere', 'near middle far', 'near'],
  ['without a position', nothing, undefined, undefined, 'far near middle', 'far'],
  [
    'the chosen store stays first',
    { stores: [at('middle', 0)], selectedId: 'middle' },
    position,
    'far',
    'middle near far',
    'middle',
  ],
  [
    'the chosen store has left the list',
    { stores: [at('closed', 0)], selectedId: 'closed' },
    position,
    'far',
    'near middle far',
    'closed',
  ],
])('%s', (_case, before, from, checkedInId, order, selectedId) => {
  // A previous selection outranks the check-in: the old first store stays on top if it is still
  // found. Otherwise the order is by distance alone, yet the selected id remains `closed`.
  const after = arrangeNearestStores(before, { stores: found, position: from, checkedInId });
  expect([idsOf(after), after.selectedId]).toEqual([order, selectedId]);
});

test('a chosen store comes first, and the others are sorted by distance', () => {
  // The list starts as middle, near, far. Moving `far` up without sorting would give far, middle,
  // near.
  const { stores } = arrangeNearestStores(nothing, { stores: found, position, checkedInId: 'middle' });
  expect(idsOf({ stores: headedByNearest(stores, 'far') })).toBe('far near middle');
});
