import type { Page } from 'playwright-core';

/** Holds a code before the camera, which reads it again and again, until the screen has gone. */
export const holdCode = (page: Page, text: string): Promise<void> =>
  page.evaluate(async (code) => {
    while (document.querySelector('video')) {
      window.__phone.scan(code);
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
  }, text);
