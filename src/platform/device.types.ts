export interface DeviceInformation {
  /** Build flavour in lower case: dev, staging, demo or pro. */
  flavor: string;
  appVersion: string;
  buildVersion: string;
  bundleIdentifier: string;
  deviceModel: string;
}
export interface Device extends DeviceInformation {
  /** Starts the app again from its entry. */
  restart(): Promise<void>;
}
