/**
 * Takes lines and errors for the crash log, with no result to wait for.
 */
export interface CrashLog {
  log(line: string): void;
  recordError(error: Error): void;
}
