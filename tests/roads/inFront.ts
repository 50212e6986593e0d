import type { FrameLocator, Locator, Page } from 'playwright-core';

/** The app hides from screen readers what is on another tab, under another page, or behind the menu or a popup. */
const IN_FRONT = 'xpath=self::*[not(ancestor-or-self::*[@aria-hidden="true"])]';

type TextOptions = Parameters<Page['getByText']>[1];

/** Only finds what is in front of the member. Other tabs and pages often contain the same texts and buttons. */
export interface InFront {
  seen(id: string | RegExp): Locator;
  text(words: string | RegExp, options?: TextOptions): Locator;
  button(name: string | RegExp, options?: TextOptions): Locator;
  /** The title of the page. */
  title(words: string): Locator;
  /** The web page inside the app. */
  site: FrameLocator;
  /** Waits for the alert, and until it has gone. While an alert is visible, the app drops the next one. */
  told(words: string | RegExp): Promise<void>;
}

/** Waits until there is none left, not even on other tabs. */
export const allGone = (found: Locator): Promise<void> => found.first().waitFor({ state: 'detached' });

export function inFront(page: Page): InFront {
  const front = (found: Locator) => found.locator(IN_FRONT).filter({ visible: true });
  return {
    seen: (id) => front(page.getByTestId(id)),
    text: (words, options) => front(page.getByText(words, options)),
    button: (name, options) => front(page.getByRole('button', { name, ...options })),
    title: (words) => front(page.getByTestId('title_top_bar')).filter({ hasText: words }),
    site: front(page.locator('iframe')).contentFrame(),
    async told(words) {
      const alert = page.getByRole('alert').filter({ hasText: words });
      await alert.waitFor();
      await alert.waitFor({ state: 'detached' });
    },
  };
}
