import type { Page } from 'playwright-core';

import { touch } from '../roads/fingers';
import { lateFrames } from './lateFrames';
import { byTurns } from './measure';
import { slowPages } from './slowPages';

/** Points that a finger moves in one throw, there and back again. */
const THROW = 180;

/** Percent of the frames that come late while a finger throws the row to and fro. */
async function lateWhileThrown(page: Page): Promise<number> {
  const row = page.getByRole('tablist');
  // At its beginning a browser would take a throw for the way back to the last page.
  await row.evaluate((element) => {
    element.scrollLeft = (element.scrollWidth - element.clientWidth) / 2;
  });
  return lateFrames(page, async () => {
    for (const distance of [-THROW, -THROW, THROW, THROW]) {
      const finger = await touch(row);
      await finger.moveBy(distance);
      await finger.lift();
      await page.waitForTimeout(300);
    }
  });
}

export async function segmentRows(): Promise<void> {
  const pages = await slowPages('tests/bench/rows.tsx');
  const segments = await pages.open('', 'ready');
  // Bars stay transparent until they stand where they belong.
  await segments.waitForTimeout(1000);
  const tabs = await segments.getByRole('tab', { includeHidden: true }).count();
  const views = await pages.open(`?plain=${tabs}`, 'ready');
  await byTurns(
    { name: `Late frames of endless segments, against ${tabs} plain views`, unit: '%' },
    9,
    () => lateWhileThrown(segments),
    () => lateWhileThrown(views),
  );
  await pages.close();
}
