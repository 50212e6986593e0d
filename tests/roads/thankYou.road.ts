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
  });
  await page.getByRole('tab', { name: 'ポイント' }).click();
  await signIn(page);
  await page.evaluate(() => window.navigationService.navigate('ThankYouView', { storeId: 'store-001' }));
  const send = button('サンキュー依頼する');
  await page.getByRole('textbox', { name: 'ご利用人数' }).fill('2');
  await page.getByRole('textbox', { name: 'ご利用金額' }).fill('5,400');
  await page.getByRole('textbox', { name: 'コメント' }).fill('ごちそうさまでした');
  assert.ok(await send.isDisabled());
  await button('訪問日').click();
  await page.getByRole('dialog').getByRole('button', { name: '設定' }).click();

  await control('next', { path: '/server/api/accounts/account-hanako/events/track', body: { status: 1 } });
  await send.click();
  await text('エラーが発生しました').waitFor();
  assert.equal(await page.getByRole('textbox', { name: 'ご利用金額' }).inputValue(), '5400');

  // The app itself refuses the same request for some seconds.
  await page.getByRole('textbox', { name: 'ご利用人数' }).fill('3');
  await send.click();
  await send.waitFor({ state: 'detached' });
  await page.getByTestId('celebration').waitFor();
  await text('サンキュー依頼を送りました。').waitFor();
  const { events } = await control<{ events: { event: { eventDetails: object } }[] }>('data');
  assert.equal(events.length, 1);
});
