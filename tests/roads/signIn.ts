import type { Page } from 'playwright-core';

import { allGone, inFront } from './inFront';

/** Whether the app knows the member after a restart: it stores what it shows a moment later. */
const isRemembered = () =>
  new Promise<boolean>((resolve) => {
    const opening = indexedDB.open('app-values');
    opening.onsuccess = () => {
      const database = opening.result;
      const reading = database.transaction('texts').objectStore('texts').get('root:user');
      reading.onsuccess = () => {
        database.close();
        resolve(String(reading.result).includes('"isLoggedIn":true'));
      };
    };
  });

/** From the first page of the sign-in to the signed-in member's main screen; `remembered`: on a phone that can store. */
export async function enterAccount(page: Page, email = 'hanako@pelorin.example', remembered = true): Promise<void> {
  const { seen } = inFront(page);
  await seen('btn_start_with_email').click();
  await seen('btn_already_have_an_account').click();
  await seen('sign_in_view').waitFor();
  await seen('email_text_input').fill(email);
  await seen('password_text_input').fill('pelorin1');
  await seen('btn_email_sign_in').click();
  await allGone(page.getByTestId('btn_require_login'));
  if (remembered) await page.waitForFunction(isRemembered, undefined, { polling: 50 });
}

/** By the hidden way: seven quick touches of the logo over the menu. */
export async function signOut(page: Page): Promise<void> {
  const { seen, button } = inFront(page);
  await seen('btn_top_left').click();
  // The entries below have pictures as well.
  const [logo] = await seen('drawer-menu').locator('img').all();
  await logo!.click({ clickCount: 7 });
  await button('はい').click();
}

/** From the prompt of the tab in front. */
export async function signIn(page: Page, email?: string, remembered?: boolean): Promise<void> {
  await inFront(page).seen('btn_require_login').click();
  await enterAccount(page, email, remembered);
}
