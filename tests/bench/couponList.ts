import { chromium } from 'playwright-core';

import { startPreview } from '#preview/server';

import { chromium as chromiumFile } from '../../scripts/lib/chromium';
import { staticFiles } from '../../scripts/lib/staticFiles';
import { webBuild } from '../../scripts/lib/webBuild';
import type {} from './coupons';
import { byTurns, type Row } from './measure';
import { phone, slowDown } from './opening';
import { lateFrames } from './scrolling';

/** Some hundred coupons. */
const FAR = 30_000;

/** How a long list of coupons opens and scrolls on a slow processor. */
export async function couponList(): Promise<Row[]> {
  const folder = await webBuild({ edition: 'resources', entry: 'tests/bench/coupons.tsx' });
  const server = await startPreview({ port: 0, app: staticFiles(folder) });
  const browser = await chromium.launch({ executablePath: chromiumFile() });
  const page = await browser.newPage(phone);
  // The compiler of these files names functions with a helper that pages lack.
  await page.addInitScript('window.__name = (value) => value');
  await page.goto(`http://localhost:${server.port}/`);
  await page.getByTestId('ready').waitFor();
  await slowDown(page);

  const show = async (kind: 'ours' | 'plain') => {
    await page.evaluate(() => window.showList('none'));
    return page.evaluate((wanted) => window.showList(wanted), kind);
  };
  const scroll = async (kind: 'ours' | 'plain') => {
    await show(kind);
    return lateFrames(page, 'list', FAR);
  };
  const shown = await byTurns(
    9,
    () => show('ours'),
    () => show('plain'),
  );
  const late = await byTurns(
    3,
    () => scroll('ours'),
    () => scroll('plain'),
  );
  await browser.close();
  await server.close();
  const against = 'against a plain list of the same rows';
  return [
    { name: `First showing of 2,000 coupons, ${against}`, ...shown, unit: 'ms', wanted: 1.5 },
    { name: `Late frames while they scroll by fast, ${against}`, ...late, unit: '%', wanted: 1.5 },
  ];
}
