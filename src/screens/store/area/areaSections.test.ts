/*
 * Checks which areas can be chosen, and with which stores, for favourites and for orders with and
 * without an account.
 */
import type { PlatformStore } from '#/core/api/types/store';
import { R } from '#/resource/registry';

import { areaSections } from './areaSections';

const inApp = { systemSettings: [{ key: 'SHOPPING_STORE_ENABLE_TAKEOUT', value: 'true' }] };
/**
 * The last store has no area, so it must not appear in any row.
 */
const stores: PlatformStore[] = [
  { id: 'app', area: { id: 'shinjuku' }, ...inApp },
  { id: 'page', area: { id: 'shinjuku' }, takeoutUrl: 'https://takeout.example' },
  { id: 'neither', area: { id: 'ueno' } },
  { id: 'nowhere', ...inApp },
];
const areas = [
  { id: 'tokyo', name: '東京', description: '', data: ['shinjuku', 'ueno', 'nagoya'].map((id) => ({ id })) },
  { id: 'empty', description: '', data: [] },
];

// Each string stands for one area: the IDs of its stores, or "-" if it is disabled. Without an
// account "app" drops out, while "page" stays through its `takeoutUrl`, except with
// `checkOutOfService`, where a URL does not enable an area.
test.each([
  ['a favourite', undefined, ['app page', 'neither', '-']],
  ['an order', { account: 'me', checkOutOfService: false }, ['app page', '-', '-']],
  ['an order without an account', { account: '', checkOutOfService: false }, ['page', '-', '-']],
  ['an order, with closed stores', { account: 'me', checkOutOfService: true }, ['app page', '-', '-']],
  ['an order, with closed stores, without an account', { account: '', checkOutOfService: true }, ['-', '-', '-']],
])('areas for %s', (_case, orders, expected) => {
  R.load({ Constants: { enableTakeOutByStore: true } });
  const sections = areaSections(areas, stores, orders && { ...orders, accountIdOf: () => orders.account });
  const rows = sections.map((section) =>
    section.rows.map(({ isEnabled, stores: found }) => (isEnabled ? found.map(({ id }) => id).join(' ') : '-')),
  );
  // A region without areas keeps its section, with no rows.
  expect(rows).toEqual([expected, []]);
});
