/*
 * Writes lines and recorded errors to the browser's console instead of sending them.
 */
import type { CrashLog } from './crashLog.types';

export const crashLog: CrashLog = {
  log: (line) => console.debug(line),
  recordError: (error) => console.warn('Recorded for the crash log:', error),
};
