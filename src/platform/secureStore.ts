import * as ExpoSecureStore from 'expo-secure-store';

import { makeSplitStore } from './splitStore';

/** Entries are readable when a push message wakes the locked phone, but never on another phone after a backup. */
const options = { keychainAccessible: ExpoSecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

export const secureStore = makeSplitStore({
  get: (key) => ExpoSecureStore.getItemAsync(key, options),
  set: (key, value) => ExpoSecureStore.setItemAsync(key, value, options),
  remove: (key) => ExpoSecureStore.deleteItemAsync(key, options),
});
