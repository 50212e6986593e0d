import { type Browser, chromium, type Page } from 'playwright-core';

import { startPreview } from '#preview/server';

import { chromium as chromiumFile } from '../../scripts/lib/chromium';
import { staticFiles } from '../../scripts/lib/staticFiles';
import { webBuild } from '../../scripts/lib/webBuild';
import { touch } from '../roads/fingers';
import { byTurns, type Row } from './measure';

/** Points that a finger moves in one throw, there and back again. */
const THROW = 180;

async function openSlow(browser: Browser, address: string): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true });
  // The compiler of these files names functions with a helper that pages lack.
  await page.addInitScript('window.__name = (value) => value');
  await page.goto(address);
  await page.getByRole('tablist').waitFor();
  // Bars stay transparent until they stand where they belong.
  await page.waitForTimeout(1000);
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return page;
}

/** Percent of the frames that came late while a finger threw the row to and fro. */
async function lateFrames(page: Page): Promise<number> {
  const row = page.getByRole('tablist');
  // At its beginning a browser would take a throw for the way back to the last page.
  await row.evaluate((element) => {
    element.scrollLeft = (element.scrollWidth - element.clientWidth) / 2;
  });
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
  for (const distance of [-THROW, -THROW, THROW, THROW]) {
    const finger = await touch(row);
    await finger.moveBy(distance);
    await finger.lift();
    await page.waitForTimeout(300);
  }
  const times = await frames;
  const late = times.filter((time, index) => index > 0 && time - times[index - 1]! > 25).length;
  // Nothing can be held against a floor of none.
  return (100 * Math.max(1, late)) / (times.length - 1);
}

export async function segmentRows(): Promise<Row[]> {
  const folder = await webBuild({ edition: 'resources', entry: 'tests/bench/rows.tsx' });
  const server = await startPreview({ port: 0, app: staticFiles(folder) });
  const browser = await chromium.launch({ executablePath: chromiumFile() });
  const address = `http://localhost:${server.port}/`;
  const segments = await openSlow(browser, address);
  const tabs = await segments.getByRole('tab', { includeHidden: true }).count();
  const views = await openSlow(browser, `${address}?plain=${tabs}`);
  const taken = await byTurns(
    9,
    () => lateFrames(segments),
    () => lateFrames(views),
  );
  await browser.close();
  await server.close();
  return [{ name: `Late frames of endless segments, against ${tabs} plain views`, ...taken, unit: '%' }];
}
