import { type Browser, chromium, type Page } from 'playwright-core';

import { startPreview } from '#preview/server';

import { chromium as chromiumFile } from '../../scripts/lib/chromium';
import { staticFiles } from '../../scripts/lib/staticFiles';
import { webBuild } from '../../scripts/lib/webBuild';
import type {} from '../navigation';
import { fingersOn } from '../roads/fingers';
import { signIn } from '../roads/signIn';
import { byTurns, type Row } from './measure';
import { phone, slowDown } from './opening';

const pictures = ['dish-tan', 'dish-karubi', 'dish-beer', 'store-1', 'store-2', 'store-3'];

/** A member who looks at so many photos, on a slow processor. */
async function openPhotos(browser: Browser, address: string, count: number) {
  const page = await (await browser.newContext({ ...phone, hasTouch: true })).newPage();
  // The compiler of these files names functions with a helper that pages lack.
  await page.addInitScript('window.__name = (value) => value');
  await page.goto(address);
  await signIn(page);
  const images = Array.from(
    { length: count },
    (_, index) => `${address}_media/${pictures[index % pictures.length]}.jpg?${index}`,
  );
  await page.evaluate((all) => {
    const viewer = { screen: 'GalleryImageViewer', params: { images: all, activeIndex: 0 } };
    window.navigationService.navigate('PhotoGalleryFlow', viewer as never);
  }, images);
  await page.getByRole('button', { name: `1/${count}`, exact: true }).waitFor();
  await page.waitForTimeout(1000);
  await slowDown(page);
  const { move } = await fingersOn(page);
  return {
    page,
    turn: (to: 1 | -1) =>
      move([
        [195 + to * 130, 400],
        [195 - to * 130, 400],
      ]),
  };
}
type Photos = Awaited<ReturnType<typeof openPhotos>>;

/** Percent of the frames that came late while two pages were turned, and back. */
async function lateFrames({ page, turn }: Photos): Promise<number> {
  const frames = page.evaluate(
    () =>
      new Promise<number[]>((resolve) => {
        const times: number[] = [];
        const take = (time: number) => {
          times.push(time);
          if (time - times[0]! < 3000) requestAnimationFrame(take);
          else resolve(times);
        };
        requestAnimationFrame(take);
      }),
  );
  for (const to of [1, 1, -1, -1] as const) {
    await turn(to);
    await page.waitForTimeout(400);
  }
  const times = await frames;
  const late = times.filter((time, index) => index > 0 && time - times[index - 1]! > 25).length;
  // Nothing can be held against a floor of none.
  return (100 * Math.max(1, late)) / (times.length - 1);
}

/** Megabytes that the scripts hold. */
async function memory(page: Page): Promise<number> {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await devtools.send('Runtime.getHeapUsage');
  await devtools.detach();
  return usedSize / 1e6;
}

async function turnPages({ page, turn }: Photos, count: number): Promise<number> {
  for (let index = 0; index < count; index++) {
    await turn(1);
    await page.waitForTimeout(200);
  }
  return memory(page);
}

/** Looking through 300 photos. */
export async function photos(): Promise<Row[]> {
  const folder = await webBuild({ edition: 'resources', entry: 'tests/navigation.tsx' });
  const server = await startPreview({ port: 0, app: staticFiles(folder) });
  const browser = await chromium.launch({ executablePath: chromiumFile() });
  const address = `http://localhost:${server.port}/`;
  const many = await openPhotos(browser, address, 300);
  const few = await openPhotos(browser, address, 3);
  const turned = await byTurns(
    5,
    () => lateFrames(many),
    () => lateFrames(few),
  );
  const floor = await turnPages(many, 10);
  const ours = await turnPages(many, 90);
  await browser.close();
  await server.close();
  return [
    { name: 'Late frames while the pages of 300 photos are turned, against 3', ...turned, unit: '%' },
    { name: 'Memory after a hundred photos, against after ten', ours, floor, unit: 'MB' },
  ];
}
