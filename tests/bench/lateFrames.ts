import type { Page } from 'playwright-core';

/** The time from one frame to the next, in milliseconds. */
const FRAME = 1000 / 60;

/** Nobody sees that so few frames are missing, in percent. The ratio of two smaller numbers would be chance. */
const UNSEEN = 2;

/** Percentage of frames that the browser leaves out during this work, at least `UNSEEN`. */
export async function lateFrames(page: Page, work: () => Promise<unknown>): Promise<number> {
  await page.bringToFront();
  const watch = await page.evaluateHandle(() => {
    const seen = { times: [] as number[], isOver: false };
    const take = (time: number) => {
      seen.times.push(time);
      if (!seen.isOver) requestAnimationFrame(take);
    };
    requestAnimationFrame(take);
    return seen;
  });
  await work();
  const times = await watch.evaluate((seen) => {
    seen.isOver = true;
    return seen.times;
  });
  const expected = (times.at(-1)! - times[0]!) / FRAME;
  return Math.max(UNSEEN, 100 * (1 - (times.length - 1) / expected));
}
