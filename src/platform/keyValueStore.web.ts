/*
 * Keeps the values in browsers, in a text store named `app-values`.
 */
import { openTextStore } from './textStore.web';

export const keyValueStore = openTextStore('app-values');
