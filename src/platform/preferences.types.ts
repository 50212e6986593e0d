/** Preferences as the earlier native app wrote them, and small marks that outlive the state tree. */
export interface Preferences {
  /** `file` names another preference file (Android only; other platforms have one). */
  getItem(key: string, file?: string): Promise<string | null>;
  setItem(key: string, value: string, file?: string): Promise<void>;
  removeItem(key: string, file?: string): Promise<void>;
}
