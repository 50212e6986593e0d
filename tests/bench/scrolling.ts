import { chromium, type Page } from 'playwright-core';

import { startPreview } from '#preview/server';

import { chromium as chromiumFile } from '../../scripts/lib/chromium';
import { staticFiles } from '../../scripts/lib/staticFiles';
import { webBuild } from '../../scripts/lib/webBuild';
import { byTurns, type Row } from './measure';
import { phone, slowDown } from './opening';

/**
 * Percentage of frames that come late, or not at all, while a page runs from its top to its end, or so many points far.
 */
export async function lateFrames(page: Page, id = 'page', furthest = Infinity): Promise<number> {
  return page.getByTestId(id).evaluate(
    (list, limit) =>
      new Promise<number>((resolve) => {
        const [speed, frameTime] = [6, 1000 / 60]; // Points a millisecond, milliseconds
        const end = Math.min(list.scrollHeight - list.clientHeight, limit);
        let start: number | undefined;
        let frames = 0;
        const next = (now: number) => {
          start ??= now;
          list.scrollTop = (now - start) * speed;
          if (list.scrollTop < end - 1) {
            frames++;
            requestAnimationFrame(next);
          } else resolve(100 * Math.max(0, 1 - (frames * frameTime) / (now - start)));
        };
        list.scrollTop = 0;
        requestAnimationFrame(next);
      }),
    // Infinity does not reach a page.
    Math.min(furthest, Number.MAX_SAFE_INTEGER),
  );
}

/** How smoothly long pages scroll on a slow processor. */
export async function scrolling(): Promise<Row[]> {
  const folder = await webBuild({ edition: 'resources', entry: 'tests/bench/tickets.tsx' });
  const server = await startPreview({ port: 0, app: staticFiles(folder) });
  const browser = await chromium.launch({ executablePath: chromiumFile() });
  const open = async (query: string) => {
    const page = await browser.newPage(phone);
    // The compiler of these files names functions with a helper that pages lack.
    await page.addInitScript('window.__name = (value) => value');
    await page.goto(`http://localhost:${server.port}/${query}`);
    await page.getByTestId('page').waitFor();
    await slowDown(page);
    return page;
  };
  const [tickets, plain] = [await open(''), await open('?plain')];
  const late = await byTurns(
    9,
    async () => (await tickets.bringToFront(), lateFrames(tickets)),
    async () => (await plain.bringToFront(), lateFrames(plain)),
  );
  await browser.close();
  await server.close();
  return [{ name: 'Late frames while 100 coupon tickets scroll by, against plain views', ...late, unit: '%' }];
}
