import type { Page } from 'playwright-core';

/** Percent of the frames that come late while the work goes on. */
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
  // Nothing can be held against a floor of none.
  return (100 * Math.max(1, late)) / (times.length - 1);
}
