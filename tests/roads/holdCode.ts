import type { Locator, Page } from 'playwright-core';

/** Holds a code before the camera, which reads it again and again, until the screen has gone. */
export const holdCode = (page: Page, text: string): Promise<void> =>
  page.evaluate(async (code) => {
    while (document.querySelector('video')) {
      window.__phone.scan(code);
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
  }, text);

/** The same until the answer is there, over the camera or in its place. */
export async function showCode(page: Page, text: string, answer: Locator): Promise<void> {
  while (!(await answer.isVisible())) await page.evaluate((code) => window.__phone.scan(code), text);
}
