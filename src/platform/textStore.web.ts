/*
 * Keeps texts in IndexedDB behind the key-value interface. The first call opens the database, and
 * later calls share the same promise, so simultaneous calls do not open it twice.
 */
import { openDB, type DBSchema, type IDBPDatabase } from 'idb';

import type { KeyValueStore } from './keyValueStore.types';

interface TextDatabase extends DBSchema {
  texts: { key: string; value: string };
}

/** Stores texts by key in their own IndexedDB database. `localStorage` only has room for 5 million characters. */
export function openTextStore(databaseName: string): KeyValueStore {
  let opening: Promise<IDBPDatabase<TextDatabase>> | undefined;
  const database = () =>
    (opening ??= openDB<TextDatabase>(databaseName, 1, {
      // Runs only while this browser has no version 1 of the database yet.
      upgrade: (created) => {
        created.createObjectStore('texts');
      },
    }));
  return {
    // IndexedDB gives undefined for a missing key.
    getItem: async (key) => (await (await database()).get('texts', key)) ?? null,
    setItem: async (key, value) => {
      await (await database()).put('texts', value, key);
    },
    removeItem: async (key) => (await database()).delete('texts', key),
    keys: async () => (await database()).getAllKeys('texts'),
  };
}
