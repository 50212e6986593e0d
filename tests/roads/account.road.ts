/*
 * Drives the app in a browser through its profile, settings, menus, registration and histories,
 * while the tests decide when the connection or the server fails. Each test opens a phone,
 * arranges faults or remote values through its control calls, and only then makes the step that
 * meets them. Remote values are set after the phone has opened, so those tests reopen it before
 * they go on. Waiting for a text or button is what keeps the steps in order, since counts and
 * state checks read the page as it is at that moment.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openPhone, type Phone } from './phone';
import { signIn } from './signIn';

const expectedErrors = /Failed to (fetch|load)/;

function hands({ page, seen, button }: Phone) {
  return {
    // The name must match exactly because Playwright otherwise accepts a part of it: 戻る is also
    // contained in 保存せずに戻る.
    press: (name: string) => button(name, { exact: true }).click(),
    /** Opens an entry of the drawer menu. */
    async menu(key: string) {
      await seen('btn_top_left').click();
      await seen(`btn_setting_${key}`).click();
    },
    answer: (name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true }).click(),
  };
}

for (const size of ['usual', 'small'] as const) {
  test(`a member changes the profile, reads what leaving means, and leaves (${size} phone)`, async (context) => {
    const phone = await openPhone(context, { size, expectedErrors });
    const { page, seen, text, button, site, setOnline } = phone;
    const me = hands(phone);
    // Asks the server and not the app, so it tells whether the account is really gone, whatever
    // the page shows.
    const isMember = async () =>
      (await phone.control<{ email: string }[]>('members')).some(({ email }) => email === 'hanako@pelorin.example');
    await signIn(page);
    await me.menu('profile_drawer');
    await me.press('編集');
    await site.getByLabel('お名前').fill('佐藤 花子');
    await site.getByRole('button', { name: '保存する' }).click();
    await text('佐藤 花子').waitFor();

    // The fault is arranged before the press that loads the page. It is used up by that first
    // load, so the retry gets the real text.
    await phone.control('next', { path: '/customer/p/PELORIN/withdrawal', status: 503 });
    await me.press('退会する');
    await me.press('リトライ');
    const agree = seen('agree_button');
    await site.getByText('最後までお読みのうえ').waitFor();
    // If the text is longer than the page, the member has to scroll to its end first.
    if (size === 'small') assert.ok(await agree.isDisabled());
    // Playwright repeats this function until it returns something truthy. Each round scrolls to
    // the end again, which also covers a policy that is drawn late or still grows, and a button
    // that is not there yet counts as not ready.
    await page.waitForFunction(() => {
      const [policy, consent] = ['view_container_policy', 'agree_button'].map((id) =>
        document.querySelector(`[data-testid="${id}"]`),
      );
      if (policy) policy.scrollTop = policy.scrollHeight;
      return consent && !consent.hasAttribute('aria-disabled');
    });
    await setOnline(false);
    // Losing the connection takes the consent back, even though the text had been read to its end.
    // With the connection the text returns without a press on リトライ.
    await button('リトライ').waitFor();
    assert.ok(await agree.isDisabled());
    await setOnline(true);
    await site.getByText('最後までお読みのうえ').waitFor();

    const leave = async () => {
      await agree.click();
      await me.answer('退会する');
    };
    // First the server refuses. The app has to show the error, and the account must still exist
    // afterwards.
    await phone.control('next', { path: '/server/api/persons/me', method: 'DELETE', status: 400, body: { status: 7 } });
    await leave();
    await text(/エラーが発生しました/).waitFor();
    assert.ok(await isMember());
    // The platform does the work, but its answer is lost.
    await page.route(
      '**/server/api/persons/me',
      async (route) => {
        // The fetch carries the deletion to the server, and the abort then keeps the answer from
        // the app. The app sees only a failed request, yet it must end signed out on the home tab.
        // The route applies once, so a later request goes through untouched.
        await route.fetch();
        await route.abort();
      },
      { times: 1 },
    );
    await leave();
    await page.getByRole('tab', { name: 'ホーム', selected: true }).waitFor();
    await seen('btn_require_login').waitFor();
    assert.equal(await isMember(), false);
  });
}

test('a profile that cannot be edited says so, and one that was saved unheard shows it', async (context) => {
  const phone = await openPhone(context, { expectedErrors });
  const { text, site, setOnline } = phone;
  const me = hands(phone);
  // Expects the save to fail each time: it waits for the message about the connection and then
  // leaves the form, so a fault must be arranged before each call.
  const rename = async (name: string) => {
    await site.getByLabel('お名前').fill(name);
    await site.getByRole('button', { name: '保存する' }).click();
    await text(/インターネット接続できません/).waitFor();
    await me.press('戻る');
  };
  // Names the method so that the fault is meant for the save.
  const fail = (fault: object) => phone.control('next', { path: '/customer/views/profile', method: 'POST', ...fault });
  await signIn(phone.page);
  await me.menu('profile_drawer');
  await setOnline(false);
  await me.press('編集');
  await text(/インターネット接続できません/).waitFor();
  // The form opened without a connection. Once that is back the fields appear without a retry, and
  // the next rename fills them in.
  await setOnline(true);

  // The two drops differ in what the server has done. After 'request' the old name is still shown,
  // as the change never took effect. After true only the answer was lost, so the profile must show
  // the new name although the app reported a failure.
  await fail({ drop: 'request' });
  await rename('届かない 名前');
  await text('山田 花子').waitFor();
  await me.press('編集');
  await fail({ drop: true });
  await rename('佐藤 花子');
  await text('佐藤 花子').waitFor();
});

test('in a tab of their own the settings have the bar of the tabs', async (context) => {
  const phone = await openPhone(context, { expectedErrors });
  const { page, seen, text, site } = phone;
  const me = hands(phone);
  // Both defaults are 2, the position of HOME, so the app does not begin in the settings tab that
  // is added at 4.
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
  await seen('btn_setting_profile_setting').click();
  await page.getByRole('heading', { name: 'プロフィール設定' }).waitFor();
  await me.press('編集');
  await site.getByText('保存せずに戻る').click();
  // The member's data at one of their retailers.
  await me.press('焼肉 ペロリン');
  await page.getByRole('heading', { name: '焼肉 ペロリン' }).waitFor();
  await text('会員ID').waitFor();
  // The first press leaves the retailer's page and the second the profile settings, which brings
  // back the list of the settings tab.
  await me.press('戻る');
  await me.press('戻る');
  await seen('btn_setting_term_of_service').waitFor();
});

test('a menu by remote value has its entries, with those of its own, and leaves out what nobody knows', async (context) => {
  const phone = await openPhone(context);
  const page = { key: 'news', title: 'tab_cms', url: 'https://example.org/news', requireLogin: false };
  const menu = [['nonsense', { key: 'contact_us', title: 'tab_coupon' }, page], ['store']];
  await phone.control('remote-config', { PELORIN_resources: [{ path: 'Enums.MENU', value: menu }] });
  await phone.reopen();
  await phone.seen('btn_top_left').click();
  // The last entry of the menu is awaited first, because count does not wait for rows that are
  // still to come.
  await phone.seen('btn_setting_store').waitFor();
  // Four entries go in and three rows come out: contact_us, the page of its own and store. The
  // unknown 'nonsense' is dropped without harm to its neighbours.
  assert.equal(await phone.seen('list_setting_menu').count(), 3);
  // A known key can carry another title: contact_us appears under the text of tab_coupon.
  await phone.seen('btn_setting_contact_us').getByText('クーポン').waitFor();
});

test('the settings have what visitors may read and what members may change', async (context) => {
  const phone = await openPhone(context, { edition: 'tests/editions/kitchen', expectedErrors });
  const { page, seen, site, setOnline } = phone;
  const me = hands(phone);
  const rows = () => seen('list_setting_menu').count();
  await me.press('設定');
  // Marks the list for visitors as drawn, so that the count after it does not read an empty page.
  await seen('btn_require_login').waitFor();
  assert.equal(await rows(), 2);
  await seen('btn_setting_term_of_service').click();
  await site.getByText('第1条').waitFor();
  await me.press('戻る');

  await signIn(page);
  await me.press('設定');
  assert.equal(await rows(), 4);
  await seen('btn_setting_profile_setting').click();
  await page.getByRole('heading', { name: 'プロフィール設定' }).waitFor();
  // The hidden way to sign out, which staff know.
  const header = seen('profile_header_view');
  await header.click({ clickCount: 7 });
  // The connection goes before the question is answered, so signing out has to work on the phone
  // alone.
  await setOnline(false);
  await me.answer('はい');
  await header.waitFor({ state: 'detached' });
  await me.press('設定');
  await seen('btn_require_login').waitFor();
});

test('new members choose their group before they register, and nobody is kept there without one', async (context) => {
  const phone = await openPhone(context, { expectedErrors });
  const { page, seen, text, button } = phone;
  const me = hands(phone);
  await phone.control('remote-config', { PELORIN_resources: [{ path: 'Layout.isHasTierGroup', value: true }] });
  await phone.control('next', { path: '/server/api/tiers/groups/search', status: 503, times: 2 });
  await phone.reopen();
  await seen('btn_require_login').click();
  await seen('btn_start_with_email').click();
  await seen('email_text_input').fill('sho@mail.example');
  await seen('password_text_input').fill('pelorin1');
  await seen('btn_email_sign_up').click();
  await text(/現在サービスがご利用いただけません/).waitFor();
  // While the groups cannot be loaded, the member can still sign out and is not stuck on this
  // page.
  await button('ログアウト').waitFor();
  await me.press('リトライ');
  // A Playwright click fails if several elements match, so this also requires that exactly one
  // group is not chosen yet.
  await page.getByRole('radio', { checked: false }).click();
  await me.press('このモードではじめる');
  await seen('btn_register').waitFor();
});

test('the histories say when they cannot be had, and come with the connection; later they are there without one', async (context) => {
  const phone = await openPhone(context, { expectedErrors });
  const { page, text, button, setOnline } = phone;
  const me = hands(phone);
  // Each key of the menu with a text that its history contains once it has loaded.
  const histories = { purchase_history: 'ペロリンくんタオル', point_history: 'お会計の取り消し' };
  await phone.control('remote-config', {
    PELORIN_resources: [{ path: 'Enums.DRAWER_MENU_DEFAULT', value: [Object.keys(histories)] }],
  });
  await phone.reopen();
  await signIn(page);
  for (const [key, entry] of Object.entries(histories)) {
    await setOnline(false);
    await me.menu(key);
    await button('リトライ').waitFor();
    await setOnline(true);
    await text(entry).waitFor();
    await me.press('戻る');
    // The second visit is without a connection too, but now the entry must appear from what the
    // app kept of the first. The round ends offline, so the next history is again opened for the
    // first time without a connection.
    await setOnline(false);
    await me.menu(key);
    await text(entry).waitFor();
    await me.press('戻る');
  }
});
