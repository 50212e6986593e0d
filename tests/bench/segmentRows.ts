import type { Page } from 'playwright-core';

import { touch } from '../roads/fingers';
import { lateFrames } from './lateFrames';
import { byTurns } from './measure';
import { serve, slowPage } from './pages';

/** How far the finger moves in one throw, in points. */
const THROW = 180;

/** Percentage of frames that are late while a finger throws the row back and forth. */
async function lateWhileThrown(page: Page): Promise<number> {
  const row = page.getByRole('tablist');
  // At the start of the row, the browser would take a throw for its "back" gesture.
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
  const address = await serve('tests/bench/rows.tsx');
  const segments = await slowPage(address);
  // Bars stay transparent until they are in their place.
  await segments.waitForTimeout(1000);
  const tabs = await segments.getByRole('tab', { includeHidden: true }).count();
  const views = await slowPage(`${address}?plain=${tabs}`);
  await byTurns(
    { name: `Late frames of endless segments, against ${tabs} plain views`, unit: '%', wanted: 1.5 },
    9,
    () => lateWhileThrown(segments),
    () => lateWhileThrown(views),
  );
}
