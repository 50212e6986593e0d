import type { Page } from 'playwright-core';

/** Percentage of frames that are late during this work. */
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
  const late = times.filter((time, index) => index > 0 && time - times[index - 1]! > 25).length;
  // At least one, because a ratio to 0 is impossible.
  return (100 * Math.max(1, late)) / (times.length - 1);
}
