import type { FrameLocator, Locator, Page } from 'playwright-core';

/** The app hides from screen readers whatever lies on another tab, under another page, or behind the menu or a popup. */
const IN_FRONT = 'xpath=self::*[not(ancestor-or-self::*[@aria-hidden="true"])]';

type TextOptions = Parameters<Page['getByText']>[1];

/** Finds only what the member has in front: other tabs and pages often hold the same texts and buttons. */
export interface InFront {
  seen(id: string | RegExp): Locator;
  text(words: string | RegExp, options?: TextOptions): Locator;
  button(name: string | RegExp, options?: TextOptions): Locator;
  /** Of the page. */
  title(words: string): Locator;
  /** The web page that is shown there. */
  site: FrameLocator;
  /** Waits for the alert, and until it has gone: as long as it is up, the app drops the next one. */
  told(words: string | RegExp): Promise<void>;
}

/** Until there is none left, on other tabs neither. */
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
