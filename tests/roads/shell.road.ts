import { test } from 'node:test';

import type {} from '../../src/platform/phoneControls.web';
import { openPhone } from './phone';

test('menu and links lead to their pages, past the sign-in where it is needed', async (context) => {
  const { page } = await openPhone(context, { query: 'link=pelorin://coupon' });
  const shown = (id: string) => page.getByTestId(id).filter({ visible: true });
  const heading = (name: string) => page.getByRole('heading', { name }).filter({ visible: true }).waitFor();
  const tab = (name: string) => page.getByRole('tab', { name, selected: true }).waitFor();
  const back = () => page.evaluate(() => window.__phone.back());
  const openMenu = () => page.getByRole('button', { name: 'メニュー' }).click();
  const open = (link: string) => page.evaluate((url) => window.__phone.openLink(url), link);
  await tab('クーポン');

  await openMenu();
  await open('pelorin://inbox');
  await tab('メッセージ');
  await openMenu();
  await shown('btn_setting_privacy_policy').click();
  await heading('プライバシーポリシー');
  await open('pelorin://point');
  await tab('ポイント');
  await page.getByRole('heading', { name: 'プライバシーポリシー' }).waitFor({ state: 'detached' });

  await open('pelorin://rank_detail?member={user_id}');
  await shown('btn_start_with_email').click();
  await shown('btn_already_have_an_account').click();
  const fields = page.getByTestId('sign_in_view').locator('input');
  await fields.first().fill('hanako@pelorin.example');
  await fields.last().fill('pelorin1');
  await shown('btn_email_sign_in').click();
  await heading('ランク詳細');
  await back();

  // The hidden way out: seven touches of the menu's logo. An earlier notification does not close the menu again.
  const data = { messageId: 'message-person-hanako-1' };
  await page.evaluate((sent) => window.__phone.push(sent as never, { tapped: true }), { messageId: '1', data });
  await tab('メッセージ');
  await page.getByRole('button', { name: '戻る' }).filter({ visible: true }).click();
  await openMenu();
  await shown('btn_setting_profile_drawer').waitFor();
  const logo = page.getByTestId('drawer-menu').locator('img').first();
  for (let touch = 0; touch < 7; touch++) await logo.click();
  await page.getByText('はい', { exact: true }).click();
  await shown('btn_require_login').click();
  await shown('btn_start_with_email').waitFor();
});
