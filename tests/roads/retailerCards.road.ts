/*
 * Turns the pages of a retailer edition's point card, one of which adds a further card. The first
 * road opens the store map from the card and comes back; the second joins a new retailer and
 * expects its card in front. The position is read from the slider's text, such as "2 / 2".
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { PlatformData } from '#preview/data';

import { openPhone } from './phone';
import { signIn } from './signIn';

test('a point card with a page for each retailer, and the map of its stores', async (context) => {
  const { page, button } = await openPhone(context, { edition: 'tests/editions/kitchen' });
  await page.getByRole('tab', { name: 'ポイント' }).click();
  await signIn(page);
  const pages = page.getByRole('slider', { name: 'ページ' });
  await button('アクセス').waitFor();
  assert.equal(await pages.getAttribute('aria-valuetext'), '2 / 2');

  // The page before the member's own card adds another card.
  await pages.press('ArrowLeft');
  await button('カードを追加する').waitFor();
  await pages.press('ArrowRight');

  await button('アクセス').click();
  const store = (checked: boolean) => page.getByRole('radio', { checked }).first();
  // Both names are read before the click. The locators look for the current state at each use, so
  // after the click store(true) would find the other radio button.
  const visited = await store(true).getAttribute('aria-label');
  const other = await store(false).getAttribute('aria-label');
  await store(false).click();
  await page.getByRole('radio', { name: other!, checked: true }).waitFor();
  await page.getByRole('radio', { name: visited!, checked: false }).waitFor();

  await button('閉じる').click();
  // No selected store is left once the map has closed, and the card is in front again.
  await store(true).waitFor({ state: 'detached' });
  await button('アクセス').waitFor();
});

test('the card that adds one leads to further retailers, and turns to the one that was joined', async (context) => {
  const { page, control, button } = await openPhone(context, { edition: 'tests/editions/kitchen', size: 'small' });
  const { retailers, stores } = await control<PlatformData>('data');
  const [retailer, store] = [Object.values(retailers)[0]!, Object.values(stores)[0]!];
  // Copies of an existing retailer and store under new ids. The store's retailerId ties it to the
  // new retailer, which the search for its name is to find.
  await control('data', {
    retailers: { hanare: { ...retailer, id: 'hanare', name: '離れ ペロリン' } },
    stores: { kamakura: { ...store, id: 'kamakura', retailerId: 'hanare', name: '離れ ペロリン 鎌倉店' } },
  });
  const tab = page.getByRole('tab', { name: 'ポイント' });
  await tab.click();
  await signIn(page);
  const pages = page.getByRole('slider', { name: 'ページ' });
  // Waits for the position instead of reading it once. An arrow pressed before the card has
  // settled would count from another page.
  await pages.and(page.locator('[aria-valuetext="2 / 2"]')).waitFor();
  await pages.press('ArrowLeft');
  await button('カードを追加する').click();
  const field = page.getByRole('textbox', { name: '店舗名・地名で検索' });
  await field.fill('離れ');
  await button('離れ ペロリン').click();
  await field.waitFor({ state: 'detached' });
  // Joining makes three pages out of two, and the new card is the last of them.
  await pages.and(page.locator('[aria-valuetext="3 / 3"]')).waitFor();
  assert.equal(await tab.getAttribute('aria-selected'), 'true');
});
