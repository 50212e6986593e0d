/*
 * Checks what the home shows while the platform's data and the network change around it. The first
 * test signs in by way of a page for members, visits the points and rewards, and pulls the home
 * down to fetch news. Its steps build on each other: the start without a network at the end shows
 * what was loaded before. The second test gives a member an account at another retailer and books
 * points on it.
 */
import { test } from 'node:test';

import type { PlatformData } from '#preview/data';

import { touch } from './fingers';
import { allGone } from './inFront';
import { openPhone } from './phone';
import { readMessages } from './sendMessage';
import { enterAccount, signIn } from './signIn';

/**
 * The first test cuts the network and aborts requests, and the browser reports both as errors.
 */
const expectedErrors = /Failed to load resource|ERR_/;

for (const size of ['usual', 'small'] as const) {
  test(`a visitor becomes a member on a ${size} phone, and reads on without a network`, async (context) => {
    const phone = await openPhone(context, { size, expectedErrors });
    const { page, control, seen, text, button, site, back, setOnline } = phone;
    const banner = (name: string) => button(name, { exact: true });
    const shown = (words: string) => text(words, { exact: true });
    const change = (contents: object) => control('data', { contents });
    const pull = async () => {
      const finger = await touch(shown('山田 花子'));
      // The name is the handle for this pull, so it has to be on the screen, which is also true
      // without a network.
      await finger.moveBy(0, 220);
      await finger.lift();
    };
    const club = { title: '会員さま専用', externalUrl: '/customer/p/PELORIN/points?member={user_id}' };
    await change({ 'content-meat-day': club });
    await readMessages(phone);
    await phone.reopen();

    // A page for members asks visitors to sign in. Then it opens with the member's number.
    await banner('会員さま専用').click();
    await enterAccount(page);
    await site.getByText('ポイントと会員ランク').waitFor();
    // The number takes the place of `{user_id}` in the address. It only has to be in the page, not
    // visible.
    await site.getByText('10001112').waitFor({ state: 'attached' });
    await back();
    // While the closed page is still in the document, `site` could find its old frame later.
    await allGone(page.locator('iframe'));
    await shown('山田 花子').waitFor();
    await shown('1280').waitFor();

    await seen('btn_bottom_point_history').click();
    await seen('point_history_list_view').getByText('1280').waitFor();
    await back();
    await allGone(page.getByTestId('point_history_list_view'));
    await seen('btn_bottom_point_exchange').click();
    await seen('reward_list').waitFor();
    await back();
    await allGone(page.getByTestId('reward_list'));

    await change({ 'content-meat-day': { title: '新しいお知らせ', externalUrl: '' } });
    await pull();
    await banner('新しいお知らせ').click();
    await page.getByRole('heading', { name: '新しいお知らせ' }).waitFor();
    await site.getByText('和牛カルビを半額').waitFor();
    await back();
    await allGone(page.locator('iframe'));

    await setOnline(false);
    await pull();
    await text('インターネット').waitFor();
    await shown('山田 花子').waitFor();

    // The last known home appears before there is any answer.
    await page.route('**/server/**', (route) => route.abort());
    await phone.reopen();
    await shown('山田 花子').waitFor();
    await banner('新しいお知らせ').waitFor();
  });
}

test('a member of two retailers follows the account on which something was booked', async (context) => {
  const { page, control, seen, text } = await openPhone(context);
  const { members, retailers } = await control<PlatformData>('data');
  const { id, accounts } = Object.values(members).find(({ email }) => email.startsWith('hanako'))!;
  const [account] = Object.values(accounts);
  const [retailer] = Object.values(retailers);
  const [points] = Object.keys(account!.balances);
  const book = (redeemable: number, more: object = {}) => {
    // `balances` comes after `more`, so it replaces the balance that is copied from the first
    // account.
    const second = { ...more, balances: { [points!]: { redeemable, earned: redeemable } } };
    return control('data', { members: { [id]: { accounts: { second } } } });
  };
  await control('data', { retailers: { second: { ...retailer, id: 'second', name: '海鮮ペロリン' } } });
  // The copied account gets an empty history. That is how the last step can tell which account the
  // app follows.
  await book(10, { ...account, id: 'second', retailerId: 'second', history: [] });

  const balance = (value: string) => text(value, { exact: true });
  await signIn(page);
  await balance('1280').waitFor();
  // The first call has already described the account, so this one only sends the balance. It rises
  // from 10 to 60, and the home has to change from the 1280 of the first account to 60.
  await book(60);
  await balance('60').waitFor();
  await seen('btn_bottom_point_history').click();
  await seen('point_history_empty_view').waitFor();
});
