/** The preferences of the earlier native app, and small values that must outlive the stored state. */
export interface Preferences {
  /** `file` names another preference file (Android only; other platforms have one). */
  getItem(key: string, file?: string): Promise<string | null>;
  setItem(key: string, value: string, file?: string): Promise<void>;
  removeItem(key: string, file?: string): Promise<void>;
}
