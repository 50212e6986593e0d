import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator } from 'playwright-core';

import { openPhone } from './phone';
import { signIn } from './signIn';

test('another edition brings its own tabs, bars and name', async (context) => {
  const phone = await openPhone(context, { edition: 'tests/editions/kitchen' });
  const { page, seen, back } = phone;
  const tabbar = page.getByTestId(/^tabbaritem-/);
  const tab = (name: string) => tabbar.and(page.getByRole('tab', { name, exact: true }));
  const heading = (name: string) => page.getByRole('heading', { name, exact: true }).waitFor();
  const labels = (places: Locator) => places.evaluateAll((all) => all.flatMap((one) => one.ariaLabel ?? []));
  const rightButtons = () => labels(seen('btn_top_right'));
  await tab('ホーム').waitFor();
  const tabs = ['ホーム', 'クーポン', 'ポイント', 'キャンペーン', 'Web', '予約', 'CMS'];
  assert.deepEqual(await labels(tabbar), tabs);
  assert.equal(await page.title(), 'Kitchen');

  // Visitors see a different title, and no buttons for the member's codes.
  await tab('ポイント').click();
  await heading('ポイント');
  assert.deepEqual(await rightButtons(), []);
  await signIn(phone.page);
  await heading('ポイント交換');
  const barcode = 'このバーコードを店舗スタッフにご提示ください';
  assert.deepEqual(await rightButtons(), [barcode, 'レジ用の番号を表示']);
  await tab('キャンペーン').click();
  await heading('キャンペーン');
  assert.deepEqual(await rightButtons(), [barcode, 'チェックイン']);
  await seen('btn_show_bar_code').click();
  await page.getByRole('img', { name: '1 0 0 0 1 1 1 2' }).waitFor();
  await back();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await heading('キャンペーン');

  // The chain's own entry in the menu has its title, and so has its page.
  await seen('btn_top_left').first().click();
  await seen('btn_setting_allergy').getByText('アレルギー情報').click();
  await heading('アレルギー情報');
  await back();
  await back();

  // A tab without a screen opens its web page, and the tabs stay as they are.
  await tab('予約').click();
  await heading('予約');
  await back();
  await heading('キャンペーン');
  assert.equal(await tab('キャンペーン').getAttribute('aria-selected'), 'true');
});
