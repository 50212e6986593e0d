import { device } from '#/platform/device';
import type { DeviceInformation } from '#/platform/device.types';

/** Build and device information of the running app; compare `flavor` in lower case. */
export const AppInfo: Readonly<DeviceInformation> = {
  flavor: device.flavor,
  appVersion: device.appVersion,
  buildVersion: device.buildVersion,
  bundleIdentifier: device.bundleIdentifier,
  deviceModel: device.deviceModel,
};

/** The active edition's name, which links to the app use as their scheme. Empty until the edition is loaded. */
export const editionInForce = { name: '' };
