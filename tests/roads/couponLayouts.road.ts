/*
 * Turns on layouts through remote values and checks that coupons can still be found, unlocked and
 * used in them. `openEdition` writes the values, restarts the app and signs in, and `openLayout`
 * adds the step to the coupon tab, so each test names just the values it needs. From there the
 * tests tap through the screen and, where the screen is not enough, read the platform's data or
 * its list of requests.
 */
import assert from 'node:assert/strict';
import { type TestContext, test } from 'node:test';

import type { Locator } from 'playwright-core';

import type { PlatformData } from '#preview/data';

import { holdCode } from './holdCode';
import { openPhone } from './phone';
import { signIn } from './signIn';
import { until } from './until';

const byStore = { 'Layout.couponStoreList': true };

/** A signed-in member in a layout that the edition leaves off. */
async function openEdition(context: TestContext, values: { [path: string]: unknown }) {
  // The browser's made-up camera lets the QR test open a video without a real device.
  const phone = await openPhone(context, { browserArguments: ['--use-fake-device-for-media-stream'] });
  const { page } = phone;
  // Turns an entry such as 'Layout.couponStoreList': true into an object with that `path` and the
  // `value` true, the form that `control` is given.
  const resources = Object.entries(values).map(([path, value]) => ({ path, value }));
  await phone.control('remote-config', { PELORIN_resources: resources });
  await phone.reopen();
  await signIn(page);
  const goBack = () => phone.button('戻る').click();
  return { ...phone, goBack };
}

/** The same, on the coupon tab. */
async function openLayout(...edition: Parameters<typeof openEdition>) {
  const phone = await openEdition(...edition);
  await phone.page.getByRole('tab', { name: 'クーポン', exact: true }).click();
  return phone;
}

test('coupons are found through a favourite store, and more stores from there', async (context) => {
  const { seen, text, button, page, goBack } = await openLayout(context, {
    ...byStore,
    'Layout.showNewFavoriteStoreButtonInCouponScreen': true,
  });
  await button('お気に入り店舗を追加').click();
  await text('エリアから店舗を探す').waitFor();
  await goBack();
  await seen('store_item_favorite_2').click();
  await page.getByRole('heading', { name: '炭火 ペロリン 恵比寿店' }).waitFor();
  await text('和牛カルビ1皿プレゼント').waitFor();
});

test('coupons that are fetched by store are those of the store', async (context) => {
  const { seen, text, control } = await openLayout(context, { ...byStore, 'Constants.fetchCouponByStore': true });
  await seen('store_item_favorite_0').click();
  await text('和牛カルビ1皿プレゼント').waitFor();
  const requests = await control<{ path: string; body?: { storeId?: string } }[]>('requests');
  const stores = requests
    .filter(({ path }) => path.endsWith('/coupons/eligible/mine'))
    .map(({ body }) => body?.storeId);
  // An empty list must fail too, or the test would pass without a single fetch. One request
  // without a store is enough to fail as well.
  if (!stores.length || stores.includes(undefined)) throw new Error(`Fetched for ${JSON.stringify(stores)}`);
});

test('the floating PIN button covers no button of a coupon', async (context) => {
  const { page, button } = await openLayout(context, { 'Constants.useFloatingPinButton': true });
  const isFree = async (redeem: Locator) => {
    const { width = 0, height = 0 } = (await redeem.boundingBox()) ?? {};
    // A trial click checks that the spot can be reached, without pressing. It aims 8 pixels inside
    // the lower right corner, so at (112, 32) on a button of 120 by 40, and fails if something
    // else lies on top there.
    await redeem.click({ trial: true, position: { x: width - 8, y: height - 8 } });
  };
  // Puts the mouse over the list, since the wheel scrolls what lies under it.
  await button('使用する 和牛カルビ1皿プレゼント').hover();
  const last = button('申し込む ペロリンくんタオル プレゼント');
  // Scrolls step by step, as the last ticket may not be drawn until the list comes near it.
  await until(async () => {
    await page.mouse.wheel(0, 1000);
    return last.isVisible();
  });
  await isFree(last);
  await button(/^名入れマイトング/).click();
  await isFree(button('申し込む'));
});

test('a typed code unlocks a coupon', async (context) => {
  const { seen, text, title, goBack } = await openLayout(context, {
    ...byStore,
    'Layout.grusvelCoupon': true,
    'Constants.fetchCouponByStore': true,
    'Constants.searchStoreInStoreView': true,
    'Constants.enableTakeOutByStore': true,
  });
  await seen('store_item_favorite_0').click();
  // Differs from the valid code by the missing 29, so the refusal is seen first and the same field
  // then takes the right code.
  await seen('coupon_code').fill('PERORIN');
  await seen('btn_search_coupon_code').click();
  await text('入力されたクーポンコードは').waitFor();
  await seen('coupon_code').fill('PERORIN29');
  await seen('btn_search_coupon_code').click();
  await title('店長のおすすめホルモン 1皿無料').waitFor();
  await goBack();
  await seen('coupon_code').waitFor();
});

test('the page of a coupon that the other phone has used closes when its tab comes back', async (context) => {
  const { page, seen, text, title, control } = await openLayout(context, {
    ...byStore,
    'Layout.grusvelCoupon': true,
    'Constants.enableTakeOutByStore': true,
    'Constants.blacklistCouponList': [],
  });
  await text(/恵比寿店/).click();
  await text('オンラインショップ 10%OFF').click();
  await title('オンラインショップ 10%OFF').waitFor();
  // Leaves the tab with the coupon's page still open on it. The claim changes only after that, so
  // the page has to close on the way back.
  await page.getByRole('tab', { name: 'ホーム' }).click();
  const { members } = await control<PlatformData>('data');
  const { claims } = members['person-hanako']!.accounts['account-hanako']!;
  const { id } = Object.values(claims).find(({ couponId }) => couponId === 'coupon-shop-discount')!;
  const used = { accounts: { 'account-hanako': { claims: { [id]: { usesLeft: 0 } } } } };
  await control('data', { members: { 'person-hanako': used } });
  await page.getByRole('tab', { name: 'クーポン', exact: true }).click();
  await seen('coupon_code').waitFor();
});

test('without a tab for them, coupons have a page whose way back leads through theirs', async (context) => {
  // No position is given for coupons, so the app has no tab to open and shows them as a page of
  // their own.
  const { page, seen, text, button, goBack } = await openEdition(context, {
    'Enums.TAB_POSITION': { STORES: 0, POINT: 1, HOME: 2, DEFAULT: 2, DEFAULT_NOT_LOGIN: 2 },
  });
  const data = { referenceId: 'coupon-beer', referenceType: 'COUPON' };
  await page.evaluate((sent) => window.__phone.push(sent as never, { tapped: true }), { messageId: '1', data });
  const title = page.getByRole('heading', { name: '生ビール 半額' });
  await title.waitFor();
  // The first step back leaves the coupon for the list of coupons, not for the home tab.
  await goBack();
  await title.waitFor({ state: 'detached' });
  await page.getByRole('tab', { name: '使えるクーポン' }).waitFor();
  // Several uses at once end on that page too.
  await button('使用する ドリンク1杯サービス').click();
  // Two quick taps on plus count as two, from 0 to 2, and give the 2回分 of the record.
  await seen('btn_plus').dblclick();
  await seen('btn_redeem_quantity').click();
  await text('2回分').waitFor();
  await goBack();
  await page.getByRole('tab', { name: '利用履歴', selected: true }).waitFor();
  await goBack();
  await page.getByRole('tab', { name: 'ホーム' }).waitFor();
});

test('upright tickets lead to their coupon', async (context) => {
  const { text } = await openLayout(context, { 'Layout.couponItemType': 'gorvent' });
  await text('和牛カルビ1皿プレゼント').click();
  await text('ご利用上の注意').waitFor();
});

test('each brand lists its coupons', async (context) => {
  const { text } = await openLayout(context, { 'Layout.multiSegmentCouponList': true });
  await text('和牛カルビ1皿プレゼント').waitFor();
  await text('炭火 ペロリン', { exact: true }).click();
  await text('希少部位の盛り合わせ 20%OFF').waitFor();
});

test('the tap service uses a coupon on its page, and the app with the code of the store', async (context) => {
  const { page, text, button, site, control, goBack } = await openLayout(context, {
    'Constants.usingCouponByQuarvel': true,
  });
  // Gives the store of each booked use, newest first, so a test can read both their number and
  // where the latest took place.
  const booked = async (couponId: string) => {
    const { members } = await control<PlatformData>('data');
    const uses = members['person-hanako']!.accounts['account-hanako']!.couponUses;
    return uses.filter((use) => use.couponId === couponId).map(({ storeId }) => storeId);
  };
  const press = (title: string) => button(`使用する ${title}`).click();
  const before = (await booked('coupon-beer')).length;
  await press('和牛カルビ1皿プレゼント');
  // The use is confirmed within `site`, on the service's page, and not by a button of the app.
  await site.getByRole('button', { name: '使用する' }).click();
  await text('ご利用日').waitFor();
  assert.equal((await booked('coupon-welcome')).length, 1);

  await goBack();
  await page.getByRole('tab', { name: '使えるクーポン' }).click();
  await press('生ビール 半額');
  await button('QRコード読み取り').click();
  await page.locator('video').waitFor();
  await holdCode(page, 'PLRSHOP001');
  await text('ご利用日').waitFor();
  // The scanned code PLRSHOP001 must end up as store-001 on the newest use, with the earlier ones
  // unchanged in number.
  const [storeId, ...others] = await booked('coupon-beer');
  assert.deepEqual([storeId, others.length], ['store-001', before]);
});
