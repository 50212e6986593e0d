import type { Preferences } from './preferences.types';
import { openTextStore } from './textStore.web';

const texts = openTextStore('app-preferences');

/** As on Android, each preference file has its own keys. */
const placeOf = (key: string, file = '') => `${file}/${key}`;

export const preferences: Preferences = {
  getItem: (key, file) => texts.getItem(placeOf(key, file)),
  setItem: (key, value, file) => texts.setItem(placeOf(key, file), value),
  removeItem: (key, file) => texts.removeItem(placeOf(key, file)),
};
