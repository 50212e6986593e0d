import type {} from './coupons';
import { byTurns } from './measure';
import { serve, slowPage } from './pages';
import { lateWhileScrolling } from './scrolling';

/** How far to scroll, in points. These are some hundred coupons. */
const FAR = 30_000;

/** How a long list of coupons opens and scrolls on a slow processor. */
export async function couponList(): Promise<void> {
  const page = await slowPage(await serve('tests/bench/coupons.tsx'));

  const show = async (kind: 'ours' | 'plain') => {
    await page.evaluate(() => window.showList('none'));
    return page.evaluate((wanted) => window.showList(wanted), kind);
  };
  const scroll = async (kind: 'ours' | 'plain') => {
    await show(kind);
    return lateWhileScrolling(page, 'list', FAR);
  };
  const against = 'against a plain list of the same rows';
  await byTurns(
    { name: `First showing of 2,000 coupons, ${against}`, unit: 'ms', wanted: 1.5 },
    9,
    () => show('ours'),
    () => show('plain'),
  );
  await byTurns(
    { name: `Late frames while they scroll by fast, ${against}`, unit: '%', wanted: 1.5 },
    3,
    () => scroll('ours'),
    () => scroll('plain'),
  );
}
