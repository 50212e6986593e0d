import type { Page } from 'playwright-core';

/** From the first tab's prompt to the signed-in member's main screen. */
export async function signIn(page: Page, email = 'hanako@pelorin.example'): Promise<void> {
  const find = (id: string) => page.getByTestId(id).filter({ visible: true }).last();
  await find('btn_require_login').click();
  await find('btn_start_with_email').click();
  await find('btn_already_have_an_account').click();
  await find('sign_in_view').waitFor();
  await find('email_text_input').fill(email);
  await find('password_text_input').fill('pelorin1');
  await find('btn_email_sign_in').click();
  await page.getByTestId('btn_require_login').last().waitFor({ state: 'detached' });
}
