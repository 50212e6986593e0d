import type { Page } from 'playwright-core';

import { lateFrames } from './lateFrames';
import { byTurns } from './measure';
import { serve, slowPage } from './pages';

/** Percentage of late frames while a page scrolls to its end, or as long as it takes for `distance` points. */
export function lateWhileScrolling(page: Page, id = 'page', distance?: number): Promise<number> {
  const scroll = (list: Element, wanted?: number) =>
    new Promise<void>((resolve) => {
      const speed = 6; // Points per millisecond
      const end = wanted ?? list.scrollHeight - list.clientHeight;
      const start = performance.now();
      const next = (now: number) => {
        const top = (now - start) * speed;
        // Stays at the end of a list that has not created its other rows yet.
        list.scrollTop = top;
        if (top < end) requestAnimationFrame(next);
        else resolve();
      };
      requestAnimationFrame(next);
    });
  return lateFrames(page, () => page.getByTestId(id).evaluate(scroll, distance));
}

/** How smoothly long pages scroll on a slow processor. */
export async function scrolling(): Promise<void> {
  const address = await serve('tests/bench/tickets.tsx');
  const [tickets, plain] = [await slowPage(address, 'page'), await slowPage(`${address}?plain`, 'page')];
  await byTurns(
    { name: 'Late frames while 100 coupon tickets scroll by, against plain views', unit: '%', wanted: 1.5 },
    9,
    () => lateWhileScrolling(tickets),
    () => lateWhileScrolling(plain),
  );
}
