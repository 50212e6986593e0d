/**
 * Lets callers use the Firebase reporter and the web reporter in the same way.
 */
export interface AnalyticsReporter {
  logEvent(name: string, parameters?: { [key: string]: unknown }): Promise<void>;
  logScreenView(screenName: string, screenClass?: string): Promise<void>;
  setUserId(id: string | null): Promise<void>;
  setUserProperty(name: string, value: string | null): Promise<void>;
}
