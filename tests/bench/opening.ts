import { readdirSync, statSync } from 'node:fs';
import path from 'node:path';

import { type Browser, chromium, type Locator, type Page } from 'playwright-core';

import type { PlatformData } from '#preview/data';
import { startPreview } from '#preview/server';

import { chromium as chromiumFile } from '../../scripts/lib/chromium';
import { root } from '../../scripts/lib/editions';
import { exportBundles } from '../../scripts/lib/phoneBundles';
import { staticFiles } from '../../scripts/lib/staticFiles';
import { webBuild } from '../../scripts/lib/webBuild';
import { signIn } from '../roads/signIn';
import type {} from './inApp';
import { byTurns, type Row } from './measure';

const bare = 'tests/bench/bareApp.tsx';

export const phone = { viewport: { width: 390, height: 844 }, locale: 'ja-JP' };

export async function slowDown(page: Page): Promise<void> {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
}

/** Milliseconds from opening the address to the first frame with something drawn. */
async function firstFrame(page: Page, address: string): Promise<number> {
  // The last page would still be at work, and its time would count here.
  await page.goto('about:blank');
  await page.goto(address);
  return page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        new PerformanceObserver((list) => {
          const [entry] = list.getEntriesByName('first-contentful-paint');
          if (entry) resolve(entry.startTime);
        }).observe({ type: 'paint', buffered: true });
      }),
  );
}

/** The same for someone who has never been there, on a slow processor. */
async function firstFrameEver(browser: Browser, address: string): Promise<number> {
  const page = await browser.newPage(phone);
  await slowDown(page);
  const time = await firstFrame(page, address);
  await page.close();
  return time;
}

/** Length of the splash's own animation, which no speed can shorten. */
const SPLASH = 2000;

/** Milliseconds from opening the address until a tab takes a tap, beyond the splash's animation. */
async function mainScreen(page: Page, address: string): Promise<number> {
  await page.goto(address);
  const ready = await page.waitForFunction(() => {
    const tab = document.elementFromPoint(innerWidth / 2, innerHeight - 10)?.closest('[role="tab"]');
    return tab && performance.now();
  });
  return Number(await ready.jsonValue()) - SPLASH;
}

/** Milliseconds from a press to the frame that answers it. */
async function pressed(page: Page, target: Locator): Promise<number> {
  const frame = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        addEventListener(
          'click',
          (press) =>
            requestAnimationFrame(() => requestAnimationFrame(() => resolve(performance.now() - press.timeStamp))),
          { capture: true, once: true },
        );
      }),
  );
  await target.click();
  return frame;
}

const copies = <Item extends { id: string }>(item: Item, count: number) =>
  Object.fromEntries(
    Array.from({ length: count }, (_, index) => [`${item.id}-${index}`, { ...item, id: `${item.id}-${index}` }]),
  );

/** A phone that has stored 3,000 stores and 5,000 messages opens against one that has stored nothing. */
export async function muchStored(): Promise<Row[]> {
  const browser = await chromium.launch({ executablePath: chromiumFile() });
  const preview = await startPreview({ port: 0, app: staticFiles(await webBuild({ edition: 'resources' })) });
  const address = `http://localhost:${preview.port}/`;
  const data = (await (await fetch(`${address}_control/data`)).json()) as PlatformData;
  const member = Object.values(data.members).find(({ email }) => email.startsWith('hanako'))!;
  const patch = {
    stores: copies(Object.values(data.stores)[0]!, 3000),
    members: { [member.id]: { messages: copies(Object.values(member.messages)[0]!, 5000) } },
  };
  await fetch(`${address}_control/data`, { method: 'POST', body: JSON.stringify(patch) });

  const [full, empty] = [await browser.newPage(phone), await (await browser.newContext(phone)).newPage()];
  // The messages come some seconds after the sign-in, and then go to storage.
  const messages = full.waitForResponse((reply) => reply.url().includes('fetchMessageHeaders'), { timeout: 60_000 });
  await full.goto(address);
  await signIn(full);
  await messages;
  await full.waitForTimeout(5000);
  await Promise.all([slowDown(full), slowDown(empty)]);
  const opened = await byTurns(
    9,
    () => firstFrame(full, address),
    () => firstFrame(empty, address),
  );
  await browser.close();
  await preview.close();
  return [
    {
      name: 'First frame with 3,000 stores and 5,000 messages stored, against none',
      ...opened,
      unit: 'ms',
      wanted: 1.2,
    },
  ];
}

/** What a member waits for who opens the app again and changes tabs. */
async function returning(browser: Browser, ours: string, theirs: string): Promise<Row[]> {
  const [member, bareVisitor] = [await browser.newPage(phone), await browser.newPage(phone)];
  await member.goto(ours);
  await signIn(member);
  await Promise.all([slowDown(member), slowDown(bareVisitor)]);
  const tabs = ['COUPON', 'HOME'].map((tab) => member.getByTestId(`tabbaritem-${tab}`));
  let turn = 0;
  const title = member.getByTestId('tabbar_container').first();
  const switched = await byTurns(
    9,
    () => pressed(member, tabs[turn++ % 2]!),
    () => pressed(member, title),
  );
  const opened = await byTurns(
    9,
    () => mainScreen(member, ours),
    () => firstFrame(bareVisitor, theirs),
  );
  return [
    { name: 'Opening the page to the home tab, for a signed-in member', ...opened, unit: 'ms', wanted: 2 },
    { name: 'A tap on a tab to its first frame, against a tap that does nothing', ...switched, unit: 'ms' },
  ];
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
  const [app, floor] = [
    await webBuild({ edition: 'resources' }),
    await webBuild({ edition: 'resources', entry: bare }),
  ];
  const servers = await Promise.all([app, floor].map((folder) => startPreview({ port: 0, app: staticFiles(folder) })));
  const [ours, theirs] = servers.map(({ port }) => `http://localhost:${port}/`) as [string, string];
  const browser = await chromium.launch({ executablePath: chromiumFile() });
  const frames = await byTurns(
    9,
    () => firstFrameEver(browser, ours),
    () => firstFrameEver(browser, theirs),
  );
  const again = await returning(browser, ours, theirs);
  await browser.close();
  await Promise.all(servers.map((server) => server.close()));

  const folders = ['app', 'bare'].map((name) => path.join(root, '.cache', 'bench', name)) as [string, string];
  await exportBundles('tests/facilities/index.tsx', folders[0]);
  await exportBundles(bare, folders[1]);
  const [size, bareSize] = folders.map(bundleSize) as [number, number];
  return [
    { name: 'Opening the page to the first drawn frame', ...frames, unit: 'ms', wanted: 1.6 },
    ...again,
    {
      name: 'Android bundle with every phone facility',
      ours: size / 1e6,
      floor: bareSize / 1e6,
      unit: 'MB',
      wanted: 2,
    },
  ];
}
