import type { KeyValueStore } from './keyValueStore.types';

/** Credentials, unreadable outside the app. Any length of value, any characters in the key. */
export interface SecureStore extends KeyValueStore {
  /** Removes every entry; some phones keep entries when the app is deleted. */
  clear(): Promise<void>;
}
