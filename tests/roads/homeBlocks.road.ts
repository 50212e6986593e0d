import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { PlatformData } from '#preview/data';

import { openPhone } from './phone';
import { signIn } from './signIn';
import { until } from './until';

test('every block that another edition uses has something to show, and none stays behind at the sign-in', async (context) => {
  const { page, control, seen, text, button, site } = await openPhone(context, {
    edition: 'tests/editions/kitchen',
    expectedErrors: /Failed to load resource/,
  });
  const go = (tab: string) => page.getByTestId(`tabbaritem-${tab}`).click();
  const notes = () => seen('btn_change').allTextContents();
  /** Waits until this many visible blocks have content, and checks that there are no others. */
  const looksAtAll = async (count: number) => {
    await page.waitForFunction((expected) => {
      const all = [...document.querySelectorAll<HTMLElement>('[data-testid^="block_"]')];
      const seen = all.filter((place) => place.checkVisibility() && place.getBoundingClientRect().height > 0);
      const isFull = (place: HTMLElement) =>
        place.innerText.trim() !== '' || place.querySelector('img, svg, iframe, [style*="width"]') !== null;
      return seen.filter(isFull).length >= expected;
    }, count);
    assert.equal(await seen(/^block_/).count(), count);
  };
  /** Fails if something covers the right end of the last button, such as the floating PIN button. */
  const reachEnd = async (block: string) => {
    const last = seen(block).getByRole('button').last();
    const { width = 0, height = 0 } = (await last.boundingBox()) ?? {};
    await last.click({ trial: true, position: { x: width - 8, y: height / 2 } });
  };

  await text('すべての方へ').waitFor();
  assert.deepEqual(await notes(), ['ご来店の方へ', 'すべての方へ']);
  await go('CMS');
  await button('4名さまからの宴会コース').waitFor();
  await text('rrender').waitFor();

  await control('next', { path: '/customer/views/cms', status: 500 });
  // No other block covers the prompt.
  await signIn(page);
  await text('画面を表示できませんでした。').waitFor();
  await button('リトライ').click();
  await go('HOME');
  assert.deepEqual(await notes(), ['すべての方へ', '会員の方へ']);
  await looksAtAll(18);
  await reachEnd('block_qr_button');
  // New points start a celebration.
  const celebration = page.getByTestId('celebration').waitFor();
  const { members } = await control<PlatformData>('data');
  const { balances } = members['person-hanako']!.accounts['account-hanako']!;
  const [points = ''] = Object.keys(balances);
  const richer = { balances: { [points]: { redeemable: balances[points]!.redeemable + 50 } } };
  await control('data', { members: { 'person-hanako': { accounts: { 'account-hanako': richer } } } });
  await celebration;
  // The buttons above choose the category. The test presses a key, because a touch can get lost during the celebration.
  await seen('scroll_segment_item_1').press('Enter');
  await button('キッズクラブのご案内').waitFor();

  await go('CMS');
  await site.getByText('松茸ごはん').waitFor();
  await looksAtAll(7);
  await reachEnd('block_kellavo_buttons');

  // Articles earn points, and then they open.
  await go('HOME');
  await seen('btn_bottom_earn_point').click();
  await button('テイクアウト焼肉弁当').click();
  await page.getByRole('dialog').getByText('おめでとうございます').waitFor();
  await page
    .getByRole('dialog')
    .getByRole('button', { name: '閉じる' })
    .click({ position: { x: 5, y: 5 } });

  // The chain's contents on their own tab. After an error, the known ones stay.
  await control('next', { path: '/api/cms', status: 500 });
  await go('STORE_WEBSITE');
  await text('エラーが発生しました').waitFor();
  await button('キャンセル').click();
  await button('新横浜店がオープンしました').click();
  await site.getByText('新横浜駅から徒歩4分').waitFor();
});

test('visitors are asked to sign in on a campaign tab of another kind', async (context) => {
  const { page, seen } = await openPhone(context, { edition: 'tests/editions/kitchen' });
  await page.getByTestId('tabbaritem-STORE_WEBSITE').click();
  await seen('btn_require_login').waitFor();
});

test("on a small phone, the rank's picture beside the member's photo can be recognised", async (context) => {
  const { page, seen } = await openPhone(context, { edition: 'tests/editions/kitchen', size: 'small' });
  await page.getByTestId('tabbaritem-CMS').click();
  await signIn(page);
  const picture = seen('block_kellavo_user_info').getByRole('img', { name: 'ゴールド' });
  await until(async () => ((await picture.boundingBox())?.height ?? 0) >= 40);
});
