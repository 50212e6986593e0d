/*
 * A signed-in member fills in a thank-you, and the server is told beforehand how to answer each of
 * two attempts. The first answer is a refusal, after which the form must still hold its values;
 * the second ends in the celebration. The server's list of events is read last, to see what the
 * two attempts left there.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type {} from '../navigation';
import { openPhone } from './phone';
import { signIn } from './signIn';

test('a refused thank-you keeps what was written; a sent one says so and celebrates', async (context) => {
  const { page, control, text, button } = await openPhone(context, {
    edition: 'tests/editions/kitchen',
    entry: 'tests/navigation.tsx',
    size: 'small',
    expectedErrors: /status of 500/,
  });
  await page.getByRole('tab', { name: 'ポイント' }).click();
  await signIn(page);
  await page.evaluate(() => window.navigationService.navigate('ThankYouView', { storeId: 'store-001' }));
  const send = button('サンキュー依頼する');
  await page.getByRole('textbox', { name: 'ご利用人数' }).fill('2');
  await page.getByRole('textbox', { name: 'ご利用金額' }).fill('5,400');
  await page.getByRole('textbox', { name: 'コメント' }).fill('ごちそうさまでした');
  // All three text fields are filled, yet sending stays disabled until a visit date is set.
  assert.ok(await send.isDisabled());
  await button('訪問日').click();
  await page.getByRole('dialog').getByRole('button', { name: '設定' }).click();

  const path = '/server/api/accounts/account-hanako/events/track';
  await control('next', { path, body: { status: 1 } });
  await send.click();
  const refusal = page.getByRole('alert').filter({ hasText: 'エラーが発生しました' });
  await refusal.waitFor();
  // The field was filled with `5,400`, and its value has no comma.
  assert.equal(await page.getByRole('textbox', { name: 'ご利用金額' }).inputValue(), '5400');

  await refusal.waitFor({ state: 'detached' });
  // The app refuses to repeat the same request for some seconds.
  await page.getByRole('textbox', { name: 'ご利用人数' }).fill('3');
  // With `works`, the event is recorded although the answer is a 500, which is also why
  // `expectedErrors` allows that status.
  await control('next', { path, works: true, status: 500, body: { status: 500 } });
  await send.click();
  await send.waitFor({ state: 'detached' });
  await page.getByTestId('celebration').waitFor();
  await text('サンキュー依頼を送りました。').waitFor();
  const { events } = await control<{ events: { event: { eventDetails: object } }[] }>('data');
  // Two presses, one event: the refused attempt was not recorded.
  assert.equal(events.length, 1);
});
