/*
 * Fills the device's fields from the Expo configuration, as a page has no installed build to ask.
 * Without an entry, the version is `1.0.0`, the build 1 and the identifier the page's host name.
 */
import Constants from 'expo-constants';

import { buildFlavor } from './buildFlavor';
import type { Device } from './device.types';

const configuration = Constants.expoConfig;

export const device: Device = {
  flavor: buildFlavor(configuration?.extra),
  launchColor: configuration?.extra?.['launchColor'] as string | undefined,
  appVersion: configuration?.version ?? '1.0.0',
  buildVersion: String(configuration?.android?.versionCode ?? 1),
  bundleIdentifier: configuration?.android?.package ?? location.hostname,
  deviceModel: navigator.platform || 'Browser',
  restart: async () => location.reload(),
};
