/*
 * Simulated fingers pull, tap, pinch and flick the components of the gallery, one gallery page for
 * each road. Results are read from texts the components show, from their measured size, or from
 * what is really visible at a point, since an element can be in the document and still be covered
 * or scrolled away. The countdown road replaces the page's clock instead of waiting for real
 * seconds.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator } from 'playwright-core';

import { fingersOn } from './fingers';
import { openPhone } from './phone';
import { until } from './until';

/** The text that is visible at a point of the element, measured from its top left corner. */
const textAt = (element: Locator, x: number, y: number) =>
  element.evaluate(
    (node, [left, top]) => {
      // `elementFromPoint` wants coordinates of the window, so the element's own corner is added.
      // A point outside the window gives `undefined`.
      const box = node.getBoundingClientRect();
      return document.elementFromPoint(box.x + left, box.y + top)?.textContent;
    },
    [x, y] as const,
  );

test('a pull far enough refreshes, a shorter one does not', async (context) => {
  const { page } = await openPhone(context, { query: 'gallery=Refresh' });
  const { drag } = await fingersOn(page);
  const header = page.getByTestId('state-pull the header');
  await header.getByText('更新 0回').waitFor();
  // Of these three pulls only the last may count: 140 down is too short, 130 sideways is the wrong
  // direction, 160 down is enough. A count of 1 shows this.
  await drag(header, [100, 50], [0, 140]);
  await drag(header, [100, 50], [130, 20]);
  await drag(header, [100, 50], [0, 160]);
  await header.getByText('更新 1回').waitFor();
  const plain = page.getByTestId('state-plain scroll view');
  // The plain scroll view is checked the same way, with 100 as too short and 150 as enough.
  await drag(plain, [100, 50], [0, 100]);
  await drag(plain, [100, 50], [0, 150]);
  await plain.getByText('更新 1回').waitFor();
});

test('the long list brings new rows to its top, keeps its headers and mixes up no rows', async (context) => {
  const { page } = await openPhone(context, { query: 'gallery=LongList' });
  const { drag } = await fingersOn(page);
  const news = page.getByTestId('news');
  await news.getByText('お知らせ 1', { exact: true }).waitFor();
  await drag(page.getByTestId('state-pull for new rows'), [100, 60], [0, 150]);
  await news.getByText('新着 1').waitFor();
  // Finding the row in the document would not show that the list is at its top, so the visible
  // point is checked too.
  assert.equal(await textAt(news, 40, 24), '新着 1');

  const areas = page.getByTestId('areas');
  await areas.getByText('銀座2号店', { exact: true }).tap();
  await areas.getByText('★ 銀座2号店').waitFor();
  for (const [top, row, header] of [
    [12_000, '銀座255号店', '銀座'],
    [30_000, '新宿130号店', '新宿'],
  ] as const) {
    // Each jump goes far beyond the rows on the screen, so the list has to fill in quite different
    // ones.
    await areas.evaluate((node, y) => (node.scrollTop = y), top);
    await areas.getByText(row, { exact: true }).waitFor();
    // The star belongs to the row that was tapped. If the list reused that row's view with its
    // state for 銀座255号店, a star would show up here.
    assert.equal(await areas.getByText('★').count(), 0);
    assert.equal(await textAt(areas, 40, 18), header);
  }
});

test('pictures are turned, enlarged and left', async (context) => {
  const { page } = await openPhone(context, { query: 'gallery=Pictures' });
  const { move } = await fingersOn(page);
  await page.getByText('open several pictures').tap();
  const viewer = page.getByRole('dialog', { name: '本日のおすすめ' });
  const picture = viewer.getByRole('img', { name: '本日のおすすめ' });
  await picture.waitFor();
  // A picture without a box counts as 0 wide, so `until` simply goes on checking.
  const widthOf = async () => (await picture.boundingBox())?.width ?? 0;
  const width = await widthOf();
  // Two fingers move apart, from 80 to 180 pixels, which is 2.25 times the distance. The check
  // below asks for more than 1.5 times the width, which leaves some room.
  await move(
    [
      [155, 400],
      [105, 400],
    ],
    [
      [235, 400],
      [285, 400],
    ],
  );
  await until(async () => (await widthOf()) > width * 1.5);
  // The finger moves to the edge of the enlarged picture, and beyond it.
  await move([
    [375, 400],
    [15, 400],
  ]);
  await page.getByText('2/4').waitFor();
  // Chromium would treat a tap right after a flick as a finger that stops the movement.
  await page.getByRole('button', { name: '閉じる' }).click();
  await page.getByText('2/4').waitFor({ state: 'detached' });
});

test('a countdown goes on while the app is in the background', async (context) => {
  const { page, reopen } = await openPhone(context, { query: 'gallery=none' });
  await page.clock.install();
  // The clock is installed before this start, so the countdown uses the replaced clock from its
  // beginning.
  await reopen('gallery=CountDown');
  const state = page.getByTestId('state-started and ended by its owner');
  await state.getByText('start', { exact: true }).tap();
  const timer = state.getByRole('timer');
  await page.clock.runFor(10_000);
  // 1:20 after 10 seconds means that the countdown began at about 90 seconds.
  assert.equal(await timer.textContent(), '1:20');
  await page.evaluate(() => window.__phone.background());
  await page.clock.runFor(30_600);
  // In the background the shown text stands still, although 30.6 seconds have passed.
  assert.equal(await timer.textContent(), '1:20');
  await page.evaluate(() => window.__phone.foreground());
  await page.clock.runFor(0);
  // About 40.6 of 90 seconds are gone, which leaves 49.4, shown rounded up as 0:50. A countdown
  // that had merely paused would still show 1:20.
  assert.equal(await timer.textContent(), '0:50');
  await state.getByText('end', { exact: true }).tap();
  await page.clock.runFor(10);
  await state.getByText('ended with 50 left').waitFor();
});
