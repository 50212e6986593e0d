import { api } from '#/core/api/api';

import type { RecordFor } from './entityDatabase';
import { LocalDatabase } from './LocalDatabase';
import type { RetailerRecord, StoreRecord, StoreTableRow } from './records/store';
import type { StoredRow } from './rows';
import { parseStoreRealmToObject, parseToRetailerModel, parseToStoreModel, type StoredStore } from './storeParser';

export const StoreKind = { UNKNOWN: 'UNKNOWN', STORE: 'STORE', RETAILER: 'RETAILER' } as const;
export type StoreKind = keyof typeof StoreKind;

/** The changes that a synchronisation made to a retailer's stores. */
export interface StoreDiff {
  itemToCreate: StoreRecord[];
  itemToUpdate: StoreRecord[];
  /** As they were before the deletion. */
  itemToDelete: StoredRow<StoreTableRow>[];
}

type StoreListener = (kind: StoreKind, diff?: StoreDiff) => void;

const listeners = new Map<string, StoreListener>();
const notify = (kind: StoreKind, diff?: StoreDiff) => listeners.forEach((listener) => listener(kind, diff));

const isStoreOf = (retailerId: string) => (row: Readonly<StoreTableRow>) =>
  row.type === 'STORE' && row.retailerId === retailerId;

/**
 * Keeps the rows of stores and retailers in sync with the platform. Methods that do not ask the platform have written
 * their rows as soon as the call returns, even if they return a promise. Only the notifications come later.
 */
export const StoreService = {
  /** Replaces an earlier listener with the same name. */
  addListener: (name: string, listener: StoreListener): void => void listeners.set(name, listener),
  removeListener: (name: string): void => void listeners.delete(name),

  async fetchStoresByRetailerId(retailerId: string): Promise<{ retailer: RetailerRecord; stores: StoreRecord[] }> {
    const reply = await api.fetchStoresByRetailerId(retailerId);
    const retailer = parseToRetailerModel(reply);
    const stores = (reply.stores ?? []).map((store) => parseToStoreModel(store, retailer));
    await StoreService.syncStoresByRetailer(stores, retailer);
    return { retailer, stores };
  },

  /** Afterwards the retailer has exactly these stores. */
  async syncStoresByRetailer(stores: StoreRecord[], retailer: RetailerRecord): Promise<StoreDiff> {
    await StoreService.updateRetailer(retailer);
    const isKnown = ({ id }: StoreRecord) => LocalDatabase.find('Store', id) !== undefined;
    const listed = new Set(stores.map(({ id }) => id));
    const isGone = (row: Readonly<StoreTableRow>) => isStoreOf(retailer.id)(row) && !listed.has(row.id);
    const diff: StoreDiff = {
      itemToCreate: stores.filter((store) => !isKnown(store)),
      itemToUpdate: stores.filter(isKnown),
      itemToDelete: [...LocalDatabase.rows('Store', isGone)],
    };
    LocalDatabase.write(() => {
      LocalDatabase.remove('Store', isGone);
      for (const store of stores) LocalDatabase.save('Store', store);
    });
    notify('STORE', diff);
    return diff;
  },

  updateRetailer: (retailer: RecordFor<StoreTableRow>): Promise<void> => StoreService.updateRetailers([retailer]),

  async updateRetailers(retailers: readonly RecordFor<StoreTableRow>[]): Promise<void> {
    await StoreService.updates(retailers);
    notify('RETAILER');
  },

  async updateStores(stores: readonly RecordFor<StoreTableRow>[]): Promise<void> {
    await StoreService.updates(stores);
    notify('STORE');
  },

  async updates(records: readonly RecordFor<StoreTableRow>[]): Promise<void> {
    try {
      LocalDatabase.write(() => records.forEach((record) => LocalDatabase.save('Store', record)));
    } catch (error) {
      console.error('error.', error);
      throw error;
    }
  },

  readStoresByRetailerId: (retailerId: string): Promise<StoredStore[]> => StoreService.read(isStoreOf(retailerId)),

  async read(condition: (row: Readonly<StoreTableRow>) => boolean): Promise<StoredStore[]> {
    return LocalDatabase.rows('Store', condition).map(parseStoreRealmToObject);
  },

  /** Deletes a store, but not a retailer with the same id. */
  deletes: (storeId: string): void =>
    LocalDatabase.remove('Store', (row) => row.type === 'STORE' && row.id === storeId),

  /** Empties the whole database, not only the stores. */
  deleteAll: (): void => LocalDatabase.removeAll(),
};
