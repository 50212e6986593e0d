import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openPhone, type Phone } from './phone';

const entry = process.env.ROAD_ENTRY;
/** Chromium reports each refused or lost request as an error of the page. */
const expectedErrors = /Failed to load resource/;

interface Member {
  email: string;
  password: string;
  accounts: unknown[];
}

/** What a member does with the phone in hand. */
function hands({ page, control }: Phone) {
  const find = (id: string) => page.locator(`[data-testid="${id}"]:visible`).last();
  const type = (id: string, text: string) => find(id).fill(text);
  const press = (id: string) => find(id).click();
  /** Answers a popup. */
  const answer = (text: string) => page.getByRole('dialog').getByText(text, { exact: true }).click();

  const me = {
    find,
    type,
    press,
    answer,

    async openSignIn() {
      await press('btn_require_login');
      await find('welcome_view').waitFor();
    },

    async typeCredentials(email: string, password: string) {
      await type('email_text_input', email);
      await type('password_text_input', password);
    },

    /** From the welcome to the form's submitted credentials. */
    async signUp(email: string, password: string) {
      await press('btn_start_with_email');
      await me.typeCredentials(email, password);
      await press('btn_email_sign_up');
    },

    async signIn(email: string, password: string) {
      await press('btn_start_with_email');
      await press('btn_already_have_an_account');
      await find('sign_in_view').waitFor();
      await me.typeCredentials(email, password);
      await press('btn_email_sign_in');
    },

    async fillInRegistration() {
      await type('field_text_input_FULL_NAME', '新井 翔');
      await press('btn_gender_男性');
      await press('field_text_input_DATE_FULL');
      await press('btn_set');
      await page.getByRole('dialog').waitFor({ state: 'detached' });
      await page.getByLabel('電話番号*').fill('090-1234-5678');
      await type('field_text_input_ZIP_CODE', '1500001');
      await press('zip_code_button');
      await page.waitForFunction(
        () => document.querySelector<HTMLInputElement>('[data-testid="field_text_input_ADDRESS"]')?.value,
      );
      await page.getByLabel('SNS・ブログのURL').fill('https://blog.example');
    },

    /** On the home tab, and nobody asks to sign in. */
    async isHome() {
      await page.locator('[data-testid="tabbaritem-HOME"][aria-selected="true"]:visible').waitFor();
      await page.getByTestId('btn_require_login').last().waitFor({ state: 'detached' });
    },

    async signOut() {
      await press('btn_top_left');
      const logo = page.getByTestId('drawer-menu').locator('img').first();
      for (let tap = 0; tap < 7; tap++) await logo.click();
      await answer('はい');
      await find('btn_require_login').waitFor();
    },

    membersWith: async (email: string) =>
      (await control<Member[]>('members')).filter((member) => member.email === email),
  };
  return me;
}

for (const size of ['usual', 'small'] as const) {
  test(`a new member joins, stays signed in, leaves and comes back (${size} phone)`, async (context) => {
    const phone = await openPhone(context, { size, entry, expectedErrors });
    const me = hands(phone);
    await me.openSignIn();
    await me.signUp(' sho@mail.example', 'secret12 ');
    await me.press('btn_register');
    // The first field that is missing comes into view with its warning.
    await phone.page.getByText('必須登録です。').first().waitFor();
    await me.fillInRegistration();
    await me.press('btn_register');
    await me.isHome();

    await phone.reopen();
    await me.isHome();
    await me.press('btn_close');
    await me.signOut();

    await me.openSignIn();
    await me.signIn('sho@mail.example', 'secret12');
    await me.isHome();
    assert.equal((await me.membersWith('sho@mail.example')).length, 1);
  });
}
