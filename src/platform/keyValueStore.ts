/*
 * Keeps the app's values in the key-value store of `expo-sqlite`. `removeItem` waits for the
 * removal but returns nothing.
 */
import Storage from 'expo-sqlite/kv-store';

import type { KeyValueStore } from './keyValueStore.types';

export const keyValueStore: KeyValueStore = {
  getItem: (key) => Storage.getItemAsync(key),
  setItem: (key, value) => Storage.setItemAsync(key, value),
  async removeItem(key) {
    await Storage.removeItemAsync(key);
  },
  keys: () => Storage.getAllKeysAsync(),
};
