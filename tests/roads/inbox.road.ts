/*
 * Takes the inbox through reading, searching, deleting, failing requests, notifications and mails
 * with foreign content. The helpers at the top act on a row that they find by its text, and most
 * tests start with `openInbox`, which signs in and waits for a known message. Messages are put on
 * the platform with `sendMessage`; the app learns of them by a pull, a notification or a new
 * start. Results are read from the screen, from the badge and links that `window.__phone` holds,
 * or from the platform itself.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Message } from '../../preview/data';
import { fingersOn } from './fingers';
import { openPhone, type Phone } from './phone';
import { sendMessage } from './sendMessage';
import { signIn } from './signIn';
import { until } from './until';

const member = 'person-hanako';
const offers = '和牛カルビが半額';
const doublePoints = 'ポイント2倍ウィーク';

const row = ({ seen }: Phone, text: string) => seen(/^item_message/).filter({ hasText: text });
/**
 * The function runs in the page and cannot see `count`, so the number is handed over as an
 * argument. It is asked again until the badge matches.
 */
const badgeIs = ({ page }: Phone, count: number) =>
  page.waitForFunction((wanted) => window.__phone.badge === wanted, count);
const search = ({ page }: Phone, text: string) => page.getByPlaceholder('メッセージを検索').fill(text);
const mail = ({ site }: Phone) => site.locator('body');

/**
 * Reads the message as the platform has it, whatever the app shows in its list.
 */
async function messageAtPlatform({ control }: Phone, id: string): Promise<Message> {
  const data = await control<{ members: { [id: string]: { messages: { [id: string]: Message } } } }>('data');
  return data.members[member]!.messages[id]!;
}

async function pullDown({ page, seen }: Phone): Promise<void> {
  const fingers = await fingersOn(page);
  await fingers.drag(seen('inbox_section_list'), [100, 60], [0, 200]);
}

async function remove(phone: Phone, text: string): Promise<void> {
  const fingers = await fingersOn(phone.page);
  await fingers.drag(row(phone, text), [200, 40], [-120, 0]);
  // The button is beside the row, not in it. On the ancestor axis `[1]` means the nearest, so this
  // is the smallest element around the row that also contains a delete button, and the buttons of
  // other rows stay out of it.
  const slot = row(phone, text).locator('xpath=ancestor::*[.//*[@aria-label="削除する"]][1]');
  await slot.getByRole('button', { name: '削除する' }).click();
  await row(phone, text).waitFor({ state: 'detached' });
}

async function openInbox(phone: Phone): Promise<void> {
  await signIn(phone.page);
  // After the member has looked at the coupons, only the messages are news.
  await phone.page.getByRole('tab', { name: 'クーポン' }).click();
  await phone.page.getByRole('tab', { name: 'メッセージ' }).click();
  await row(phone, offers).waitFor();
}

for (const size of ['usual', 'small'] as const) {
  test(`messages are read, found by what they say, and deleted for good (${size})`, async (context) => {
    const phone = await openPhone(context, { size });
    const { page } = phone;
    await openInbox(phone);
    await badgeIs(phone, 1);

    await row(phone, offers).click();
    await mail(phone).getByText('いつもご来店ありがとうございます').waitFor();
    await phone.back();
    await remove(phone, doublePoints);
    await badgeIs(phone, 0);

    // These words are only in the mail itself.
    await search(phone, 'くわしく見る');
    // The row of the offers was already there before the search. Only when another row has gone is
    // it clear that the search has been applied.
    await row(phone, 'お気に入り').waitFor({ state: 'detached' });
    await row(phone, offers).waitFor();
    // Quotes and an apostrophe have to be searched for as plain text, and must lead to the empty
    // result instead of an error.
    await search(phone, 'it\'s "not" there');
    await phone.text('該当するメッセージが見つかりませんでした。').waitFor();

    await phone.reopen();
    await page.getByRole('tab', { name: 'メッセージ' }).click();
    await row(phone, offers).waitFor();
    // `count` does not wait. The row above shows that the list has been drawn, so a missing
    // message is really missing.
    assert.equal(await row(phone, doublePoints).count(), 0);
    await badgeIs(phone, 0);

    // From here on, both the search in the mails and the mail itself have to come from the phone.
    await phone.setOnline(false);
    await search(phone, 'くわしく見る');
    await row(phone, 'お気に入り').waitFor({ state: 'detached' });
    await row(phone, offers).click();
    await mail(phone).getByText('いつもご来店ありがとうございます').waitFor();
  });

  test(`without a network or with a platform that refuses, nothing gets lost (${size})`, async (context) => {
    const phone = await openPhone(context, { size, expectedErrors: /Failed to (fetch|load)/ });
    const { page } = phone;
    await openInbox(phone);
    await sendMessage(phone, { id: 'later', subject: '雨の日クーポン', html: '<p>傘をお忘れなく</p>' });
    const headers = /fetchMessageHeaders/;
    // The request succeeds as far as HTTP is concerned. The refusal is only in the `status` of the
    // answer.
    await page.route(headers, (route) => route.fulfill({ json: { status: 1 } }));
    // `told` has to listen during the pull, because the alert could already be gone when the
    // finger has been lifted.
    await Promise.all([phone.told('エラーが発生しました'), pullDown(phone)]);
    await page.unroute(headers);
    await row(phone, offers).waitFor();
    // The app soon fetches the content of a new message.
    const body = /getMessageById\/later/;
    // Lets the message arrive in the list without its content, which the next steps need.
    await page.route(body, (route) => route.abort());
    await pullDown(phone);
    await row(phone, '雨の日クーポン').waitFor();

    await phone.setOnline(false);
    await row(phone, '雨の日クーポン').click();
    await phone.text('インターネット接続できません').waitFor();
    // The block has to go before the network returns. The open page then gets its content without
    // another tap.
    await page.unroute(body);
    await phone.setOnline(true);
    await mail(phone).getByText('傘をお忘れなく').waitFor();
    await phone.back();

    await phone.setOnline(false);
    // The row disappears at once although the platform cannot know of it yet. Marking everything
    // as read is refused instead.
    await remove(phone, doublePoints);
    await phone.button('すべて既読にする').click();
    await phone.told('インターネット接続できません');
    // Starts to listen before the network returns, because the app could otherwise send the
    // deletion before anyone waits for it.
    const told = page.waitForResponse(/updateStatusMessages/);
    await phone.setOnline(true);
    await told;
    assert.equal((await messageAtPlatform(phone, `message-${member}-2`)).deleted, true);
    await phone.control('next', { path: '/server/api/inboxes/me/messages/markAllRead', status: 500 });
    await phone.button('すべて既読にする').click();
    // `told` would also wait until the alert has gone, and the next tap has to come before that.
    await page.getByRole('alert').filter({ hasText: 'エラーが発生しました' }).waitFor();
    // At once, while the error is still visible.
    await phone.button('すべて既読にする').click();
    await phone.told('すべてのメッセージを既読にしました。');
    await badgeIs(phone, 0);
  });

  test(`a notification opens its message, also one that comes after it (${size})`, async (context) => {
    const phone = await openPhone(context, { size });
    const { page } = phone;
    const push = (messageId: string, tapped: boolean) =>
      page.evaluate(
        ([id, isTapped]) => window.__phone.push({ messageId: id, data: { messageId: id } }, { tapped: isTapped }),
        [messageId, tapped] as const,
      );
    const tap = (messageId: string) => push(messageId, true);
    await openInbox(phone);
    await page.getByRole('tab', { name: 'ホーム' }).click();
    await tap(`message-${member}-1`);
    await mail(phone).getByText('毎月29日は肉の日').waitFor();

    // The platform does not have this message yet, so the tap can only lead to the list.
    await tap('late');
    // The list in which the message will appear.
    await row(phone, offers).waitFor();
    await sendMessage(phone, { id: 'late', html: '<p>おそくなりました</p>' });
    // This notification is not tapped. It only tells the app that something has come, and the
    // earlier tap decides that the message opens.
    await push('late', false);
    await mail(phone).getByText('おそくなりました').waitFor();
    await phone.back();
    // The last check counts these views, so the one from this message must not be left over.
    await page.getByTestId('web_view_message_detail').waitFor({ state: 'detached' });

    // The member has moved on, so a late message does not open any more.
    await page.getByRole('tab', { name: 'ホーム' }).click();
    await tap('too late');
    // The tap must have had its effect before the member leaves the tab. Otherwise it could still
    // switch tabs afterwards.
    await page.getByRole('tab', { name: 'メッセージ', selected: true }).waitFor();
    await page.getByRole('tab', { name: 'ホーム' }).click();
    await sendMessage(phone, { id: 'too late' });
    await page.getByRole('tab', { name: 'メッセージ' }).click();
    await row(phone, 'too late').waitFor();
    // The row has arrived by now, so the app knows the message and has still not opened it.
    assert.equal(await page.getByTestId('web_view_message_detail').count(), 0);
  });
}

test('a mail reaches nothing of the app, and only a tap follows its links', async (context) => {
  // The browser reports what it blocks in the mail, so these errors belong to the test.
  const phone = await openPhone(context, { expectedErrors: /Content Security Policy|sandbox/ });
  const { page } = phone;
  // The script, the broken picture and the refresh try to act without a tap. The four links differ
  // in their schemes, and each is tapped below.
  const html = `
    <script>parent.postMessage({ link: 'https://script.example/' }, '*'); parent.hacked = true</script>
    <img src="x:" onerror="parent.hacked = true"><meta http-equiv="refresh" content="0;url=https://refresh.example/">
    <a href="pelorin://qrtransaction?mode=REVOKE&qrKey=PLRSHOP001&multiplier=500">ポイントを使う</a>
    <a href="sms:0301291000">他のアプリ</a>
    <a href="https://pelorin.example/menu">メニュー表</a> <a href="app://store_list">店舗をさがす</a>`;
  await openInbox(phone);
  await sendMessage(phone, { id: 'foreign', html });
  await pullDown(phone);
  await row(phone, 'foreign').click();
  // This link comes first. When the address of the menu has been recorded, a wrongly opened `sms:`
  // link would be in the list before it.
  await mail(phone).getByText('他のアプリ').click();
  await mail(phone).getByText('メニュー表').click();
  await page.waitForFunction(() => window.__phone.links.length > 0);
  assert.deepEqual(await page.evaluate(() => [window.__phone.links, 'hacked' in window]), [
    ['https://pelorin.example/menu'],
    false,
  ]);
  const dialog = page.getByRole('dialog');
  // The link asks for 500 points, but it may only open the question. The member can still cancel.
  await mail(phone).getByText('ポイントを使う').click();
  await dialog.getByText('500Pが差し引かれます').waitFor();
  await dialog.getByRole('button', { name: 'キャンセル' }).click();
  await dialog.waitFor({ state: 'detached' });
  // A click in a frame does not wait until the frame itself takes clicks and stands still.
  await phone.seen('web_view_message_detail').locator('iframe').hover({ trial: true });
  await mail(phone).getByText('店舗をさがす').click();
  await page.getByRole('tab', { name: '店舗情報', selected: true }).waitFor();

  // After the start, a new message opens by itself. Its links work too.
  await sendMessage(phone, { id: 'new', html: '<a href="pelorin://coupon">クーポンを見る</a>' });
  // The message was sent while the app was running, so the new start is what finds it.
  await phone.reopen();
  await dialog.locator('iframe').hover({ trial: true });
  await dialog.locator('iframe').contentFrame().getByText('クーポンを見る').click();
  await page.getByRole('tab', { name: 'クーポン', exact: true, selected: true }).waitFor();
  await dialog.waitFor({ state: 'detached' });
});

test('a newsletter of fixed width is read to the end of its lines, however wide the window becomes', async (context) => {
  const phone = await openPhone(context);
  // The right-aligned cell ends where the table ends, so its position shows whether the whole
  // width fits.
  const line = '<td>新年は毎日お年玉抽選会</td><td align="right">おわり</td>';
  await sendMessage(phone, { id: 'news', html: `<table width="600"><tr>${line}</tr></table>` });
  await openInbox(phone);
  await row(phone, 'news').click();
  const end = mail(phone).getByText('おわり');
  // The table is wider than each of these windows. The mail stays open while the window first
  // shrinks and then grows, so its scale has to follow both ways.
  for (const width of [390, 320, 500]) {
    await phone.page.setViewportSize({ width, height: 800 });
    await until(async () => {
      const { x, width: length } = (await end.boundingBox())!;
      // The end has to be inside the window but near its edge: at a width of 390, beyond 351 and
      // at most at 390. A mail that is made too small fails as well.
      return x + length > 0.9 * width && x + length <= width;
    });
  }
});

test('an edition without a tab for the inbox opens it from the top bar', async (context) => {
  const phone = await openPhone(context, { edition: 'tests/editions/kitchen' });
  const { page } = phone;
  await page.getByRole('tab', { name: 'ポイント' }).click();
  await signIn(page);
  await phone.button('メッセージ').click();
  await phone.title('メッセージ').waitFor();
  await row(phone, offers).click();
  await phone.title('焼肉 ペロリン').waitFor();
  await mail(phone).getByText('毎月29日は肉の日').waitFor();
  // The first step back leaves the mail, the second leaves the inbox, which is a page of its own
  // here.
  await phone.button('戻る').click();
  await phone.button('戻る').click();
  await page.getByTestId('inbox_section_list').waitFor({ state: 'detached' });
});
