import { test } from 'node:test';

import type {} from '../../src/platform/phoneControls.web';
import { openPhone } from './phone';
import { signIn } from './signIn';

/** The sheet of controls starts no app, so that faults can be laid out before the very first start. */
const notStarted = { query: 'gallery=none', expectedErrors: /Failed to load resource|ERR_/ };

test('the first start gets through once the fault is gone', async (context) => {
  const phone = await openPhone(context, notStarted);
  const { page, control } = phone;
  const home = page.getByRole('tab', { name: 'ホーム', selected: true });
  const fault = (text: string) => page.getByRole('alert').getByText(text);

  await page.addInitScript(() => Object.defineProperty(navigator, 'onLine', { get: () => false }));
  await page.route('**/server/**', (route) => route.abort());
  await phone.reopen();
  await fault('インターネット').waitFor();
  await page.unroute('**/server/**');
  // The platform answers, but with a refusal.
  await control('next', { path: '/server/api/platforms/PELORIN/storeList', body: { status: 1 } });
  await page.getByRole('button', { name: '再接続' }).click();
  await fault('インターネット').waitFor({ state: 'detached' });
  await page.getByRole('button', { name: '再接続' }).click();
  await home.waitFor();
});

test('an update can be put off unless it is required, and a member stays signed in without a network', async (context) => {
  const phone = await openPhone(context, notStarted);
  const { page, control } = phone;
  const popup = page.getByRole('dialog', { name: '新バージョンのお知らせ' });
  const offer = (required: boolean) =>
    control('remote-config', {
      PELORIN_force_update_enabled: true,
      PELORIN_force_update_current_version: '99.0',
      PELORIN_force_update_required: required,
      PELORIN_force_update_url: 'mailto:update@pelorin.example',
      PELORIN_force_update_message: '新しい機能をご用意しました。',
    });

  await offer(true);
  await phone.reopen();
  await popup.getByRole('button').click();
  await popup.waitFor({ state: 'detached' });
  await page.evaluate(() => {
    window.__phone.background();
    window.__phone.foreground();
  });
  await popup.waitFor();

  await offer(false);
  await phone.reopen();
  await popup.getByTestId('btn_skip').click();
  await signIn(phone.page);

  await control('remote-config', {});
  await page.route('**/server/**', (route) => route.abort());
  await phone.reopen();
  await page.getByTestId('btn_pin').waitFor();
});
