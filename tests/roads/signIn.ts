import type { Page } from 'playwright-core';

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
  const find = (id: string) => page.getByTestId(id).filter({ visible: true }).last();
  await find('btn_start_with_email').click();
  await find('btn_already_have_an_account').click();
  await find('sign_in_view').waitFor();
  await find('email_text_input').fill(email);
  await find('password_text_input').fill('pelorin1');
  await find('btn_email_sign_in').click();
  await page.getByTestId('btn_require_login').last().waitFor({ state: 'detached' });
  if (remembered) await page.waitForFunction(isRemembered, undefined, { polling: 50 });
}

/** From the prompt of the tab in front. */
export async function signIn(page: Page, email?: string, remembered?: boolean): Promise<void> {
  await page.getByTestId('btn_require_login').filter({ visible: true }).last().click();
  await enterAccount(page, email, remembered);
}
