/*
 * Drives two gallery pages in a phone-sized browser and checks what depends on real positions:
 * which page of a card rests in the middle, and whether a ticket makes room for added lines. Both
 * roads press a button, wait for the new content and then measure boxes.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openPhone } from './phone';
import { until } from './until';

test('a new stamp brings its page of the card to the front', async (context) => {
  const { page } = await openPhone(context, { query: 'gallery=Stamps' });
  const card = page.getByTestId('state-printed');
  const second = card.getByRole('img', { name: '2枚目、', includeHidden: true });
  const press = card.getByRole('button', { name: 'スタンプを押す' });
  await press.click();
  await card.getByRole('img', { name: '1枚目、スタンプ12個中10個' }).waitFor();
  const middle = async () => {
    const box = await second.boundingBox();
    return box!.x + box!.width / 2;
  };
  assert.ok((await middle()) > 390, 'the second page waits beside the first');
  await press.click();
  await card.getByText('2', { exact: true }).waitFor();
  // It may swing a little before it rests in the middle.
  await page.waitForFunction(
    (element) => {
      // The usual phone is 390 wide, so its middle is 195. A box from 45 to 345 gives (45 + 345) /
      // 2 = 195 and ends the wait.
      const { left, right } = element!.getBoundingClientRect();
      return Math.abs((left + right) / 2 - 195) < 2;
    },
    await second.elementHandle(),
  );
});

test('a ticket grows with its content', async (context) => {
  const { page } = await openPhone(context, { query: 'gallery=Tickets' });
  const ticket = page.getByTestId('state-growing content');
  const button = ticket.getByRole('button');
  // Three presses add to the line that is there at first, hence the four texts awaited below.
  for (let lines = 1; lines < 4; lines++) await button.click();
  const texts = ticket.getByText('有効期限 2027年3月31日');
  await until(async () => (await texts.count()) === 4);
  const [last, stub] = [await texts.last().boundingBox(), await button.boundingBox()];
  assert.ok(last!.y + last!.height < stub!.y, 'the stub stays under the last line');
});
