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
          const isShown = [...document.querySelectorAll(shown)].some((element) =>
            element.checkVisibility({ opacityProperty: true }),
          );
          requestAnimationFrame(() => {
            if (isShown) seen.time = performance.now() - start;
            else seen.look(start);
          });
        },
      };
      addEventListener(awaited, ({ timeStamp }) => requestAnimationFrame(() => seen.look(timeStamp)), {
        capture: true,
        once: true,
      });
      return seen;
    },
    [event, selector] as const,
  );
  await act();
  await page.waitForFunction(({ time }) => time > 0, answer);
  return answer.evaluate(({ time }) => time);
}
