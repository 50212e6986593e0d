import type { Preferences } from './preferences.types';
import { openTextStore } from './textStore.web';

const texts = openTextStore('app-preferences');

/** Like Android, a named preference file holds keys of its own. */
const placeOf = (key: string, file = '') => `${file}/${key}`;

export const preferences: Preferences = {
  getItem: (key, file) => texts.getItem(placeOf(key, file)),
  setItem: (key, value, file) => texts.setItem(placeOf(key, file), value),
  removeItem: (key, file) => texts.removeItem(placeOf(key, file)),
};
