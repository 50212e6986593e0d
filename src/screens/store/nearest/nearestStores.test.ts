import { arrangeNearestStores, headedByNearest, type NearestStores } from './nearestStores';

const position = { latitude: 35.68, longitude: 139.76 };
const at = (id: string, north: number) => ({ id, mapX: `${35.68 + north}`, mapY: '139.76' });
const found = [at('far', 0.3), { id: 'nowhere', mapX: '0', mapY: '' }, at('near', 0.1), at('middle', 0.2)];
const nothing: NearestStores = { stores: [], selectedId: undefined };
const idsOf = ({ stores }: Pick<NearestStores, 'stores'>) => stores.map(({ id }) => id).join(' ');

test.each([
  ['the nearest first', nothing, position, undefined, 'near middle far', 'near'],
  ['where the member is checked in', nothing, position, 'far', 'far near middle', 'far'],
  ['checked in at a store without a place', nothing, position, 'nowhere', 'near middle far', 'near'],
  ['without a position', nothing, undefined, undefined, 'far near middle', 'far'],
  [
    'what the member looks at stays',
    { stores: [at('middle', 0)], selectedId: 'middle' },
    position,
    'far',
    'middle near far',
    'middle',
  ],
  [
    'what the member looks at is gone',
    { stores: [at('closed', 0)], selectedId: 'closed' },
    position,
    'far',
    'near middle far',
    'closed',
  ],
])('%s', (_case, before, from, checkedInId, order, selectedId) => {
  const after = arrangeNearestStores(before, { stores: found, position: from, checkedInId });
  expect([idsOf(after), after.selectedId]).toEqual([order, selectedId]);
});

test('a store that was picked goes before the others, which stand by their distance', () => {
  const { stores } = arrangeNearestStores(nothing, { stores: found, position, checkedInId: 'middle' });
  expect(idsOf({ stores: headedByNearest(stores, 'far') })).toBe('far near middle');
});
