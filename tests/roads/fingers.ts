import type { Locator, Page } from 'playwright-core';

type Point = [x: number, y: number];

/** The number of steps in one movement. */
const STEPS = 12;

/** Waits until the target stands still and nothing covers it. */
const reach = (target: Locator, position?: { x: number; y: number }) => target.hover({ trial: true, position });

/** Fingers on the page's screen. Only their path matters, not their speed. */
export async function fingersOn(page: Page) {
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', points: Point[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: points.map(([x, y], id) => ({ x, y, id })) });

  /** Moves each finger from its first point to its second. */
  const move = async (...ways: [from: Point, to: Point][]) => {
    await touch(
      'touchStart',
      ways.map(([from]) => from),
    );
    for (let step = 1; step <= STEPS; step++) {
      const at = (from: number, to: number) => from + ((to - from) * step) / STEPS;
      await touch(
        'touchMove',
        ways.map(([from, to]) => [at(from[0], to[0]), at(from[1], to[1])]),
      );
    }
    await touch('touchEnd', []);
  };

  return {
    move,
    /** Moves one finger. The start is measured from the top left corner of the element. */
    async drag(element: Locator, [left, top]: Point, [right, down]: Point) {
      await reach(element, { x: left, y: top });
      const box = await element.boundingBox();
      if (!box) throw new Error('nothing there to drag');
      const from: Point = [box.x + left, box.y + top];
      await move([from, [from[0] + right, from[1] + down]]);
    },
  };
}

/** Puts a finger on the middle of the target. It stays there until `lift`. */
export async function touch(target: Locator) {
  const session = await target.page().context().newCDPSession(target.page());
  await reach(target);
  const box = (await target.boundingBox())!;
  const at = { x: Math.round(box.x + box.width / 2), y: Math.round(box.y + box.height / 2) };
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd') =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [at] });
  await send('touchStart');
  return {
    async moveBy(x: number, y = 0) {
      const from = { ...at };
      for (let step = 1; step <= STEPS; step++) {
        Object.assign(at, { x: from.x + (x * step) / STEPS, y: from.y + (y * step) / STEPS });
        await send('touchMove');
      }
    },
    async lift() {
      await send('touchEnd');
      await session.detach();
    },
  };
}
