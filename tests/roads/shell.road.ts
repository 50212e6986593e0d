/*
 * Follows links, menu entries and a notification through the app in one run, and checks which page
 * or tab each leads to. The steps build on each other: the first ones need a member who is not
 * signed in, the later ones the sign-in made on the way.
 */
import { test } from 'node:test';

import { openPhone } from './phone';
import { signOut } from './signIn';

test('menu and links lead to their pages, past the sign-in where it is needed', async (context) => {
  const { page, seen, button, back } = await openPhone(context, { query: 'link=pelorin://coupon' });
  const heading = (name: string) => page.getByRole('heading', { name }).waitFor();
  const tab = (name: string) => page.getByRole('tab', { name, selected: true }).waitFor();
  const openMenu = () => button('メニュー').click();
  const open = (link: string) => page.evaluate((url) => window.__phone.openLink(url), link);
  await tab('クーポン');

  await openMenu();
  await open('pelorin://inbox');
  await tab('メッセージ');
  await openMenu();
  await seen('btn_setting_privacy_policy').click();
  await heading('プライバシーポリシー');
  await open('pelorin://point');
  await tab('ポイント');
  // The selected tab alone would not show that the policy page above it has closed.
  await page.getByRole('heading', { name: 'プライバシーポリシー' }).waitFor({ state: 'detached' });

  // This page needs a member. After the sign-in, the app goes on to it without a second link.
  await open('pelorin://rank_detail?member={user_id}');
  await seen('btn_start_with_email').click();
  await seen('btn_already_have_an_account').click();
  await seen('email_text_input').fill('hanako@pelorin.example');
  await seen('password_text_input').fill('pelorin1');
  await seen('btn_email_sign_in').click();
  await heading('ランク詳細');
  await back();

  // An earlier notification does not close the menu again.
  const data = { messageId: 'message-person-hanako-1' };
  await page.evaluate((sent) => window.__phone.push(sent as never, { tapped: true }), { messageId: '1', data });
  await tab('メッセージ');
  await button('戻る').click();
  await signOut(page);
  await seen('btn_require_login').click();
  await seen('btn_start_with_email').waitFor();
});
