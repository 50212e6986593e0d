/*
 * Collects the facts about the installed app and the phone once, on import. Versions, identifier
 * and model are empty texts if the system gives none; flavour and launch colour come from the
 * configuration's `extra`.
 */
import { reloadAppAsync } from 'expo';
import * as Application from 'expo-application';
import Constants from 'expo-constants';
import * as ExpoDevice from 'expo-device';

import { buildFlavor } from './buildFlavor';
import type { Device } from './device.types';

const extra = Constants.expoConfig?.extra;

export const device: Device = {
  flavor: buildFlavor(extra),
  launchColor: extra?.['launchColor'] as string | undefined,
  appVersion: Application.nativeApplicationVersion ?? '',
  buildVersion: Application.nativeBuildVersion ?? '',
  bundleIdentifier: Application.applicationId ?? '',
  deviceModel: ExpoDevice.modelName ?? '',
  restart: () => reloadAppAsync(),
};
