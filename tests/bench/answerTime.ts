import type { Page } from 'playwright-core';

/**
 * Milliseconds from the event that `act` causes to the frame that shows its effect: the next frame, or the first one
 * with an element that matches `selector`. Fails if the page never gets the event, for example because an iframe took
 * the click.
 */
export async function answerTime(
  page: Page,
  event: 'click' | 'input',
  act: () => Promise<void>,
  selector = 'body',
): Promise<number> {
  const answer = await page.evaluateHandle(
    ([awaited, shown]) => {
      const seen = {
        time: 0,
        look(start: number) {
          requestAnimationFrame(() => {
            const isShown = [...document.querySelectorAll(shown)].some((element) =>
              element.checkVisibility({ opacityProperty: true }),
            );
            if (!isShown) {
              seen.look(start);
              return;
            }
            // The layout is part of this frame, and reading a size makes the browser do it.
            document.body.getBoundingClientRect();
            seen.time = performance.now() - start;
          });
        },
      };
      addEventListener(awaited, ({ timeStamp }) => seen.look(timeStamp), { capture: true, once: true });
      return seen;
    },
    [event, selector] as const,
  );
  await act();
  await page.waitForFunction(({ time }) => time > 0, answer);
  return answer.evaluate(({ time }) => time);
}
