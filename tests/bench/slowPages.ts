import { chromium, type Page } from 'playwright-core';

import { startPreview } from '#preview/server';

import { chromium as chromiumFile } from '../../scripts/lib/chromium';
import { staticFiles } from '../../scripts/lib/staticFiles';
import { webBuild } from '../../scripts/lib/webBuild';
import { phone, slowDown } from './opening';

/** Opens the pages of a bundle on a slow processor. */
export async function slowPages(entry: string) {
  const server = await startPreview({ port: 0, app: staticFiles(await webBuild({ edition: 'resources', entry })) });
  const browser = await chromium.launch({ executablePath: chromiumFile() });
  return {
    /** Resolves when the element with this `data-testid` exists. */
    async open(query: string, ready: string): Promise<Page> {
      const page = await browser.newPage({ ...phone, hasTouch: true });
      // tsx adds calls of this helper to functions, but pages do not have it.
      await page.addInitScript('window.__name = (value) => value');
      await page.goto(`http://localhost:${server.port}/${query}`);
      await page.getByTestId(ready).waitFor();
      await slowDown(page);
      return page;
    },
    async close(): Promise<void> {
      await browser.close();
      await server.close();
    },
  };
}
