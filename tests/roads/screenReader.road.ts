/*
 * Walks through sign-in, coupons, points and registration as a screen reader user would, with
 * keys, accessible names, focus and announcements in place of sight and touch. reader turns a
 * phone into these few actions. A test alternates between an action and a check of where the focus
 * has landed, so each step also proves that the one before has arrived. The platform's data is
 * consulted in the last test, for the number that the till needs.
 */
import { test } from 'node:test';

import type { Locator } from 'playwright-core';

import type { PlatformData } from '#preview/data';

import { openPhone, type Phone } from './phone';
import { until } from './until';

/** What a member has who cannot see the screen: names, roles, and what the screen reader says. */
function reader({ page, button }: Phone) {
  // Matches an element that has the given role and name and also the focus. Being visible is not
  // enough: the wait ends when the focus is there.
  const stands = (at: Locator) => at.and(page.locator(':focus')).waitFor();
  return {
    // Exact names keep 'ログイン' from matching a longer name that contains it. A pattern is matched
    // as it stands, so the tests anchor it with ^ or $ where that matters.
    press: (name: string | RegExp) => button(name, { exact: true }).press('Enter'),
    openTab: (name: string) => page.getByRole('tab', { name, exact: true }).press('Enter'),
    fill: (name: string | RegExp, value: string) => page.getByRole('textbox', { name }).fill(value),
    /** The reader begins at a popup, or at the title of a page. */
    begins: (role: 'dialog' | 'heading', name: string | RegExp) => stands(page.getByRole(role, { name })),
    // After a popup or menu has closed, the focus must be back on the button that opened it.
    returns: (name: string | RegExp) => stands(button(name, { exact: true })),
    finds: (name: RegExp) => button(name).waitFor(),
    // Searches what has been announced so far, so words spoken before this call count too.
    hears: (words: string) => until(() => page.evaluate((text) => window.__phone.announcements.includes(text), words)),
  };
}

test('a wrong password is met, a coupon used and points exchanged by names and announcements alone', async (context) => {
  const phone = await openPhone(context, { expectedErrors: /Failed to load resource/ });
  await phone.page.emulateMedia({ reducedMotion: 'reduce' });
  const { press, openTab, fill, begins, returns, finds, hears } = reader(phone);
  await press(/ログイン/);
  await begins('heading', 'ログイン・新規登録');
  await press(/^メール/);
  await begins('heading', '新規登録');
  await press('ご登録済みの方はログイン');
  await begins('heading', 'ログイン');
  await fill('メールアドレス', 'hanako@pelorin.example');
  await fill('パスワード', 'pelorin2');
  await press('ログイン');
  await begins('dialog', /^パスワードが正しくありません/);
  await press('キャンセル');
  await returns('ログイン');
  await fill('パスワード', 'pelorin1');
  await press('ログイン');
  await begins('heading', 'ホーム');
  await press('メニュー');
  await begins('heading', 'メニュー');
  await press('閉じる');
  await returns('メニュー');

  await openTab('クーポン');
  await press('使用する 和牛カルビ1皿プレゼント');
  await begins('dialog', '和牛カルビ1皿プレゼント');
  await press('使用済みにする');
  await hears('「和牛カルビ1皿プレゼント」を使用しました。');
  await begins('heading', '和牛カルビ1皿プレゼント');
  await press('戻る');
  // The state of the coupon is part of the button's name, so it is heard without looking at the
  // picture.
  await finds(/^和牛カルビ1皿プレゼント .* 使用済み$/);
  await finds(/^期限切れ /);

  await openTab('ホーム');
  await press('ポイント交換');
  await begins('heading', 'ポイント交換');
  await press(/^1,000円分お食事券 /);
  await begins('heading', '1,000円分お食事券');
  await press(/交換する$/);
  await begins('dialog', '1,000円分お食事券');
  await press('ポイントを交換する');
  // The question and the result are dialogs with the same name. Without this wait, the next check
  // could be met by the question that is still open.
  await phone.text(/に交換しました/).waitFor();
  await begins('dialog', '1,000円分お食事券');
  await press('OK');
});

test('a new member hears that the registration form has opened, and that the home has', async (context) => {
  const phone = await openPhone(context);
  await phone.page.emulateMedia({ reducedMotion: 'reduce' });
  const { press, fill, begins, returns } = reader(phone);
  await press(/ログイン/);
  await begins('heading', 'ログイン・新規登録');
  await press(/^メール/);
  await begins('heading', '新規登録');
  await fill('メールアドレス', 'sho@mail.example');
  await fill('パスワード', 'pelorin1');
  await press('新規登録');
  await begins('heading', 'ペロリン');
  await fill(/^お名前/, '新井 翔');
  await phone.page.getByRole('radio', { name: '回答しない' }).press('Enter');
  await fill(/^電話番号/, '090-1234-5678');
  await press(/^生年月日/);
  await begins('dialog', /^生年月日/);
  await press('設定');
  // The pattern fixes just the beginning of the name, which leaves room for the chosen date after
  // the label.
  await returns(/^生年月日/);
  await press('登録');
  await begins('heading', 'ホーム');
});

test('in another chain, readers begin at the greeting, and at the title after the use of a coupon and a check-in', async (context) => {
  const phone = await openPhone(context, { edition: 'tests/editions/kitchen' });
  await phone.page.emulateMedia({ reducedMotion: 'reduce' });
  const { press, openTab, fill, begins, hears } = reader(phone);
  await openTab('クーポン');
  await press(/ログイン/);
  await begins('heading', '会員登録がお済みの方');
  await press(/^メール/);
  await begins('heading', '新規登録');
  await press('ご登録済みの方はログイン');
  await begins('heading', 'ログイン');
  await fill('メールアドレス', 'hanako@pelorin.example');
  await fill('パスワード', 'pelorin1');
  await press('ログイン');
  await begins('heading', 'クーポン');

  await press(/^和牛カルビ1皿プレゼント/);
  await begins('heading', '和牛カルビ1皿プレゼント');
  await press(/使用する$/);
  await press('使用済みにする');
  await begins('heading', '和牛カルビ1皿プレゼント');

  await press('レジ用の番号を表示');
  const pins = async () => Object.keys((await phone.control<PlatformData>('data')).pins);
  // The number exists on the platform some time after the press, so the till waits for it. It then
  // takes the first one, and the check-in is announced without a further press by the member.
  await until(async () => (await pins()).length > 0);
  await phone.control('till', { pin: (await pins())[0] });
  await hears('チェックインしました。');
  await begins('heading', 'ポイント交換');
});
