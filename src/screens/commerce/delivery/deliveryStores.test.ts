/*
 * Checks which stores `deliveryStores` keeps, whether each is ordered from in the app, and that
 * the order follows the areas and not the list of stores.
 */
import type { StoreRecord } from '#/database/records/store';

import { deliveryStores } from './deliveryStores';

const inApp = { systemSettings: [{ key: 'SHOPPING_STORE_ENABLE_DELIVERY', value: 'true' }] };
const store = (id: string, facts: object) => ({ id, ...facts }) as StoreRecord;
/**
 * 'closed' has a web page too: it must not bring back an in-app store that is not receiving.
 */
const stores = [
  store('open', { ...inApp, receiving: true }),
  store('closed', { ...inApp, receiving: false, deliveryUrl: 'https://delivery.example/' }),
  store('own page', { deliveryUrl: 'https://delivery.example/' }),
  store('neither', { receiving: true }),
];

test('stores that can be ordered from now are offered in the order of the platform', () => {
  const areas = ['own page', 'unknown', 'closed', 'neither', 'open'].map((storeId) => ({ id: storeId, storeId }));
  expect(deliveryStores(areas, stores).map(({ area, isInApp }) => [area.id, isInApp])).toEqual([
    ['own page', false],
    ['open', true],
  ]);
});
