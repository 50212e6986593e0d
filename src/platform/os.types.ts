export interface OperatingSystem {
  /** The system that the app really runs on. Decisions about how the app behaves use `branch`. */
  name: 'ios' | 'android' | 'web';
  /** Whose rules apply where phones differ. Browsers follow Android. */
  branch: 'ios' | 'android';
  /** API level on Android, version text on iOS, the browser's version in a browser. */
  version: string;
}
