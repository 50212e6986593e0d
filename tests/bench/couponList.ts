import type {} from './coupons';
import { byTurns, type Row } from './measure';
import { lateWhileScrolling } from './scrolling';
import { slowPages } from './slowPages';

/** Some hundred coupons. */
const FAR = 30_000;

/** How a long list of coupons opens and scrolls on a slow processor. */
export async function couponList(): Promise<Row[]> {
  const pages = await slowPages('tests/bench/coupons.tsx');
  const page = await pages.open('', 'ready');

  const show = async (kind: 'ours' | 'plain') => {
    await page.evaluate(() => window.showList('none'));
    return page.evaluate((wanted) => window.showList(wanted), kind);
  };
  const scroll = async (kind: 'ours' | 'plain') => {
    await show(kind);
    return lateWhileScrolling(page, 'list', FAR);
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
  await pages.close();
  const against = 'against a plain list of the same rows';
  return [
    { name: `First showing of 2,000 coupons, ${against}`, ...shown, unit: 'ms', wanted: 1.5 },
    { name: `Late frames while they scroll by fast, ${against}`, ...late, unit: '%', wanted: 1.5 },
  ];
}
