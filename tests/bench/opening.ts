import { readdirSync, statSync } from 'node:fs';
import path from 'node:path';

import type { Page } from 'playwright-core';

import type { PlatformData } from '#preview/data';

import { root } from '../../scripts/lib/editions';
import { exportBundles } from '../../scripts/lib/phoneBundles';
import { signIn } from '../roads/signIn';
import type {} from './inApp';
import { byTurns, measure } from './measure';
import { newPage, serve, slowDown } from './pages';

const bare = 'tests/bench/bareApp.tsx';

/** Milliseconds from opening the address to the first frame that draws something. */
async function firstFrame(page: Page, address: string): Promise<number> {
  // Otherwise the last page would still be working, and its time would count here.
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

/** The same for a first visit, on a slow processor. */
async function firstFrameEver(address: string): Promise<number> {
  const page = await newPage();
  await slowDown(page);
  const time = await firstFrame(page, address);
  await page.close();
  return time;
}

/** The length of the splash animation, which is the same on every machine. */
const SPLASH = 2000;

/** Milliseconds from opening the address until the tabs react, without the splash animation. */
async function mainScreen(page: Page, address: string): Promise<number> {
  await page.goto(address);
  const ready = await page.waitForFunction(() => {
    const tab = document.elementFromPoint(innerWidth / 2, innerHeight - 10)?.closest('[role="tab"]');
    return tab && performance.now();
  });
  return Number(await ready.jsonValue()) - SPLASH;
}

const copies = <Item extends { id: string }>(item: Item, count: number) =>
  Object.fromEntries(
    Array.from({ length: count }, (_, index) => [`${item.id}-${index}`, { ...item, id: `${item.id}-${index}` }]),
  );

/** Compares the start of a phone that has stored 3,000 stores and 5,000 messages with that of an empty one. */
export async function muchStored(): Promise<void> {
  const address = await serve();
  const data = (await (await fetch(`${address}_control/data`)).json()) as PlatformData;
  const member = Object.values(data.members).find(({ email }) => email.startsWith('hanako'))!;
  const patch = {
    stores: copies(Object.values(data.stores)[0]!, 3000),
    members: { [member.id]: { messages: copies(Object.values(member.messages)[0]!, 5000) } },
  };
  await fetch(`${address}_control/data`, { method: 'POST', body: JSON.stringify(patch) });

  const [full, empty] = [await newPage(), await newPage()];
  // The messages arrive some seconds after the sign-in. Then the app stores them.
  const messages = full.waitForResponse((reply) => reply.url().includes('fetchMessageHeaders'), { timeout: 60_000 });
  await full.goto(address);
  await Promise.all([messages, signIn(full)]);
  await full.waitForTimeout(5000);
  await Promise.all([slowDown(full), slowDown(empty)]);
  await byTurns(
    { name: 'First frame with 3,000 stores and 5,000 messages stored, against none', unit: 'ms', wanted: 1.2 },
    9,
    () => firstFrame(full, address),
    () => firstFrame(empty, address),
  );
}

/** In megabytes. */
async function bundleSize(entry: string, name: string): Promise<number> {
  const folder = path.join(root, '.cache', 'bench', name);
  // An app for members is not bundled without a platform.
  await exportBundles(entry, folder, { EXPO_PUBLIC_PREVIEW_ORIGIN: 'http://platform.test' });
  const js = path.join(folder, '_expo', 'static', 'js', 'android');
  return readdirSync(js).reduce((sum, file) => sum + statSync(path.join(js, file)).size, 0) / 1e6;
}

/** Work inside the app, compared with the simplest way to do the same. */
export async function inApp(): Promise<void> {
  const page = await newPage();
  await page.goto(await serve('tests/bench/inApp.tsx'));
  await page.waitForFunction(() => 'measure' in window);
  for (const name of await page.evaluate(() => window.prepare())) {
    await measure({ name, unit: 'ms' }, () => page.evaluate((wanted) => window.measure(wanted), name));
  }
}

export async function opening(): Promise<void> {
  const [ours, theirs] = [await serve(), await serve(bare)];
  await byTurns(
    { name: 'Opening the page to the first drawn frame', unit: 'ms', wanted: 1.6 },
    9,
    () => firstFrameEver(ours),
    () => firstFrameEver(theirs),
  );

  const [member, visitor] = [await newPage(), await newPage()];
  await member.goto(ours);
  await signIn(member);
  await Promise.all([slowDown(member), slowDown(visitor)]);
  await byTurns(
    { name: 'Opening the page to the home tab, for a signed-in member', unit: 'ms', wanted: 2 },
    9,
    () => mainScreen(member, ours),
    () => firstFrame(visitor, theirs),
  );

  await measure({ name: 'Android bundle with every phone facility', unit: 'MB', wanted: 2 }, async () => ({
    ours: await bundleSize('tests/facilities/index.tsx', 'app'),
    floor: await bundleSize(bare, 'bare'),
  }));
}
