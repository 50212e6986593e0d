export interface OperatingSystem {
  /** What the app really runs on. Only for reports; rules ask `branch`. */
  name: 'ios' | 'android' | 'web';
  /** Whose rules apply where phones differ; the browser follows Android. */
  branch: 'ios' | 'android';
  /** API level on Android, version text on iOS, the browser's version in a browser. */
  version: string;
}
