import { readdirSync, statSync } from 'node:fs';
import path from 'node:path';

import { type Browser, chromium } from 'playwright-core';

import { startPreview } from '#preview/server';

import { chromium as chromiumFile } from '../../scripts/lib/chromium';
import { root } from '../../scripts/lib/editions';
import { exportBundles } from '../../scripts/lib/phoneBundles';
import { staticFiles } from '../../scripts/lib/staticFiles';
import { webBuild } from '../../scripts/lib/webBuild';
import type {} from './inApp';
import { byTurns, type Row } from './measure';

const bare = 'tests/bench/bareApp.tsx';

/** Milliseconds from opening the address to the first frame with something drawn, on a slow processor. */
async function firstFrame(browser: Browser, address: string): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'ja-JP' });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.goto(address);
  const time = await page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        new PerformanceObserver((list) => {
          const [entry] = list.getEntriesByName('first-contentful-paint');
          if (entry) resolve(entry.startTime);
        }).observe({ type: 'paint', buffered: true });
      }),
  );
  await context.close();
  return time;
}

function bundleSize(folder: string): number {
  const js = path.join(folder, '_expo', 'static', 'js', 'android');
  return readdirSync(js).reduce((sum, name) => sum + statSync(path.join(js, name)).size, 0);
}

/** Work inside the app, against the plain way to do the like. */
export async function inApp(): Promise<Row[]> {
  const folder = await webBuild({ edition: 'resources', entry: 'tests/bench/inApp.tsx' });
  const server = await startPreview({ port: 0, app: staticFiles(folder) });
  const browser = await chromium.launch({ executablePath: chromiumFile() });
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.goto(`http://localhost:${server.port}/`);
  await page.waitForFunction(() => 'measure' in window);
  const rows = await page.evaluate(() => window.measure());
  await browser.close();
  await server.close();
  return rows.map((row) => ({ ...row, unit: 'ms' }));
}

export async function opening(): Promise<Row[]> {
  const [app, floor] = [await webBuild({ edition: 'resources' }), await webBuild({ edition: 'resources', entry: bare })];
  const servers = await Promise.all([app, floor].map((folder) => startPreview({ port: 0, app: staticFiles(folder) })));
  const [ours, theirs] = servers.map(({ port }) => `http://localhost:${port}/`) as [string, string];
  const browser = await chromium.launch({ executablePath: chromiumFile() });
  const frames = await byTurns(9, () => firstFrame(browser, ours), () => firstFrame(browser, theirs));
  await browser.close();
  await Promise.all(servers.map((server) => server.close()));

  const folders = ['app', 'bare'].map((name) => path.join(root, '.cache', 'bench', name)) as [string, string];
  await exportBundles('tests/facilities/index.tsx', folders[0]);
  await exportBundles(bare, folders[1]);
  const [size, bareSize] = folders.map(bundleSize) as [number, number];
  return [
    { name: 'Opening the page to the first drawn frame', ...frames, unit: 'ms', wanted: 1.6 },
    { name: 'Android bundle with every phone facility', ours: size / 1e6, floor: bareSize / 1e6, unit: 'MB', wanted: 2 },
  ];
}
