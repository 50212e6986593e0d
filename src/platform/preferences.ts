import * as Application from 'expo-application';
import { Platform } from 'react-native';
import DefaultPreference from 'react-native-default-preference';

import type { Preferences } from './preferences.types';

/**
 * The library keeps one current file. Its calls are carried out in the order in which they are made, so
 * naming the file directly before each call, without waiting in between, leaves no room for another caller.
 */
function choose(file: string | undefined): void {
  if (Platform.OS !== 'android') return;
  void DefaultPreference.setName(file ?? `${Application.applicationId}_preferences`);
}

export const preferences: Preferences = {
  async getItem(key, file) {
    choose(file);
    // Android's reader of a single key ends the app when the earlier app stored a number or a boolean there.
    if (Platform.OS === 'android') return (await DefaultPreference.getAll())[key] ?? null;
    return (await DefaultPreference.get(key)) ?? null;
  },
  setItem(key, value, file) {
    choose(file);
    return DefaultPreference.set(key, value);
  },
  removeItem(key, file) {
    choose(file);
    return DefaultPreference.clear(key);
  },
};
