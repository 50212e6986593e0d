/*
 * Taps notifications on a simulated phone and checks where the app lands: on the right tab, title
 * and text, or on nothing when the member has signed out. A push goes in through `window.__phone`
 * in the page, or through the start parameters of `reopen`. Tabs and titles are then looked up in
 * the app, and the words of a message in the body of the embedded site. Messages that a test makes
 * up must be sent before their notification is tapped.
 */
import assert from 'node:assert/strict';
import { type TestContext, test } from 'node:test';

import { openPhone, type Phone } from './phone';
import { sendMessage } from './sendMessage';
import { signIn, signOut } from './signIn';
import { until } from './until';

/**
 * The tests tap this message without sending it first, so the preview's data must already hold it.
 */
const meatDay = 'message-person-hanako-1';
const beer = '生ビール 半額';

/**
 * A message is found by the id inside `data`, a coupon by `referenceId` together with its type.
 * The outer id belongs to the push itself.
 */
const message = (messageId: string) => ({ messageId, data: { messageId } });
const coupon = (referenceId: string) => ({ messageId: referenceId, data: { referenceId, referenceType: 'COUPON' } });

function hands(phone: Phone) {
  const { page, site } = phone;
  return {
    // The push travels as an argument, because the function runs in the page and cannot see the
    // test's variables.
    tap: (push: object) => page.evaluate((sent) => window.__phone.push(sent as never, { tapped: true }), push),
    inTab: (name: string) => page.getByRole('tab', { name, exact: true, selected: true }).waitFor(),
    reads: (words: string) => site.locator('body').getByText(words).waitFor(),
  };
}

async function openMember(context: TestContext, options?: Parameters<typeof openPhone>[1]) {
  const phone = await openPhone(context, options);
  return { ...phone, ...hands(phone) };
}

test('a tapped notification opens its message or coupon over whatever is open', async (context) => {
  const phone = await openMember(context);
  const { page, seen, title, back, tap, inTab, reads } = phone;
  await sendMessage(phone, { id: 'gone', deleted: true });
  await sendMessage(phone, { id: 'second', html: '<p>二通目のお知らせ</p>' });
  await signIn(page);
  const dialog = page.getByRole('dialog');

  // Over the card that is shown at the till, and over a page above the tabs.
  await seen('btn_pin').click();
  // The card must be open before the tap, or the later count of zero dialogs would prove nothing.
  // That count does not wait, so `reads` has to come first.
  await dialog.getByText(/^\d{3,}$/).waitFor();
  await tap(message(meatDay));
  await reads('毎月29日は肉の日');
  assert.equal(await dialog.count(), 0);
  await tap(message('second'));
  await reads('二通目のお知らせ');
  await back();
  await seen('inbox_section_list').waitFor();

  await seen('btn_top_left').click();
  await seen('btn_setting_privacy_policy').click();
  await title('プライバシーポリシー').waitFor();
  await tap(coupon('coupon-beer'));
  await inTab('クーポン');
  await title(beer).waitFor();
  await tap(coupon('coupon-welcome'));
  await title('和牛カルビ1皿プレゼント').waitFor();
  // The popup that would use the coupon closes too.
  await seen('coupon_item_detail_button_0').click();
  await dialog.waitFor();
  await tap(message('gone'));
  // A deleted message leads to the list of the inbox.
  await inTab('メッセージ');
  await seen('inbox_section_list').waitFor();
  assert.equal(await dialog.count(), 0);

  // The name must match exactly, since 使えるクーポン contains クーポン too. The coupon opened earlier is
  // still on top in this tab, so one step back uncovers the list.
  await page.getByRole('tab', { name: 'クーポン', exact: true }).click();
  await back();
  await page.getByRole('tab', { name: '使えるクーポン', selected: true }).waitFor();
});

test('a notification opens its item when it starts the app or brings it back', async (context) => {
  const phone = await openMember(context);
  const { page, title, reopen, tap, inTab, reads } = phone;
  await signIn(page);
  // The push is JSON inside a query, hence the encoding.
  const start = (push: object) => reopen(`push=${encodeURIComponent(JSON.stringify(push))}`);
  await start(message(meatDay));
  await reads('毎月29日は肉の日');
  await start(coupon('coupon-beer'));
  await inTab('クーポン');
  await title(beer).waitFor();

  await sendMessage(phone, { id: 'second', html: '<p>二通目のお知らせ</p>' });
  await page.evaluate(() => window.__phone.background());
  await tap(message('second'));
  await reads('二通目のお知らせ');
});

test('a notification of a member who has signed out opens nothing, not even later', async (context) => {
  const phone = await openMember(context, { expectedErrors: /Failed to (fetch|load)/ });
  const { page, seen, tap, inTab } = phone;
  await signIn(page);
  await signOut(page);
  await seen('btn_require_login').waitFor();
  await phone.setOnline(false);
  await tap(message(meatDay));
  await tap(coupon('coupon-beer'));
  await phone.setOnline(true);
  await signIn(page);
  await inTab('ホーム');
  // An item that opened late would show a back button in its tab, so both tabs are visited.
  for (const name of ['クーポン', 'メッセージ']) {
    await page.getByRole('tab', { name, exact: true }).click();
    await until(async () => (await phone.button('戻る').count()) === 0);
  }
  await seen('inbox_section_list').waitFor();
});

test('without a tab for the inbox, a notification opens its message above the tabs', async (context) => {
  const phone = await openMember(context, { edition: 'tests/editions/kitchen' });
  const { page, seen, title, button, tap, reads } = phone;
  await page.getByRole('tab', { name: 'ポイント' }).click();
  await signIn(page);
  await tap(message(meatDay));
  await title('焼肉 ペロリン').waitFor();
  await reads('毎月29日は肉の日');
  await sendMessage(phone, { id: 'second', html: '<p>二通目のお知らせ</p>' });
  await tap(message('second'));
  await reads('二通目のお知らせ');
  // The message lies on the inbox and the inbox on the tabs, so it takes two steps back.
  await button('戻る').click();
  await seen('inbox_section_list').waitFor();
  await button('戻る').click();
  await page.getByTestId('inbox_section_list').waitFor({ state: 'detached' });
});
