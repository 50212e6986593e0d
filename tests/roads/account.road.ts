import assert from 'node:assert/strict';
import { test } from 'node:test';

import type {} from '../../src/platform/phoneControls.web';
import { openPhone, type Phone } from './phone';
import { signIn } from './signIn';

const expectedErrors = /Failed to (fetch|load)/;

function hands({ page }: Phone) {
  const find = (id: string) => page.getByTestId(id).filter({ visible: true }).last();
  const me = {
    find,
    press: (name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true }).last().click(),
    shown: (text: string | RegExp) => page.getByText(text).filter({ visible: true }).last(),
    online: (on: boolean) => page.evaluate((value) => window.__phone.setOnline(value), on),
    /** Chooses an entry of the menu behind the app. */
    async menu(key: string) {
      await find('btn_top_left').click();
      await find(`btn_setting_${key}`).click();
    },
    answer: (name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true }).click(),
  };
  return me;
}

for (const size of ['usual', 'small'] as const) {
  test(`a member changes the profile, reads what leaving means, and leaves (${size} phone)`, async (context) => {
    const phone = await openPhone(context, { size, expectedErrors });
    const { page } = phone;
    const me = hands(phone);
    const isMember = async () =>
      (await phone.control<{ email: string }[]>('members')).some(({ email }) => email === 'hanako@pelorin.example');
    await signIn(page);
    await me.menu('profile_drawer');
    await me.press('編集');
    const site = page.frameLocator('iframe').last();
    await site.locator('input').nth(1).fill('佐藤 花子');
    await site.getByRole('button', { name: '保存する' }).click();
    await me.shown('佐藤 花子').waitFor();

    await phone.control('next', { path: '/customer/p/PELORIN/withdrawal', status: 503 });
    await me.press('退会する');
    await me.press('リトライ');
    const agree = me.find('agree_button');
    await site.getByText('最後までお読みのうえ').waitFor();
    // Where the text is longer than the page, it has to be read to its end.
    if (size === 'small') assert.ok(await agree.isDisabled());
    await page.waitForFunction(() => {
      const [text, button] = ['view_container_policy', 'agree_button'].map((id) =>
        document.querySelector(`[data-testid="${id}"]`),
      );
      if (text) text.scrollTop = text.scrollHeight;
      return button && !button.hasAttribute('aria-disabled');
    });
    await me.online(false);
    await me.shown(/インターネット接続できません/).waitFor();
    assert.ok(await agree.isDisabled());
    await me.online(true);

    const leave = async () => {
      await agree.click();
      await me.answer('退会する');
    };
    await phone.control('next', { path: '/server/api/persons/me', method: 'DELETE', status: 400, body: { status: 7 } });
    await leave();
    await me.shown(/エラーが発生しました/).waitFor();
    assert.ok(await isMember());
    // The platform does it, and its answer gets lost.
    await page.route(
      '**/server/api/persons/me',
      async (route) => {
        await route.fetch();
        await route.abort();
      },
      { times: 1 },
    );
    await leave();
    await page.getByRole('tab', { name: 'ホーム', selected: true }).waitFor();
    await me.find('btn_require_login').waitFor();
    assert.equal(await isMember(), false);
  });
}

test('a profile that cannot be edited says so, and one that was saved unheard shows it', async (context) => {
  const phone = await openPhone(context, { expectedErrors });
  const { page } = phone;
  const me = hands(phone);
  const site = page.frameLocator('iframe').last();
  const rename = async (name: string) => {
    await site.locator('input').nth(1).fill(name);
    await site.getByRole('button', { name: '保存する' }).click();
    await me.shown(/インターネット接続できません/).waitFor();
    await me.press('戻る');
  };
  const fail = (fault: object) => phone.control('next', { path: '/customer/views/profile', method: 'POST', ...fault });
  await signIn(page);
  await me.menu('profile_drawer');
  await me.online(false);
  await me.press('編集');
  await me.shown(/インターネット接続できません/).waitFor();
  await me.online(true);

  await fail({ drop: 'request' });
  await rename('届かない 名前');
  await me.shown('山田 花子').waitFor();
  await me.press('編集');
  await fail({ drop: true });
  await rename('佐藤 花子');
  await me.shown('佐藤 花子').waitFor();
});

test('in a tab of their own the settings have the bar of the tabs', async (context) => {
  const phone = await openPhone(context, { expectedErrors });
  const { page } = phone;
  const me = hands(phone);
  const positions = { STORES: 0, POINT: 1, HOME: 2, INBOX: 3, SETTINGS: 4, DEFAULT: 2, DEFAULT_NOT_LOGIN: 2 };
  await phone.control('remote-config', {
    PELORIN_resources: [
      { path: 'Enums.TAB_POSITION', value: positions },
      { path: 'Enums.TAB_TITLE', value: { SETTINGS: 'setting' } },
      { path: 'Constants.registerViaRetailer', value: true },
    ],
  });
  await phone.reopen();
  await signIn(page);
  await page.getByRole('tab', { name: '設定' }).click();
  await me.find('btn_setting_profile_setting').click();
  await page.getByRole('heading', { name: 'プロフィール設定' }).waitFor();
  await me.press('編集');
  await page.frameLocator('iframe').last().getByText('保存せずに戻る').click();
  // What each retailer that the member has joined knows.
  await me.press('焼肉 ペロリン');
  await page.getByRole('heading', { name: '焼肉 ペロリン' }).waitFor();
  await me.shown('会員ID').waitFor();
  await me.press('戻る');
  await me.press('戻る');
  await me.find('btn_setting_term_of_service').waitFor();
});

test('the settings have what visitors may read and what members may change', async (context) => {
  const phone = await openPhone(context, { edition: 'tests/editions/kitchen', expectedErrors });
  const { page } = phone;
  const me = hands(phone);
  const rows = () => page.getByTestId('list_setting_menu').filter({ visible: true }).count();
  await me.press('設定');
  await me.find('btn_require_login').waitFor();
  assert.equal(await rows(), 2);
  await me.find('btn_setting_term_of_service').click();
  await page.frameLocator('iframe').last().getByText('第1条').first().waitFor();
  await me.press('戻る');

  await signIn(page);
  await me.press('設定');
  assert.equal(await rows(), 4);
  await me.find('btn_setting_profile_setting').click();
  await page.getByRole('heading', { name: 'プロフィール設定' }).waitFor();
  // The way out that staff know.
  const header = me.find('profile_header_view');
  for (let tap = 0; tap < 7; tap++) await header.click();
  await me.online(false);
  await me.answer('はい');
  await header.waitFor({ state: 'detached' });
  await me.press('設定');
  await me.find('btn_require_login').waitFor();
});

test('new members choose their group before they register, and nobody is kept there without one', async (context) => {
  const phone = await openPhone(context, { expectedErrors });
  const { page } = phone;
  const me = hands(phone);
  await phone.control('remote-config', { PELORIN_resources: [{ path: 'Layout.isHasTierGroup', value: true }] });
  await phone.control('next', { path: '/server/api/tiers/groups/search', status: 503, times: 2 });
  await phone.reopen();
  await me.find('btn_require_login').click();
  await me.find('btn_start_with_email').click();
  await me.find('email_text_input').fill('sho@mail.example');
  await me.find('password_text_input').fill('pelorin1');
  await me.find('btn_email_sign_up').click();
  await me.shown('選択できるモードはありません。').waitFor();
  await me.press('リトライ');
  await page.getByRole('radio').nth(1).click();
  await me.press('このモードではじめる');
  await me.find('btn_register').waitFor();
});

test('the histories say when they cannot be had, and come with the connection; later they are there without one', async (context) => {
  const phone = await openPhone(context, { expectedErrors });
  const me = hands(phone);
  const histories = { purchase_history: 'ペロリンくんタオル', point_history: 'お会計の取り消し' };
  await phone.control('remote-config', {
    PELORIN_resources: [{ path: 'Enums.DRAWER_MENU_DEFAULT', value: [Object.keys(histories)] }],
  });
  await phone.reopen();
  await signIn(phone.page);
  for (const [key, entry] of Object.entries(histories)) {
    await me.online(false);
    await me.menu(key);
    await phone.page.getByRole('button', { name: 'リトライ' }).waitFor();
    await me.online(true);
    await me.shown(entry).waitFor();
    await me.press('戻る');
    await me.online(false);
    await me.menu(key);
    await me.shown(entry).waitFor();
    await me.press('戻る');
  }
});
