import * as Application from 'expo-application';
import { Platform } from 'react-native';
import DefaultPreference from 'react-native-default-preference';

import type { Preferences } from './preferences.types';

/**
 * The library has one current file, and runs its calls in order. So the file has to be named directly before each
 * call, without waiting in between. Otherwise another caller could change it.
 */
function choose(file: string | undefined): void {
  if (Platform.OS !== 'android') return;
  void DefaultPreference.setName(file ?? `${Application.applicationId}_preferences`);
}

export const preferences: Preferences = {
  async getItem(key, file) {
    choose(file);
    // On Android, reading a single key crashes the app if the earlier app stored a number or a boolean there.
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
