import assert from 'node:assert/strict';
import { test } from 'node:test';

import { openPhone, type Phone } from './phone';
import { sendMessage } from './sendMessage';
import { signIn } from './signIn';

const selected = ({ page }: Phone, name: string) =>
  page.getByRole('tab', { name, exact: true, selected: true }).waitFor();

test('a check-in at the till closes the PIN card and shows the points', async (context) => {
  const phone = await openPhone(context);
  const { page, control, seen, site, back } = phone;
  await signIn(phone.page);
  await seen('btn_pin').click();
  const pin = await page
    .getByRole('dialog')
    .getByText(/^\d{3,}$/)
    .textContent();
  await control('till', { pin });
  await selected(phone, 'ポイント');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  // Members who cannot see the screen hear it, and read on at the points.
  await page.getByRole('heading', { name: 'ポイント' }).and(page.locator(':focus')).waitFor();
  assert.ok(await page.evaluate(() => window.__phone.announcements.includes('チェックインしました。')));

  // "Back" leads to the first tab, and only from there out of the app.
  await back();
  await selected(phone, 'ホーム');

  // The coupons do not wait for the points, unless the member leaves a page that may have booked some.
  await page.getByRole('tab', { name: 'クーポン' }).click();
  await page.evaluate(() => window.__phone.openLink('pelorin://quarvel'));
  await site.getByRole('heading', { name: 'チェックイン' }).waitFor();
  const asked = page.waitForRequest((request) => request.url().endsWith('/sessions/me/info'));
  await back();
  await asked;
});

test('a tapped notification leads to its tab, from a start and in the running app', async (context) => {
  const push = (data: { [name: string]: string }) => ({ messageId: JSON.stringify(data), data });
  const phone = await openPhone(context);
  const { page, seen, button } = phone;
  const tap = (message: object) =>
    page.evaluate((sent) => window.__phone.push(sent as never, { tapped: true }), message);
  await signIn(phone.page);

  await tap(push({ messageId: 'message-person-hanako-1' }));
  await selected(phone, 'メッセージ');
  await button('戻る').click();
  // A page above the tabs closes, and so does the menu.
  await button('メニュー').click();
  await seen('btn_setting_privacy_policy').click();
  await page.getByRole('heading', { name: 'プライバシーポリシー' }).waitFor();
  await tap(push({ referenceId: 'coupon-beer', referenceType: 'COUPON' }));
  await selected(phone, 'クーポン');
  await page.getByRole('heading', { name: 'プライバシーポリシー' }).waitFor({ state: 'detached' });

  const started = push({ messageId: 'message-person-hanako-2' });
  await phone.reopen(`push=${encodeURIComponent(JSON.stringify(started))}`);
  await selected(phone, 'メッセージ');
  // The next start ignores the notification.
  await phone.reopen();
  await selected(phone, 'ホーム');

  // The message arrives in the background, and the member taps its notification while the splash is still visible.
  await Promise.all([page.waitForRequest(/storeList/), phone.reopen()]);
  await page.evaluate(() => window.__phone.background());
  await sendMessage(phone, { id: 'message-just-come' });
  await tap(push({ messageId: 'message-just-come' }));
  await selected(phone, 'メッセージ');
});

test('nothing covers the PIN but what the member opens, and no link takes points unasked', async (context) => {
  const phone = await openPhone(context, { expectedErrors: /status of 500/ });
  const { page, control, seen, back } = phone;
  const open = (link: string) => page.evaluate((url) => window.__phone.openLink(url), link);
  const dialog = page.getByRole('dialog');
  const pin = dialog.getByText(/^\d{3,}$/);
  const gone = () => dialog.waitFor({ state: 'detached' });
  await signIn(page);

  // After the start, the newest message opens by itself. Here it has to wait.
  const message = page.waitForResponse(/fetchMessageHeaders/);
  await phone.reopen();
  await seen('btn_pin').click();
  await pin.waitFor();
  await message;
  await back();
  await dialog.getByRole('heading', { name: '和牛カルビ' }).waitFor();
  await back();
  await gone();

  const points = async () => {
    const reply = page.waitForResponse((response) => response.url().endsWith('/sessions/me/info'));
    await seen('btn_pin').click();
    await pin.waitFor();
    const { accounts } = await (await reply).json();
    return accounts[0].account.rewardsBalance[0].redeemableBalance as number;
  };
  const before = await points();
  await open('pelorin://qrtransaction?mode=REVOKE&qrKey=PLRSHOP001&multiplier=500');
  await dialog.getByText('500Pが差し引かれます').waitFor();
  await dialog.getByText('新宿東口店でのお手続き').waitFor();
  assert.equal(await pin.count(), 0);
  await dialog.getByRole('button', { name: 'キャンセル' }).click();
  await gone();
  assert.equal(await points(), before);
  // The platform takes the points, but says that it has failed.
  await control('next', { path: '/api/rewards/create', works: true, status: 500, body: { status: 500 } });
  await open('pelorin://qrtransaction?mode=REVOKE&qrKey=PLRSHOP001&multiplier=500');
  await dialog.getByRole('button', { name: '続ける' }).click();
  await selected(phone, 'ポイント');
  assert.equal(await points(), before - 500);
  // If the app starts sooner after the answer, it tells the member about the booking again.
  await page.waitForTimeout(3500);

  const ranks = page.getByRole('heading', { name: 'ランク詳細' });
  await open('pelorin://rank_detail');
  await gone();
  await ranks.waitFor();
  // Opened while the splash is still visible.
  await Promise.all([page.waitForRequest(/storeList/), phone.reopen()]);
  await open('pelorin://rank_detail');
  await ranks.waitFor();
});
