/*
 * Checks how stores are sorted by the last order, filtered by their takeout settings and opened
 * for ordering. The first two tests share the same stores and schedules, so the helper must not
 * change them in place. The last test loads its own constants for each case.
 */
import { R } from '#/resource/registry';

import { TakeOutScheduleHelper } from './TakeOutScheduleHelper';

const { mapListStoresFromListSchedules, getStatusTakeOutScheduleStore, getListStoreWithTakeoutSchedule } =
  TakeOutScheduleHelper;
const stores = ['a', 'b', 'c', 'd'].map((id) => ({ id }));
/**
 * Store a has no entry and d has one without a date, which covers both ways to lack an order.
 */
const schedules = [
  {
    type: 'TAKE_OUT',
    data: [
      { storeId: 'b', receiving: true, lastOrderDate: '2024-05-01T12:00:00' },
      { storeId: 'c', receiving: false, lastOrderDate: '2024-06-01T12:00:00' },
      { storeId: 'd', receiving: true },
    ],
  },
];
const idsOf = (list: { id: string }[]) => list.map(({ id }) => id).join('');

test('the store of the last order comes first, the others keep their order', () => {
  // June puts c before b. Both a and d count as time 0, and the stable sort keeps a before d.
  expect(idsOf(mapListStoresFromListSchedules(stores, schedules, 'TAKE_OUT'))).toBe('cbad');
  // No schedule has this type, so the list comes back as it was.
  expect(idsOf(mapListStoresFromListSchedules(stores, schedules, 'PARTY'))).toBe('abcd');
  expect(idsOf(stores)).toBe('abcd');
});

test('only stores with takeout are listed, and whether they take orders now', () => {
  const setting = (storeId: string, fulfilment: string) => ({
    storeId,
    enabledShoppingTypes: [{ integrationKey: 'TAKE_OUT', enabledFulfillmentTypes: [fulfilment] }],
  });
  // Only c passes: b merely delivers, a has no schedule entry, and d has no shopping types.
  const settings = [setting('c', 'TAKE_OUT'), setting('b', 'DELIVERY'), setting('a', 'TAKE_OUT'), { storeId: 'd' }];
  const statuses = getStatusTakeOutScheduleStore(settings as never, schedules, 'TAKE_OUT');
  expect(getListStoreWithTakeoutSchedule(stores, statuses)).toEqual([{ id: 'c', receiving: false }]);
  expect(getStatusTakeOutScheduleStore(settings as never, [], 'TAKE_OUT')).toEqual([]);
});

// The shop opens in the app only with both the constant and an account.
test.each([
  { byStore: true, accountId: 'me', opens: 'TakeOut' },
  { byStore: true, accountId: '', opens: 'WebPage' },
  { byStore: false, accountId: 'me', opens: 'WebPage' },
])('the page to order on: $opens', ({ byStore, accountId, opens }) => {
  R.load({ Constants: { enableTakeOutByStore: byStore } });
  const store = {
    id: 'a',
    retailerId: 'r',
    takeoutUrl: 'https://a.example',
    systemSettings: [{ key: 'SHOPPING_STORE_ENABLE_TAKEOUT', value: 'true' }],
  };
  const navigation = { navigate: jest.fn() };
  const page = TakeOutScheduleHelper.openTakeoutScreen(store, navigation, accountId, { couponId: 'c' });
  expect(navigation.navigate).toHaveBeenCalledWith(opens, page);
  if (opens === 'WebPage') expect(page).toEqual({ url: 'https://a.example' });
  else expect(page).toMatchObject({ cookies: { 'X-ARG-accountId': 'me', 'X-ARG-couponId': 'c' } });
});
