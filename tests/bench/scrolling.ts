import type { Page } from 'playwright-core';

import { byTurns } from './measure';
import { slowPages } from './slowPages';

/**
 * Percentage of frames that are late or missing while a page scrolls from its top to its end, or for `furthest` points.
 */
export async function lateWhileScrolling(page: Page, id = 'page', furthest = Infinity): Promise<number> {
  return page.getByTestId(id).evaluate(
    (list, limit) =>
      new Promise<number>((resolve) => {
        const [speed, frameTime] = [6, 1000 / 60]; // Points per millisecond, milliseconds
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
    // `Infinity` cannot be sent to a page.
    Math.min(furthest, Number.MAX_SAFE_INTEGER),
  );
}

/** How smoothly long pages scroll on a slow processor. */
export async function scrolling(): Promise<void> {
  const pages = await slowPages('tests/bench/tickets.tsx');
  const [tickets, plain] = [await pages.open('', 'page'), await pages.open('?plain', 'page')];
  await byTurns(
    { name: 'Late frames while 100 coupon tickets scroll by, against plain views', unit: '%' },
    9,
    async () => (await tickets.bringToFront(), lateWhileScrolling(tickets)),
    async () => (await plain.bringToFront(), lateWhileScrolling(plain)),
  );
  await pages.close();
}
