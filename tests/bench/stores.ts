import { type Browser, chromium, type Page } from 'playwright-core';

import { startPreview } from '#preview/server';

import { chromium as chromiumFile } from '../../scripts/lib/chromium';
import { staticFiles } from '../../scripts/lib/staticFiles';
import { webBuild } from '../../scripts/lib/webBuild';
import { touch } from '../roads/fingers';
import { byTurns, type Row } from './measure';
import { phone, slowDown } from './opening';

type Kind = 'list' | 'map';

/** What is there when a store can be seen. */
const firstStore = { list: '[data-testid="list_store_view"] [dir=auto]', map: '.leaflet-marker-icon svg' };

async function openSlow(browser: Browser, address: string): Promise<Page> {
  const page = await browser.newPage({ ...phone, hasTouch: true });
  // The compiler of these files names functions with a helper that pages lack.
  await page.addInitScript('window.__name = (value) => value');
  await page.goto(address);
  await page.getByTestId('open').waitFor();
  await slowDown(page);
  return page;
}

/** Milliseconds from the touch to the first frame with a store in it. */
async function firstShowing(browser: Browser, address: string, kind: Kind): Promise<number> {
  const page = await openSlow(browser, address);
  const time = await page.evaluate(
    (selector) =>
      new Promise<number>((resolve) => {
        const start = performance.now();
        const look = () =>
          document.querySelector(selector)
            ? requestAnimationFrame(() => resolve(performance.now() - start))
            : requestAnimationFrame(look);
        document.querySelector<HTMLElement>('[data-testid=open]')!.click();
        look();
      }),
    firstStore[kind],
  );
  await page.close();
  return time;
}

/** Percent of the frames that come late while a finger throws the page to and fro. */
async function lateFrames(page: Page, kind: Kind): Promise<number> {
  await page.bringToFront();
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
  const place = kind === 'list' ? page.getByTestId('list_store_view') : page.locator('.leaflet-container');
  for (const distance of [-200, -200, 200, 200]) {
    const finger = await touch(place);
    await finger.moveBy(0, distance);
    await finger.lift();
  }
  const times = await frames;
  const late = times.filter((time, index) => index > 0 && time - times[index - 1]! > 25).length;
  // Nothing can be held against a floor of none.
  return (100 * Math.max(1, late)) / (times.length - 1);
}

/** Milliseconds from a key to the frame that shows its letter. */
async function keyPress(page: Page): Promise<number> {
  await page.bringToFront();
  const frame = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        addEventListener(
          'input',
          (input) =>
            requestAnimationFrame(() => requestAnimationFrame(() => resolve(performance.now() - input.timeStamp))),
          { capture: true, once: true },
        );
      }),
  );
  await page.getByRole('textbox').press('1');
  const time = await frame;
  // The search begins half a second after the last key, and would count for the next one.
  await page.waitForTimeout(1000);
  await foundStore(page).waitFor();
  return time;
}

const foundStore = (page: Page) => page.getByText('焼肉 ペロリン 1号店');

/** What a member feels who types on while the stores that were found stand beneath. */
async function typing(browser: Browser, address: string): Promise<Row> {
  const [ours, plain] = [await openSlow(browser, address), await openSlow(browser, `${address}&plain`)];
  for (const page of [ours, plain]) {
    await page.getByTestId('open').click();
    await page.getByRole('textbox').fill('店');
    await foundStore(page).waitFor();
  }
  const taken = await byTurns(
    9,
    () => keyPress(ours),
    () => keyPress(plain),
  );
  return {
    name: 'A key press in the search above 3,000 found stores, against a plain field and list',
    ...taken,
    unit: 'ms',
    wanted: 1.5,
  };
}

/** The list and the map of 3,000 stores, against a plain list and a plain map with the same markers. */
export async function stores(): Promise<Row[]> {
  const folder = await webBuild({ edition: 'resources', entry: 'tests/bench/storePages.tsx' });
  const server = await startPreview({ port: 0, app: staticFiles(folder) });
  const browser = await chromium.launch({ executablePath: chromiumFile() });
  const rows: Row[] = [];
  for (const kind of ['list', 'map'] as const) {
    const address = `http://localhost:${server.port}/?${kind}`;
    const shown = await byTurns(
      5,
      () => firstShowing(browser, address, kind),
      () => firstShowing(browser, `${address}&plain`, kind),
    );
    const [ours, plain] = [await openSlow(browser, address), await openSlow(browser, `${address}&plain`)];
    for (const page of [ours, plain]) {
      await page.getByTestId('open').click();
      await page.locator(firstStore[kind]).first().waitFor();
    }
    const late = await byTurns(
      5,
      () => lateFrames(ours, kind),
      () => lateFrames(plain, kind),
    );
    rows.push(
      { name: `First showing of the ${kind} of 3,000 stores, against a plain one`, ...shown, unit: 'ms', wanted: 1.5 },
      { name: `Late frames while a finger moves the ${kind}`, ...late, unit: '%', wanted: 1.5 },
    );
  }
  rows.push(await typing(browser, `http://localhost:${server.port}/?search`));
  await browser.close();
  await server.close();
  return rows;
}
