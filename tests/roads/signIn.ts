import type { Page } from 'playwright-core';

/** From the first page of the sign-in to the signed-in member's main screen. */
export async function enterAccount(page: Page, email = 'hanako@pelorin.example'): Promise<void> {
  const find = (id: string) => page.getByTestId(id).filter({ visible: true }).last();
  await find('btn_start_with_email').click();
  await find('btn_already_have_an_account').click();
  await find('sign_in_view').waitFor();
  await find('email_text_input').fill(email);
  await find('password_text_input').fill('pelorin1');
  await find('btn_email_sign_in').click();
  await page.getByTestId('btn_require_login').last().waitFor({ state: 'detached' });
}

/** From the prompt of the tab in front. */
export async function signIn(page: Page, email?: string): Promise<void> {
  await page.getByTestId('btn_require_login').filter({ visible: true }).last().click();
  await enterAccount(page, email);
}
