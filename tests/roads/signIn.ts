import type { Page } from 'playwright-core';

import { allGone, inFront } from './inFront';
import { until } from './until';

const isStored = (fact: string) =>
  new Promise<boolean>((resolve) => {
    const opening = indexedDB.open('app-values');
    opening.onsuccess = () => {
      const database = opening.result;
      const reading = database.transaction('texts').objectStore('texts').get('root:user');
      reading.onsuccess = () => {
        database.close();
        resolve(String(reading.result).includes(fact));
      };
    };
  });

/** Waits until the app has stored this fact about the member. It stores what it shows a moment later. */
export async function remembered(page: Page, fact = '"isLoggedIn":true'): Promise<void> {
  await until(() => page.evaluate(isStored, fact), fact);
}

/** From the first sign-in page to the main screen of the signed-in member. */
export async function enterAccount(page: Page, email = 'hanako@pelorin.example', canStore = true): Promise<void> {
  const { seen } = inFront(page);
  await seen('btn_start_with_email').click();
  await seen('btn_already_have_an_account').click();
  await seen('sign_in_view').waitFor();
  await seen('email_text_input').fill(email);
  await seen('password_text_input').fill('pelorin1');
  await seen('btn_email_sign_in').click();
  await allGone(page.getByTestId('btn_require_login'));
  if (canStore) await remembered(page);
}

/** The hidden way: seven quick touches on the logo above the menu. */
export async function signOut(page: Page): Promise<void> {
  const { seen, button } = inFront(page);
  await seen('btn_top_left').click();
  // The entries below the logo have pictures too.
  await seen('drawer-menu').locator('img').first().click({ clickCount: 7 });
  await button('はい').click();
}

/** Starts at the sign-in prompt of the tab in front. */
export async function signIn(page: Page, email?: string, canStore?: boolean): Promise<void> {
  await inFront(page).seen('btn_require_login').click();
  await enterAccount(page, email, canStore);
}
