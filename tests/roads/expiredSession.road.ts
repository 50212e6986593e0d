/*
 * Ends a member's session in two ways, by changing the server's data and by refusing one request,
 * and checks that signing in again leads back to the same tab. `signInAgain` is the shared way
 * back, and `usesOf` reads from the server how often a coupon was really used.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { PlatformData } from '#preview/data';

import { openPhone } from './phone';
import { signIn } from './signIn';

const [WELCOME, BEER] = ['和牛カルビ1皿プレゼント', '生ビール 半額'];

test('whose session has ended is asked to sign in, and goes on in the same tab', async (context) => {
  const phone = await openPhone(context, { expectedErrors: /Failed to load resource/ });
  const { page, control, seen, button, title } = phone;
  const openTab = (name: string) => page.getByRole('tab', { name, exact: true }).click();
  const signInAgain = async (tab: string) => {
    await page.getByRole('dialog').getByRole('button', { name: 'ログイン画面へ戻る' }).click();
    await signIn(page);
    await page.getByRole('tab', { name: tab, exact: true, selected: true }).waitFor();
  };
  const usesOf = async (couponId: string) => {
    const { members } = await control<PlatformData>('data');
    const { couponUses } = members['person-hanako']!.accounts['account-hanako']!;
    return couponUses.filter((use) => use.couponId === couponId).length;
  };
  // The data may already hold uses of this coupon, so the later check counts from here.
  const before = await usesOf('coupon-beer');
  await signIn(page);

  await openTab('クーポン');
  await button(`使用する ${WELCOME}`).click();
  const confirm = button('使用済みにする');
  await confirm.waitFor();
  // The session ends only now, with the ticket already open, so the confirming press is what meets
  // the refusal.
  await control('data', { members: { 'person-hanako': { sessionsFrom: Date.now() } } });
  // The sign-in prompt waits until the ticket has said that nothing was used. The member may be showing it at the till.
  await confirm.click();
  await signInAgain('クーポン');
  await button(`使用する ${BEER}`).click();
  await confirm.click();
  await title(BEER).waitFor();
  // The refused press left no use behind, and signing in did not repeat it. The second coupon was
  // used exactly once.
  assert.deepEqual([await usesOf('coupon-welcome'), await usesOf('coupon-beer')], [0, before + 1]);

  // On a page above the tab.
  await openTab('ポイント');
  const refused = { path: '/server/api/accounts/account-hanako/histories', status: 401 };
  // Just the next request to this path is refused, so the same button works after signing in.
  await control('next', { ...refused, body: { message: 'UNKNOWN_SESSION' } });
  await seen('btn_point_history').click();
  await signInAgain('ポイント');
  await seen('btn_point_history').click();
  await seen('point_history_list_view').getByText('1280').waitFor();
});
