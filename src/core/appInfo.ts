import type { DeviceInformation } from '#/platform/device.types';
import { device } from '#/platform/device';

/** Build and device information of the running app; compare `flavor` in lower case. */
export const AppInfo: Readonly<DeviceInformation> = {
  flavor: device.flavor,
  appVersion: device.appVersion,
  buildVersion: device.buildVersion,
  bundleIdentifier: device.bundleIdentifier,
  deviceModel: device.deviceModel,
};
