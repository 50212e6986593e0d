/*
 * Forwards lines and errors to Crashlytics, and asks for its instance at each call, not on import.
 */
import { getCrashlytics, log, recordError } from '@react-native-firebase/crashlytics';

import type { CrashLog } from './crashLog.types';

export const crashLog: CrashLog = {
  log: (line) => log(getCrashlytics(), line),
  recordError: (error) => recordError(getCrashlytics(), error),
};
