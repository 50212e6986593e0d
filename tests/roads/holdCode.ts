import type { Locator, Page } from 'playwright-core';

import { until } from './until';

/** Holds a code before the camera, which reads it again and again, until the screen has gone. */
export const holdCode = (page: Page, text: string): Promise<void> =>
  until(() =>
    page.evaluate((code) => {
      window.__phone.scan(code);
      return !document.querySelector('video');
    }, text),
  );

/** The same until the answer is there, over the camera or in its place. */
export const showCode = (page: Page, text: string, answer: Locator): Promise<void> =>
  until(async () => {
    await page.evaluate((code) => window.__phone.scan(code), text);
    return answer.isVisible();
  });
