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

/** The name by which links call the app, known since the edition was put in force. */
export const editionInForce = { name: '' };
