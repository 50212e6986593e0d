import { crashLog } from '#/platform/crashLog';

import { getLogger } from './AppLogger';

/** Reports an error from rendering that the app has survived. */
export function recordCrash(error: Error): void {
  getLogger().error('Something cannot be drawn:', error);
  crashLog.recordError(error);
}
