import type { KeyValueStore } from './keyValueStore.types';

/** Stores credentials, which cannot be read outside the app. Values can have any length, and keys any characters. */
export interface SecureStore extends KeyValueStore {
  /** Removes every entry. Some phones keep entries even when the app is deleted. */
  clear(): Promise<void>;
}
