import type { Page } from 'playwright-core';

/** Gives the phone a share sheet that does not open. */
export const refuseSharing = (page: Page): Promise<void> =>
  page.evaluate(() => {
    navigator.canShare = () => true;
    navigator.share = () => Promise.reject(new DOMException('The share sheet is busy', 'InvalidStateError'));
  });
