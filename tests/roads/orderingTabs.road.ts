/*
 * Checks the tabs that hold an order page, mainly in an app set up for a single takeout store. The
 * third argument of `openShops` overrides the app's settings, and these decide which tabs and
 * pages exist. The tests then move between tabs, coupons and payments, and read in `site` which
 * store, cart and coupon the order has. The last test deletes a delivery address and looks at the
 * platform's data as well.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { PlatformData } from '#preview/data';

import { bothSizes, openShops } from './shops';

test('an order in a tab for one store ends at its dishes, also after a payment in another app', async (context) => {
  const values = { 'Constants.useMultipleTakeout': false };
  const { page, site, press } = await openShops(context, 'usual', values);
  await press('カートに入れる');
  await press('ウォレットアプリで支払う');
  await page.waitForFunction(() => window.__phone.links.length > 0);
  const [wallet = ''] = await page.evaluate(() => window.__phone.links);
  // Here the link carries no `shoppingType`, and the app is still running when it arrives.
  const paid = `pelorin://payment/success?${new URL(wallet).searchParams}`;
  await page.evaluate((link) => window.__phone.openLink(link), paid);
  await site.getByText('ご注文番号').waitFor();
  await press('完了');
  // With one store there is no list of stores to return to, so the finished order gives way to the
  // dishes of that store.
  await site.getByRole('heading', { name: 'テイクアウトのご注文' }).waitFor();
  await site.getByText('新宿東口店').waitFor();
});

test('a coupon on a page above the tabs begins its order in the tab', async (context) => {
  const { page, site, text, button } = await openShops(context, 'usual', {
    // Without a tab for coupons, they are above the tabs.
    'Enums.TAB_POSITION': { HOME: 0, TAKEOUT: 1, DEFAULT: 0, DEFAULT_NOT_LOGIN: 0 },
    'Constants.useMultipleTakeout': false,
    'Constants.blacklistCouponList': [],
    'Layout.couponStoreList': true,
    'Layout.grusvelCoupon': true,
  });
  // With no tab for coupons, a tapped notification is the way to their page.
  await page.evaluate(() => {
    const data = { referenceId: '', referenceType: 'COUPON' };
    window.__phone.push({ messageId: '1', data }, { tapped: true });
  });
  await text('恵比寿店').click();
  await button('アプリで注文する').click();
  // The order in the tab must take over both the store and the coupon chosen on the page above.
  await site.getByText('恵比寿店').waitFor();
  await site.getByText('クーポンを1枚適用しました').waitFor();
});

for (const size of bothSizes) {
  test(`the shop and a tab for one store keep their page (${size})`, async (context) => {
    const values = { 'Constants.useMultipleTakeout': false };
    const { page, site, press, text, openTab, back, control } = await openShops(context, size, values);
    // Matches the first page of the takeout tab as well as that of the shop, whose headings
    // differ.
    const dishes = site.getByRole('heading', { name: /^(テイクアウトのご注文|オンラインショップ)$/ });
    await site.getByText('ご注文の店舗').waitFor();
    // There is no page below to which this one could go back.
    await press('前の画面に戻る');
    await press('カートに入れる');
    await site.getByText('カードで支払う').waitFor();
    await openTab('ONLINE_SHOP');
    // The dish was added in the takeout tab, so both tabs show the same cart.
    await site.getByText('カートに1点入っています').waitFor();
    await openTab('TAKEOUT');
    // The takeout is still at its payment step, although the shop was open in between.
    await site.getByText('カードで支払う').waitFor();
    await back();
    await press('カートに入れる');
    await press('カードで支払う');
    await press('完了');
    await dishes.waitFor();

    // The network fails for this single request.
    await control('next', { path: '/customer/views/shopping/cart', method: 'POST', drop: 'request' });
    await press('カートに入れる');
    await text('インターネット接続できません').waitFor();
    // Changing tabs after the failure brings the dishes back without a retry.
    await openTab('ONLINE_SHOP');
    await openTab('TAKEOUT');
    await dishes.waitFor();

    // Members top up coins on the home tab. Meanwhile the order waits.
    await openTab('ONLINE_SHOP');
    await press('チャージする');
    await page.getByRole('tab', { name: 'ホーム', selected: true }).waitFor();
    await openTab('ONLINE_SHOP');
    // Going off to top up coins must not close the shop's page.
    await dishes.waitFor();
  });

  test(`a tab for one store takes the coupon and the store that another page has chosen, for one order (${size})`, async (context) => {
    const { site, press, openTab, text, button } = await openShops(context, size, {
      'Constants.useMultipleTakeout': false,
      'Constants.useSwitchTabForTakeOutButtonInStore': true,
      'Constants.blacklistCouponList': [],
      'Layout.couponStoreList': true,
      'Layout.grusvelCoupon': true,
    });
    // The tab begins with its usual store. Seeing it first proves that the later change comes from
    // the coupon page.
    await site.getByText('新宿東口店').waitFor();
    await openTab('COUPON');
    await text('恵比寿店').click();
    await button('アプリで注文する').click();
    await site.getByText('恵比寿店').waitFor();
    await site.getByText('クーポンを1枚適用しました').waitFor();
    await press('カートに入れる');
    // Leaving the tab between the cart and the payment must not lose the order.
    await openTab('HOME');
    await openTab('TAKEOUT');
    await press('カードで支払う');
    await press('完了');
    // Once the order is finished, the choice is used up: the tab returns to its usual store and
    // has no coupon.
    await site.getByText('新宿東口店').waitFor();
    await site.getByText('クーポンは選択されていません').waitFor();
  });

  test(`a coupon begins an order, and another is chosen on a page of its own (${size})`, async (context) => {
    // Here the takeout tab asks for a store first, so one order can be left and another begun at a
    // different store.
    const { site, page, press, openTab, text, button } = await openShops(context, size, {
      'Constants.takeOutWithSearchMapStore': false,
      'Constants.blacklistCouponList': [],
      'Layout.showTabBarInTakeOutStore': true,
      'Layout.couponStoreList': true,
      'Layout.grusvelCoupon': true,
    });
    await text('受け取る店舗を選択').waitFor();
    await openTab('COUPON');
    await text('恵比寿店').click();
    await button('アプリで注文する').click();
    await site.getByText('恵比寿店').waitFor();
    await site.getByText('クーポンを1枚適用しました').waitFor();
    await press('クーポンを選ぶ');
    await text('クーポンはありません').waitFor();
    await button('戻る').click();

    // The coupon only belonged to that order.
    await press('前の画面に戻る');
    await button(/歌舞伎町店/).click();
    await site.getByText('クーポンは選択されていません').waitFor();
    await press('クーポンを選ぶ');
    await text('オンラインショップ 10%OFF').click();
    // Choosing the coupon opens its own page with the terms of use. The coupon is applied after
    // the button there is pressed.
    await page.getByRole('heading', { name: 'ご利用上の注意' }).waitFor();
    await button('アプリで注文する').click();
    await site.getByText('クーポンを1枚適用しました').waitFor();
  });

  test(`an address goes when the platform has deleted it (${size})`, async (context) => {
    const { openTab, text, button, setOnline, told, control } = await openShops(context, size);
    await openTab('DELIVERY');
    await button('変更').click();
    // A pattern, because the row's name may hold more than this part of the address.
    const row = button(/ペロリンハイツ201/);
    // Runs three times: without a network, with a refusal and with success. Waiting for the row
    // first proves that the failed attempt before it has not removed the address from the list.
    const remove = async () => {
      await row.waitFor();
      // A keyboard reaches the button behind the row.
      await button('削除する').press('Enter');
    };
    await setOnline(false);
    await remove();
    await told('インターネット接続できません');
    await setOnline(true);
    // The HTTP status is 200 and the refusal stands in the body, so the row may go only after the
    // body has been read.
    const refusal = { status: 5, errorMsg: 'UNSPECIFIED_ERROR' };
    const path = '/api/shopping/shippingAddress/address-1/delete';
    await control('next', { path, status: 200, body: refusal });
    await remove();
    await text('エラーが発生しました。').waitFor();
    await remove();
    await row.waitFor({ state: 'detached' });
    const { members } = await control<PlatformData>('data');
    // Read after the row has gone, to confirm that the platform has deleted the address and not
    // just the list.
    assert.deepEqual(members['person-hanako']!.addresses, {});
    // The next order still goes to this address.
    await button('戻る').click();
    await text('東京都渋谷区神宮前').waitFor();
  });
}
