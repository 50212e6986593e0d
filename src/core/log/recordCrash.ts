import { crashLog } from '#/platform/crashLog';

import { getLogger } from './AppLogger';

/** For what has failed while it was drawn, though the app goes on. */
export function recordCrash(error: Error): void {
  getLogger().error('Something cannot be drawn:', error);
  crashLog.recordError(error);
}
