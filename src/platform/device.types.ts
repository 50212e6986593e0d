export interface DeviceInformation {
  /** Build flavour in lower case: dev, staging, demo or pro. */
  flavor: string;
  appVersion: string;
  buildVersion: string;
  bundleIdentifier: string;
  deviceModel: string;
}
export interface Device extends DeviceInformation {
  /** The ground of the launch screen. */
  launchColor?: string;
  /** Restarts the app's code from the beginning. */
  restart(): Promise<void>;
}
