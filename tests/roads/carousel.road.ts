/*
 * Checks by position, not only by state, that a carousel and an endless bar of tabs come to rest
 * where they should. Drags, buttons, keys and scrolling set them moving, and the tests wait for
 * the middle before they go on.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator } from 'playwright-core';

import { touch } from './fingers';
import { openPhone } from './phone';

/** Waits until the content is exactly in the middle of its frame. */
async function restsIn(frame: Locator, content: Locator): Promise<void> {
  // Compares the two centres and allows less than one pixel between them, so a movement that is
  // still running does not pass.
  await frame.page().waitForFunction(
    (elements) => {
      const [outer, inner] = elements.map((element) => element.getBoundingClientRect()) as [DOMRect, DOMRect];
      return Math.abs(outer.x + outer.width / 2 - inner.x - inner.width / 2) < 1;
    },
    [(await frame.elementHandle())!, (await content.elementHandle())!],
    { timeout: 10_000 },
  );
}

test('a carousel follows the finger and turns from a fifth of a page on', async (context) => {
  const { page } = await openPhone(context, { query: 'gallery=Carousel' });
  const state = page.getByTestId('state-carousel');
  const slider = state.getByRole('slider');
  // Pages are as wide as the slider: 280 points.
  const frame = slider.locator('..');
  const fifth = 56;
  // Starting from 夏 at index 1, 52 points to the left are too few and 60 turn to 秋. The same holds
  // on the way back. The last drag is 420 points, but 春 is the first page, so it ends there.
  const drags: [by: number, comesTo: string][] = [
    [-fifth + 4, '夏'],
    [-fifth - 4, '秋'],
    [fifth - 4, '秋'],
    [fifth + 4, '夏'],
    [1.5 * 280, '春'],
  ];
  await restsIn(frame, frame.getByText('夏'));
  for (const [by, comesTo] of drags) {
    const finger = await touch(frame);
    await finger.moveBy(by);
    await finger.lift();
    await restsIn(frame, frame.getByText(comesTo));
  }
  // Only real turns are told. The two drags that fell short of 56 points add nothing.
  assert.equal(await state.getByTestId('told').textContent(), '2 1 0');
  assert.equal(await slider.getAttribute('aria-valuetext'), '1 / 4');

  const spring = frame.getByText('春');
  const before = (await spring.boundingBox())!.x;
  const finger = await touch(frame);
  await finger.moveBy(-100);
  await page.waitForFunction(([element, x]) => Math.abs(element.getBoundingClientRect().x - x) < 1, [
    (await spring.elementHandle())!,
    before - 100,
  ] as const);
  // The finger had gone 100 points, enough to turn, but comes 90 back before it lifts. What counts
  // is where it ends, so 春 stays and nothing is told.
  await finger.moveBy(90);
  await finger.lift();
  await restsIn(frame, frame.getByText('春'));

  await state.getByRole('button', { name: '次へ' }).click();
  await slider.press('ArrowRight');
  await restsIn(frame, frame.getByText('秋'));
  assert.equal(await state.getByTestId('told').textContent(), '2 1 0 1 2');
});

test('endless tabs go on to both sides, and a touched one comes to the middle', async (context) => {
  const { page } = await openPhone(context, { query: 'gallery=ScrollSegments' });
  const bar = page.getByTestId('state-endless').getByRole('tablist');
  const selected = bar.getByRole('tab', { selected: true });
  await restsIn(bar, bar.getByRole('tab', { name: 'ペロリン食堂' }));
  // The tabs whose left edge lies inside the bar, with that position. One that is cut off at the
  // left is left out.
  const seen = () =>
    bar.evaluate((element) => {
      const { left, right } = element.getBoundingClientRect();
      return [...element.querySelectorAll('[role="tab"]')]
        .map((tab) => ({ text: tab.textContent, x: tab.getBoundingClientRect().left }))
        .filter(({ x }) => x > left + 1 && x < right - 1);
    });
  // Browsers limit scrollLeft to what is possible, so 1e6 means the far right end.
  for (const end of [0, 1e6]) {
    await bar.evaluate((element, end) => {
      element.scrollLeft = end;
    }, end);
    const atTheEnd = await seen();
    await page.waitForFunction(
      (element) => {
        const { scrollLeft, scrollWidth, clientWidth } = element;
        // True once more than a full width of the bar is left on both sides, which means that it
        // has moved itself away from the end.
        return Math.min(scrollLeft, scrollWidth - clientWidth - scrollLeft) > clientWidth;
      },
      (await bar.elementHandle())!,
      { timeout: 10_000 },
    );
    const inTheMiddle = await seen();
    assert.deepEqual(
      inTheMiddle.map(({ text }) => text),
      atTheEnd.map(({ text }) => text),
    );
    // Browsers round the widths that they report.
    assert.ok(Math.abs(inTheMiddle[0]!.x - atTheEnd[0]!.x) < 2, 'the same tabs stand where they stood');
  }
  // Scrolling alone does not change the selection; only the touch below does.
  assert.equal(await selected.textContent(), 'ペロリン食堂');
  await bar.getByRole('tab', { name: '冷麺' }).click();
  await restsIn(bar, bar.getByRole('tab', { name: '冷麺' }));
  assert.equal(await selected.textContent(), '冷麺');
});
