/*
 * Runs StoreService against the shared LocalDatabase, with a canned reply in place of the
 * platform's. The tests follow a fetch from the reply through the written rows to the diff that
 * the listener hears, then check the order of writing and notifying. Database and listener mock
 * outlive a test, so the setup resets both.
 */
import { ApiService } from '#/core/api/ApiService';
import type { PlatformStore } from '#/core/api/types/store';

import { LocalDatabase } from './LocalDatabase';
import { StoreService } from './StoreService';

const heard = jest.fn();
const answer = (reply: { status: number; id?: string; stores?: PlatformStore[] }) => {
  ApiService.fetchStoresByRetailerId = async () => reply;
};
const rows = () => LocalDatabase.rows('Store').map(({ id, type, retailerId }) => `${id} ${type} ${retailerId}`);

beforeEach(async () => {
  await LocalDatabase.open();
  StoreService.deleteAll();
  LocalDatabase.save('Store', { id: 'closed', type: 'STORE', retailerId: 'r' });
  LocalDatabase.save('Store', { id: 'moved', type: 'STORE', retailerId: 'other' });
  // Has no type and no retailer, so it is a known row outside r's stores. A fetch that lists it
  // must report an update, not a creation.
  LocalDatabase.save('Store', { id: 'visited' });
  StoreService.addListener('test', heard);
  heard.mockClear();
});

test('a fetch leaves a retailer with exactly the stores that the platform lists', async () => {
  answer({ status: 0, id: 'r', stores: [{ id: 'new' }, { id: 'moved' }, { id: 'visited' }] });
  const { stores } = await StoreService.fetchStoresByRetailerId('r');
  expect(stores.map(({ id }) => id)).toEqual(['new', 'moved', 'visited']);
  // Known rows keep their place. The retailer is written before the stores, so it precedes the new
  // one.
  expect(rows()).toEqual(['moved STORE r', 'visited STORE r', 'r RETAILER r', 'new STORE r']);
  const named = (id: string) => expect.objectContaining({ id });
  expect(heard.mock.calls).toEqual([
    ['RETAILER'],
    [
      'STORE',
      {
        itemToCreate: [named('new')],
        itemToUpdate: [named('moved'), named('visited')],
        itemToDelete: [named('closed')],
      },
    ],
  ]);

  // A reply without stores counts as an empty list. The retailer's own row survives because only
  // rows of type STORE are removed.
  answer({ status: 0, id: 'r' });
  await StoreService.fetchStoresByRetailerId('r');
  expect(rows()).toEqual(['r RETAILER r']);
});

test('a refused fetch, or a store that cannot be saved, changes no stored store', async () => {
  const before = rows();
  answer({ status: 7 });
  await expect(StoreService.fetchStoresByRetailerId('r')).rejects.toMatchObject({ kind: 'refused', status: 7 });
  expect(rows()).toEqual(before);
  // The second store has no id, so the stores' transaction is rolled back and closed stays. The
  // retailer was written in an earlier transaction and remains.
  answer({ status: 0, id: 'r', stores: [{ id: 'new' }, {} as PlatformStore] });
  await expect(StoreService.fetchStoresByRetailerId('r')).rejects.toThrow('id');
  expect(rows()).toEqual([...before, 'r RETAILER r']);
});

test('updates are written when the call returns, and listeners hear of them afterwards', async () => {
  const updating = [
    StoreService.updateRetailers([{ id: 'r', type: 'RETAILER' }]),
    StoreService.updateStores([{ id: 's', type: 'STORE', retailerId: 'r' }]),
  ];
  // Nothing has been awaited yet: the rows are written synchronously, and the notifications wait
  // behind an await.
  expect(rows().slice(-2)).toEqual(['r RETAILER ', 's STORE r']);
  expect(heard).not.toHaveBeenCalled();
  await Promise.all(updating);
  expect(heard.mock.calls).toEqual([['RETAILER'], ['STORE']]);

  StoreService.deletes('r');
  StoreService.deletes('closed');
  expect(await StoreService.readStoresByRetailerId('r')).toMatchObject([{ id: 's', categories: [] }]);
  expect(LocalDatabase.find('Store', 'r')).toBeDefined();
});
