/*
 * Checks how the store list orders stores, groups them by area and brand, and sizes its brand
 * cards. The small fixtures carry one-letter ids, so a joined string such as `cabd` states a whole
 * order at once. The first and the last test change the shared `R`, and nothing here sets it back.
 */
import type { StoreRecord } from '#/database/records/store';
import { R } from '#/resource/registry';
import { groupByArea } from '#/uikit/stores/areaGroups';

import { brandsWithStores, cardHeight } from './brandCards';
import { orderStores } from './storeOrder';

const brand = (id: string) => ({ id, title: id });
const store = (id: string, more: Partial<StoreRecord> = {}) => ({ id, ...more }) as StoreRecord;
const idsOf = (list: readonly { id: string }[]) => list.map(({ id }) => id).join('');

test('the last visited store comes first, even before stores that deliver', () => {
  const stores = [store('a'), store('b', { deliveryUrl: 'https://b.example' }), store('c'), store('d')];
  expect(idsOf(orderStores(stores, 'c'))).toBe('cabd');
  expect(idsOf(orderStores(stores, 'gone'))).toBe('abcd');
  // `c` keeps rank 0, `b` gets 1, and `a` and `d` get 2 for want of a delivery URL. The checks
  // above rely on the setting being off.
  R.load({ Constants: { prioritizeDeliveryStores: true } });
  expect(idsOf(orderStores(stores, 'c'))).toBe('cbad');
});

test('areas keep the order of the platform, and a store stands under each of its brands', () => {
  const [north, east, west] = ['north', 'east', 'west'].map((id) => ({ id, name: id, description: `${id} side` }));
  const areas = [
    { ...north!, data: [] },
    { id: 'region', description: 'both sides', data: [west!, east!] },
  ];
  // `e` has no area and ends up in no group. `b` names an area outside the platform's list, so its
  // group comes first, with an empty description.
  const stores = [
    store('a', { area: { id: 'east' }, brands: [brand('x'), brand('y')] }),
    store('b', { area: { id: 'unlisted' }, brands: [] }),
    store('c', { area: { id: 'north' } }),
    store('d', { area: { id: 'east' }, brands: [brand('y')] }),
    store('e'),
    store('f', { area: { id: 'west' } }),
  ];
  const groups = groupByArea(stores, areas);
  expect(groups.map(({ id, description }) => [id, description])).toEqual([
    ['unlisted', ''],
    ['north', 'north side'],
    ['west', 'west side'],
    ['east', 'east side'],
  ]);
  expect(idsOf(groups[3]!.stores)).toBe('ad');
  expect(groups[3]!.brands.map(({ brand: { id }, stores: ofBrand }) => [id, idsOf(ofBrand)])).toEqual([
    ['x', 'a'],
    ['y', 'ad'],
  ]);
  // Without the platform's areas, groups follow the stores that first name them: `a`, `b`, `c`,
  // `f`.
  expect(groupByArea(stores).map(({ id }) => id)).toEqual(['east', 'unlisted', 'north', 'west']);
});

test('brands without a store are left out; if the platform lists no brands, the stores name them', () => {
  const stores = [store('a', { brands: [brand('x')] }), store('b')];
  const listed = [
    { ...brand('empty'), stores: [] },
    { ...brand('x'), stores },
  ];
  expect(idsOf(brandsWithStores(listed, stores))).toBe('x');
  expect(idsOf(brandsWithStores([], stores))).toBe('x');
});

test.each([
  [1, 176],
  [4, 120],
  [20, 72],
])('with %i brands, a card is %i points high', (count, height) => {
  // Makes the gap 2 * 16 = 32. Four cards then share 640 - 5 * 32 = 480, which is 120 each. One
  // card would get 576 and is cut to 176; twenty would get -1.6 and are raised to 72.
  R.Dimens.isSemiLongDevice = true;
  expect(cardHeight(count, 640)).toBe(height);
});
