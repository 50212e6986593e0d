import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Route } from 'playwright-core';

import { allGone } from './inFront';
import { openPhone, type Phone } from './phone';
import { remembered, signIn, signOut } from './signIn';
import { until } from './until';

/** Chromium reports each refused or lost request as an error of the page. */
const expectedErrors = /Failed to load resource/;
const email = 'sho@mail.example';
const password = 'pelorin1';

interface Member {
  email: string;
  accounts: unknown[];
}

/** The member's actions on the phone. */
function hands({ page, control, seen }: Phone) {
  const me = {
    type: (id: string, text: string) => seen(id).fill(text),
    press: (id: string) => seen(id).click(),

    /** Reads a popup and closes it with one of its buttons. */
    async answer(words: RegExp, button: string) {
      const popup = page.getByRole('dialog').filter({ hasText: words });
      await popup.getByRole('button', { name: button, exact: true }).click();
      await popup.waitFor({ state: 'detached' });
    },

    async openSignUp() {
      await me.press('btn_require_login');
      await me.press('btn_start_with_email');
      await me.type('email_text_input', ` ${email}`);
      await me.type('password_text_input', `${password} `);
    },

    async fillInRegistration() {
      await me.type('field_text_input_FULL_NAME', '新井 翔');
      await me.press('btn_gender_男性');
      await me.press('field_text_input_DATE_FULL');
      await me.press('btn_set');
      await page.getByLabel('電話番号*').fill('090-1234-5678');
      await me.type('field_text_input_ZIP_CODE', '1500001');
      await me.findAddress();
    },

    async findAddress() {
      await me.press('zip_code_button');
      await until(async () => (await seen('field_text_input_ADDRESS').inputValue()).includes('渋谷'));
    },

    /** The home tab is open, and nothing asks the member to sign in. */
    async isHome() {
      await page.locator('[data-testid="tabbaritem-HOME"][aria-selected="true"]').waitFor();
      await allGone(page.getByTestId('btn_require_login'));
    },

    /** The platform has one member with this address, who has joined the chain once. */
    async isBookedOnce() {
      const members = (await control<Member[]>('members')).filter((member) => member.email === email);
      assert.deepEqual(
        members.map(({ accounts }) => accounts.length),
        [1],
      );
    },
  };
  return me;
}

for (const size of ['usual', 'small'] as const) {
  test(`a new member joins, stays signed in, leaves and comes back (${size} phone)`, async (context) => {
    const phone = await openPhone(context, { size, expectedErrors });
    const me = hands(phone);
    await me.openSignUp();
    await me.press('btn_email_sign_up');
    // The first missing field scrolls into view, and stays there after the warnings have gone.
    const warnings = phone.page.getByText('必須登録です。');
    await Promise.all([warnings.first().waitFor(), me.press('btn_register')]);
    await warnings.first().waitFor({ state: 'detached' });
    const name = await phone.seen('field_text_input_FULL_NAME').boundingBox();
    assert.ok(name && name.y > 0);
    await me.fillInRegistration();
    await me.press('btn_register');
    await me.isHome();

    await remembered(phone.page, '"isDataRegistered":true');
    await phone.reopen();
    await me.isHome();
    // The chain's welcome message opens by itself.
    await phone.page.getByRole('dialog').waitFor();
    await phone.back();
    await phone.page.getByRole('dialog').waitFor({ state: 'detached' });
    await signOut(phone.page);

    await signIn(phone.page, email);
    await me.isHome();
    await me.isBookedOnce();
  });
}

test('whatever gets lost on the way, the member joins, and joins once', async (context) => {
  const phone = await openPhone(context, { expectedErrors });
  const me = hands(phone);
  /**
   * The platform answers the next request, but the answer is lost. The preview's own `drop` is no use here: Chromium
   * silently repeats a request when a connection that it kept open breaks.
   */
  const lose = (path: string) =>
    phone.page.route(
      `**/server/api/${path}*`,
      async (route) => {
        await route.fetch();
        await route.abort();
      },
      { times: 1 },
    );

  await me.openSignUp();
  await phone.setOnline(false);
  await me.press('btn_email_sign_up');
  await me.answer(/インターネット接続できません/, '閉じる');
  await phone.setOnline(true);

  for (const path of ['auth/signup', 'sessions/me/info']) {
    await lose(path);
    await me.press('btn_email_sign_up');
    await me.answer(/ネットワーク/, '閉じる');
  }
  await me.press('btn_email_sign_up');
  await me.answer(/ログイン画面に移動しますか/, 'はい');
  await me.type('password_text_input', password);
  await me.press('btn_email_sign_in');
  await phone.seen('btn_register').waitFor();
  // No page lies below the form, so the phone's back button cancels it and signs the member out.
  await phone.back();
  await signIn(phone.page, email);

  // If the member closes the app before the form is finished, they start again with the sign-in.
  await phone.reopen();
  await signIn(phone.page, email);
  await me.type('field_text_input_ZIP_CODE', '1500001');
  await lose('utils/zipCode');
  await me.press('zip_code_button');
  await phone.text('該当する郵便番号が見つかりませんでした。').waitFor();
  await me.fillInRegistration();
  for (const path of ['accounts/create', 'registration/update']) {
    await lose(path);
    await me.press('btn_register');
    await me.answer(/ネットワーク/, '閉じる');
  }
  await me.press('btn_register');
  await me.isHome();
  await me.isBookedOnce();
});

test('every refusal leads on, and a forgotten password to a new one', async (context) => {
  const phone = await openPhone(context, { expectedErrors });
  const me = hands(phone);
  const refuse = (path: string, errorMsg: string, errorCode: string) =>
    phone.control('next', {
      path: `/server/api/auth/${path}`,
      status: 400,
      body: { status: 1, errorMsg, errorCode },
    });

  /** Does `act` before the answer to the next request arrives. */
  const during = async (path: string, button: string, act: () => Promise<void>) => {
    let release = () => undefined as void;
    const held = new Promise<void>((resolve) => (release = resolve));
    const hold = (route: Route) => held.then(() => route.continue());
    await phone.page.route(`**/server/api/auth/${path}*`, hold, { times: 1 });
    const asked = phone.page.waitForRequest(`**/server/api/auth/${path}*`);
    await me.press(button);
    await asked;
    await act();
    release();
  };

  await me.openSignUp();
  await refuse('signup', 'EMAIL_EXISTS_WITHOUT_CREDENTIALS', 'ERR-LOGIN-005');
  await during('signup', 'btn_email_sign_up', async () => {
    // The page ignores touches while it waits.
    const { x, y, width, height } = (await phone.seen('btn_already_have_an_account').boundingBox())!;
    await phone.page.mouse.click(x + width / 2, y + height / 2);
  });
  await me.answer(/パスワードをリセットしますか/, 'はい');
  await phone.seen('confirm_view').waitFor();
  // If the member goes back during the request, its answer neither opens a page nor stops them.
  await phone.control('next', { path: '/server/api/auth/forgotPassword', body: { status: 0 } });
  await during('forgotPassword', 'btn_confirm', phone.back);
  await me.press('btn_already_have_an_account');
  await phone.seen('sign_in_view').waitFor();
  await me.type('password_text_input', 'given up');
  await phone.control('next', { path: '/server/api/auth/signin', status: 503 });
  await during('signin', 'btn_email_sign_in', phone.back);

  await me.press('btn_already_have_an_account');
  await phone.seen('sign_in_view').waitFor();
  await me.type('email_text_input', 'hanako@pelorin.example');
  await me.type('password_text_input', 'forgotten');
  await phone.control('next', { path: '/server/api/auth/signin', status: 503 });
  await me.press('btn_email_sign_in');
  await me.answer(/もうしばらく経ってから/, '閉じる');
  await me.press('btn_email_sign_in');
  await me.answer(/パスワードが正しくありません/, 'パスワードを再設定');
  await me.press('btn_confirm');
  await phone.text('ログイン画面へ戻る').click();

  const [mail] = await phone.control<{ link: string }[]>('mails');
  const site = await phone.context.newPage();
  await site.goto(new URL(mail!.link, phone.origin).href);
  for (const field of await site.locator('input[type=password]').all()) await field.fill('remember1');
  await site.locator('form button').click();
  // Chromium sometimes never closes a page whose form is still being sent.
  await site.getByRole('heading', { name: 'パスワードを設定しました' }).waitFor();
  await site.close();

  assert.equal(await phone.seen('email_text_input').inputValue(), 'hanako@pelorin.example');
  await me.type('password_text_input', 'remember1');
  await me.press('btn_email_sign_in');
  await me.isHome();
});

test('each provider lets a member in', async (context) => {
  const phone = await openPhone(context, { expectedErrors });
  const me = hands(phone);
  await phone.control('remote-config', {
    PELORIN_resources: [{ path: 'Constants.showAppleLogin', value: true }],
  });
  // The app only asks for remote values every few minutes, and does not repeat a request within seconds.
  let now = Date.now();
  const later = () => phone.page.clock.setSystemTime((now += 300_000));
  await later();
  await phone.reopen();
  await phone.page.evaluate(() => window.__phone.setPermission('tracking', 'denied'));
  await me.press('btn_require_login');
  await me.press('btn_Facebook');
  await me.answer(/トラッキングの許可が必要です.*ほかの方法/s, '閉じる');
  // Now with a phone that allows tracking.
  await phone.reopen();
  for (const provider of ['LINE', 'Apple', 'Facebook', 'Google']) {
    await me.press('btn_require_login');
    await me.press(`btn_${provider}`);
    await phone.page.frameLocator('iframe[title^="Sign in"]').getByText('はじめての方').click();
    await phone.seen('btn_register').waitFor();
    assert.equal(await phone.seen('field_text_input_FULL_NAME').inputValue(), '新井 翔');
    // A member who decides not to register is signed out.
    await me.press('btn_skip');
    await later();
  }
  await phone.seen('btn_require_login').waitFor();
});
