export interface RemoteValues {
  /**
   * Fetches and activates the values unless those held are younger than `maxAgeSeconds`. Resolves true when
   * new values became active.
   */
  fetch(maxAgeSeconds: number): Promise<boolean>;
  /** The active value as text; empty when the server has none. */
  getText(key: string): string;
}
