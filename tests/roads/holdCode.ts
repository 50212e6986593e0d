import type { Locator, Page } from 'playwright-core';

import { until } from './until';

/** Holds a code in front of the camera until the scan screen has closed. The camera reads the code again and again. */
export const holdCode = (page: Page, text: string): Promise<void> =>
  until(() =>
    page.evaluate((code) => {
      window.__phone.scan(code);
      return !document.querySelector('video');
    }, text),
  );

/** The same, until `answer` is visible above the camera or instead of it. */
export const showCode = (page: Page, text: string, answer: Locator): Promise<void> =>
  until(async () => {
    await page.evaluate((code) => window.__phone.scan(code), text);
    return answer.isVisible();
  });
