/*
 * Changes the amount of a number input with its buttons, by swiping its wheel and by typing into
 * the wheel, and reads the result from the page. Each change starts from the amount that the one
 * before it has left, so their order matters. At the end, a second input shows that a wheel with
 * very many steps stays small and can still be set by typing.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator } from 'playwright-core';

import { openPhone } from './phone';

test('an amount stays between its bounds, however it is changed', async (context) => {
  const { page } = await openPhone(context, { query: 'gallery=NumberInput' });
  const finger = await page.context().newCDPSession(page);
  const input = page.getByTestId('state-steps');
  const middleOf = async (place: Locator) => {
    const box = await place.boundingBox();
    assert.ok(box);
    return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  };
  const tap = async (name: string, times: number) => {
    const { x, y } = await middleOf(input.getByRole('button', { name }));
    // These taps go to coordinates. A locator's own tap would wait if the button were disabled at
    // a bound, and then nothing could be tried beyond it.
    for (let i = 0; i < times; i++) await page.touchscreen.tap(x, y);
  };
  const holds = (amount: number) => input.getByText(`= ${amount}`, { exact: true }).waitFor();

  await tap('減らす', 1);
  await holds(100);
  await tap('増やす', 3);
  await holds(400);
  // Ten more steps of 100 would lead from 400 to 1400, but the amount stops at 1000. Twelve steps
  // down would then lead to -200, and it stops at 100.
  await tap('増やす', 10);
  await holds(1000);
  await tap('減らす', 12);
  await holds(100);

  const pick = async (turn: (wheel: Locator) => Promise<unknown>) => {
    await input.getByRole('button', { name: /数量を選択/ }).tap();
    const wheel = page.getByRole('slider');
    await turn(wheel);
    await page.getByRole('button', { name: '設定' }).tap();
    // Otherwise the next `pick` could take hold of the wheel that is still closing.
    await wheel.waitFor({ state: 'detached' });
  };
  const swipe = (distance: number) => async (wheel: Locator) => {
    // The trial waits until the wheel stands still. Its middle would be out of date if it were
    // measured earlier.
    await wheel.tap({ trial: true });
    const { x, y } = await middleOf(wheel);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
      finger.send('Input.dispatchTouchEvent', { type, touchPoints });
    await touch('touchStart', [{ x, y }]);
    for (let moved = 0; moved <= 20; moved++) await touch('touchMove', [{ x, y: y + (distance * moved) / 20 }]);
    await touch('touchEnd', []);
  };
  await pick(swipe(-400));
  await holds(1000);
  await pick(swipe(400));
  await holds(100);
  // No step begins with all of these digits, so the wheel stays where the first digits moved it.
  await pick((wheel) => wheel.pressSequentially('7000'));
  await holds(700);

  const many = page.getByTestId('state-many steps');
  await many.getByRole('button', { name: /数量を選択/ }).tap();
  const wheel = page.getByRole('slider');
  const rows = wheel.getByText(/^\d+$/);
  assert.ok((await rows.count()) < 500, 'each of ten thousand steps is drawn');
  await wheel.pressSequentially('7777');
  await wheel.getByText('7777').waitFor();
  await page.getByRole('button', { name: '設定' }).tap();
  await many.getByText('= 7777', { exact: true }).waitFor();
});
