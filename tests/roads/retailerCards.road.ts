import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openPhone } from './phone';
import { signIn } from './signIn';

test('a point card with a page for each retailer, and the map of its stores', async (context) => {
  const { page } = await openPhone(context, { edition: 'tests/editions/kitchen' });
  await page.getByRole('tab', { name: 'ポイント' }).click();
  await signIn(page);
  const button = (name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
  const pages = page.getByRole('slider', { name: 'ページ' });
  await button('アクセス').waitFor();
  assert.equal(await pages.getAttribute('aria-valuetext'), '2 / 2');

  // The card in front of the member's own adds another one.
  await pages.press('ArrowLeft');
  await button('カードを追加する').waitFor();
  await pages.press('ArrowRight');

  await button('アクセス').click();
  const store = (checked: boolean) => page.getByRole('radio', { checked }).first();
  const visited = await store(true).getAttribute('aria-label');
  const other = await store(false).getAttribute('aria-label');
  await store(false).click();
  await page.getByRole('radio', { name: other!, checked: true }).waitFor();
  await page.getByRole('radio', { name: visited!, checked: false }).waitFor();

  await button('閉じる').click();
  await store(true).waitFor({ state: 'detached' });
  await button('アクセス').waitFor();
});
