import { type Browser, chromium, type Page } from 'playwright-core';

import { startPreview } from '#preview/server';

import { chromium as chromiumFile } from '../../scripts/lib/chromium';
import { staticFiles } from '../../scripts/lib/staticFiles';
import { webBuild } from '../../scripts/lib/webBuild';

export const screen = { width: 390, height: 844 };

/** What the group has opened. */
let servers: { close(): Promise<void> }[] = [];
let browser: Promise<Browser> | undefined;

/** Serves the app, or the bundle of another entry, with its own platform. Returns the address. */
export async function serve(entry?: string): Promise<string> {
  const server = await startPreview({ port: 0, app: staticFiles(await webBuild({ edition: 'resources', entry })) });
  servers.push(server);
  return `http://localhost:${server.port}/`;
}

/** Opens an empty page with its own storage. It closes at the first error, which then ends the measurement. */
export async function newPage(): Promise<Page> {
  browser ??= chromium.launch({ executablePath: chromiumFile() });
  const page = await (await browser).newPage({ viewport: screen, locale: 'ja-JP', hasTouch: true });
  // tsx adds calls of this helper to functions, but pages do not have it.
  await page.addInitScript('window.__name = (value) => value');
  page.on('pageerror', (error) => void page.context().close({ reason: error.message }));
  return page;
}

export async function slowDown(page: Page): Promise<void> {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
}

/** Opens an address on a slow processor. Resolves when the element with this `data-testid` exists. */
export async function slowPage(address: string, ready = 'ready'): Promise<Page> {
  const page = await newPage();
  await page.goto(address);
  await page.getByTestId(ready).waitFor();
  await slowDown(page);
  return page;
}

/** Closes all that the group has opened. */
export async function closeAll(): Promise<void> {
  await (await browser)?.close();
  await Promise.all(servers.map((server) => server.close()));
  browser = undefined;
  servers = [];
}
