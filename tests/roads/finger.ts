/*
 * Presses, moves and lifts one touch point through Chrome's DevTools protocol, so that a test can
 * look at the app while the finger is still down.
 */
import type { Locator } from 'playwright-core';

export interface Finger {
  moveBy(x: number, y?: number): Promise<void>;
  lift(): Promise<void>;
}

/** Puts a finger on the middle of what is shown there. */
export async function touch(target: Locator): Promise<Finger> {
  const devtools = await target.page().context().newCDPSession(target.page());
  const box = (await target.boundingBox())!;
  const at = { x: Math.round(box.x + box.width / 2), y: Math.round(box.y + box.height / 2) };
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd') =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [at] });
  await send('touchStart');
  return {
    async moveBy(x, y = 0) {
      const [fromX, fromY] = [at.x, at.y];
      for (let step = 1; step <= STEPS; step++) {
        // Steps are counted from where this movement began, and the last one lands on its end: 220
        // down from y 100 gives 127.5, 155 and so on to 320.
        Object.assign(at, { x: fromX + (x * step) / STEPS, y: fromY + (y * step) / STEPS });
        await send('touchMove');
      }
    },
    async lift() {
      await send('touchEnd');
      await devtools.detach();
    },
  };
}

const STEPS = 8;
