export interface RemoteValues {
  /**
   * Fetches and activates the values, unless the current ones are younger than `maxAgeSeconds`. Resolves with true
   * if new values became active.
   */
  fetch(maxAgeSeconds: number): Promise<boolean>;
  /** The active value as text. Empty if the server has none. */
  getText(key: string): string;
}
