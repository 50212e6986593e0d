/*
 * Orders takeouts and deliveries and charges coins in the simulated app, while the network, the
 * platform, the bank or the payment app gets in the way. Failures are arranged with
 * `control('next', …)`, which applies to the next request to a path, so it has to come before the
 * press that sends this request. The pages of an order are read through `site`, and the app's own
 * pages through `page`, `text` and `button`. What was really booked is read from `account()` and
 * compared with a value taken at the start of the test.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { bothSizes, openShops } from './shops';
import { until } from './until';

/**
 * Derived from `openShops`, so the helpers below accept whatever it returns.
 */
type Shops = Awaited<ReturnType<typeof openShops>>;

/** Begins an order. The network fails, and the app leads back to the order. */
async function orderOverOffline({ site, press, text, setOnline }: Shops, store: string) {
  await site.getByText(store).waitFor();
  await press('カートに入れる');
  await site.getByText('カードで支払う').waitFor();
  await setOnline(false);
  await text('インターネット接続できません').waitFor();
  await setOnline(true);
  // The dish added before the failure must still be in the cart, at the same store.
  await site.getByText('カートに1点入っています').waitFor();
  await site.getByText(store).waitFor();
}

/**
 * Applies the discount coupon to the open order. The first request for the coupons fails on
 * purpose, so the list appears after a retry. An order must be open in `site` before this is
 * called.
 */
async function addDiscount({ page, site, press, control, button }: Shops) {
  await control('next', { path: '/api/coupons/eligible/mine', status: 500 });
  await press('クーポンを選ぶ');
  await button('リトライ').click();
  await page.getByRole('dialog').getByText('オンラインショップ 10%OFF').click();
  await site.getByText('クーポンを1枚適用しました。').waitFor();
}

for (const size of bothSizes) {
  test(`a takeout is paid in another app, once, over a restart of this one (${size})`, async (context) => {
    const shops = await openShops(context, size);
    const { page, site, press, findStore, account, storeName, reopen } = shops;
    const ordersBefore = (await account()).orders.length;
    await findStore('新宿・渋谷・原宿', '炭火 ペロリン 歌舞伎町店');
    await orderOverOffline(shops, '歌舞伎町店');
    await addDiscount(shops);
    await press('カートに入れる');
    await press('ウォレットアプリで支払う');
    // The simulated phone records links to other apps instead of leaving the page, so the test can
    // read where the member would have gone.
    await page.waitForFunction(() => window.__phone.links.length > 0);
    const [wallet = ''] = await page.evaluate(() => window.__phone.links);
    assert.match(wallet, /^https:\/\/pay\.wallet-one\.example\/start\?orderId=/);

    const paid = `pelorin://payment/success?${new URL(wallet).searchParams}&shoppingType=TAKE_OUT`;
    // The app starts anew with this link, so it cannot rely on anything it held in memory before
    // the payment. The link has its own `?` and `&` and must be encoded to fit into one parameter.
    await reopen(`link=${encodeURIComponent(paid)}`);
    await site.getByText('ご注文番号').waitFor();
    const { orders, cart } = await account();
    // One order more and an empty cart: the payment has turned the cart into an order. The check
    // below expects the newest order first.
    assert.deepEqual([orders.length, cart], [ordersBefore + 1, []]);
    assert.equal(await storeName(orders[0]?.pickupStoreId), '炭火 ペロリン 歌舞伎町店');
    const finish = async () => {
      await site.getByText('ご注文番号').waitFor();
      await press('完了');
      // Found by its role, because the app hides the roles of covered pages.
      await page.getByRole('heading', { name: 'お近くの店舗' }).waitFor();
    };
    await finish();

    // The payment app sends its result again.
    await page.evaluate((link) => window.__phone.openLink(link), paid);
    // The repeated link must show the finished order again and lead to the same place, without
    // booking a second one.
    await finish();
    assert.equal((await account()).orders.length, ordersBefore + 1);
  });

  test(`a delivery is paid in another app, at the second try (${size})`, async (context) => {
    const shops = await openShops(context, size);
    const { page, site, text, button, press, openTab, account, storeName, control } = shops;
    const { orders: ordersBefore, couponUses: usesBefore } = await account();
    await control('next', { path: '/api/shopping/deliveryAreas/search', status: 500 });
    await openTab('DELIVERY');
    await button('リトライ').click();
    // Orders at the store and goes as far as the payment app, then returns the parameters of its
    // link. The phone keeps earlier links, so `visit` says how many there must be by now. On the
    // second visit, a check for more than zero would be met at once by the link of the first.
    const openWallet = async (visit: number) => {
      await text('焼肉 ペロリン 目黒店').click();
      await site.getByText('目黒店').waitFor();
      await addDiscount(shops);
      await press('カートに入れる');
      await press('ウォレットアプリで支払う');
      await page.waitForFunction((count) => window.__phone.links.length === count, visit);
      const links = await page.evaluate(() => window.__phone.links);
      return new URL(links.at(-1) ?? '').searchParams;
    };
    const comeBack = (link: string) => page.evaluate((url) => window.__phone.openLink(url), link);
    const stores = page.getByRole('heading', { name: 'ご利用になる店舗を選択してください' });

    // The template waits for `openWallet` to finish before the link is opened, so the member has
    // already left for the payment app when the cancellation arrives.
    await comeBack(`pelorin://payment/cancel?${await openWallet(1)}`);
    await stores.waitFor();
    assert.equal((await account()).orders.length, ordersBefore.length);

    await comeBack(`pelorin://payment/success?${await openWallet(2)}`);
    await site.getByText('ご注文番号').waitFor();
    const { orders, cart, couponUses } = await account();
    assert.deepEqual([orders.length, cart], [ordersBefore.length + 1, []]);
    assert.equal(couponUses.length, usesBefore.length + 1);
    // The cancelled payment kept its dish in the cart, and the second visit added another, which
    // makes 2 items in one order. The coupon was chosen twice but counts as used once.
    assert.deepEqual([orders[0]?.fulfillment, orders[0]?.items.length], ['DELIVERY', 2]);
    assert.equal(await storeName(orders[0]?.pickupStoreId), '焼肉 ペロリン 目黒店');
    await press('完了');
    await stores.waitFor();
  });

  test(`a delivery outlasts a lost network, and gives way to a takeout only when asked (${size})`, async (context) => {
    const shops = await openShops(context, size);
    const { site, press, button, text, openTab, findStore, control } = shops;
    // A second address, so that the member has one to change to.
    const addresses = { office: { id: 'office', address: '東京都渋谷区渋谷', addressKeyCode: 'JP1500002' } };
    await control('data', { members: { 'person-hanako': { addresses } } });
    await openTab('DELIVERY');
    await text('焼肉 ペロリン 目黒店').click();
    await orderOverOffline(shops, '目黒店');
    await press('お届け先を変更する');
    // Declining must leave the order as it is, which the cart's 2 items and the addresses below
    // confirm.
    await button('変更しない').click();

    // The goods are in the cart, but the page does not get the answer.
    await control('next', { path: '/customer/views/shopping/cart', method: 'POST', drop: true });
    await press('カートに入れる');
    await text('インターネット接続できません').waitFor();
    await openTab('HOME');
    await openTab('DELIVERY');
    // One dish from before the network failed, and one whose answer was lost. Coming back to the
    // tab shows what the platform has.
    await site.getByText('カートに2点入っています').waitFor();
    await press('お届け先を変更する');
    await button('変更する').click();
    await button('東京都渋谷区渋谷').click();
    await text('焼肉 ペロリン 目黒店').click();
    await site.getByText('カートに2点入っています').waitFor();
    const requests = await control<{ headers: { [name: string]: string } }[]>('requests');
    // Requests without the header drop out, and the set keeps the order of first use: `address-1,
    // address-1, office` becomes `address-1, office`. An order sent to the new address too early,
    // or back to the old one afterwards, is not told apart beyond that.
    const places = requests.flatMap(({ headers }) => headers['x-arg-shippingaddressid'] ?? []);
    assert.deepEqual([...new Set(places)], ['address-1', 'office']);

    await openTab('TAKEOUT');
    // The refusal comes with HTTP status 200, so the app has to look at the status in the body to
    // notice it.
    const refusal = { status: 5, errorMsg: 'UNSPECIFIED_ERROR' };
    const store = ['新宿・渋谷・原宿', '炭火 ペロリン 歌舞伎町店'] as const;
    await findStore(...store);
    await control('next', { path: '/api/shopping/account/account-hanako/cart/clear', status: 200, body: refusal });
    await button('切り替える').click();
    await text('エラーが発生しました。').waitFor();
    // The platform has kept the cart, so the member still has to give up the delivery.
    await text(store[1]).click();
    // The arranged refusal is used up, so this time the cart is cleared and the takeout begins.
    await button('切り替える').click();
    await site.getByText('歌舞伎町店').waitFor();
    // The delivery was given up, so its tab starts again with the choice of a store.
    await openTab('DELIVERY');
    await text('ご利用になる店舗を選択してください').waitFor();
  });

  test(`coins are charged once, whether the network or the bank fails (${size})`, async (context) => {
    const { site, press, button, text, openTab, account, control, setOnline } = await openShops(context, size);
    await openTab('HOME');
    await control('next', { path: '/api/posModes/info/account', status: 500 });
    await button('現在のコイン').click();
    await button('リトライ').click();
    const before = (await account()).chargedAmount;
    await text('3,000円チャージ').waitFor();
    await setOnline(false);
    await text('3,000円チャージ').click();
    await text('インターネット接続できません').waitFor();
    await setOnline(true);
    // The tap without a network led to no payment, so the member begins again.
    await text('3,000円チャージ').click();
    await site.getByLabel('カード番号').fill('4000 0000 0000 0002');
    await press('支払う');
    await site.getByText('カード会社の承認が得られませんでした').waitFor();
    // The refused payment must leave the amount untouched. The form stays open, and the next press
    // on it charges 3000 once.
    assert.equal((await account()).chargedAmount, before);
    await press('支払う');
    await text('チャージしました').waitFor();
    assert.equal((await account()).chargedAmount, before + 3000);
    await button('閉じる').click();

    await button('現在のコイン').click();
    await text('金額を指定してチャージ').click();
    await button('増やす').click();
    await button('チャージする').click();
    // Booked, but the page does not get the answer.
    await site.getByText('支払う').waitFor();
    await control('next', { path: '/customer/views/shopping/payment', method: 'POST', drop: true });
    await press('支払う');
    // The page never hears of the success, so the test asks the platform until the amount has
    // arrived: 3000 from before and 2000 now make 5000.
    await until(async () => (await account()).chargedAmount === before + 5000);
    await button('戻る').click();
    // On leaving the payment page, the member learns that the charge went through and has no
    // reason to pay again.
    await text(/に完了しています/).waitFor();
    assert.equal((await account()).chargedAmount, before + 5000);
  });
}

test('every page of an order can be left, whatever the site answers', async (context) => {
  const shops = await openShops(context, 'usual');
  const { page, site, press, text, button, findStore, control, back } = shops;
  const store = ['新宿・渋谷・原宿', '炭火 ペロリン 歌舞伎町店'] as const;
  const nearby = page.getByRole('heading', { name: 'お近くの店舗' });
  const fail = () => control('next', { path: '/customer/views/shopping', status: 502, body: 'Bad Gateway' });
  const failed = text('画面を表示できませんでした。');
  // Arranged before the store is opened, because it is the first page of the order that has to
  // fail.
  await fail();
  await findStore(...store);
  await failed.waitFor();
  await button('リトライ').click();
  await press('カートに入れる');
  await site.getByText('カードで支払う').waitFor();
  await fail();
  await press('カードで支払う');
  await failed.waitFor();
  // From the failed payment, the back button leads out to the stores, not to the order's earlier
  // pages.
  await button('戻る').click();
  await nearby.waitFor();

  // The page of a finished order does not handle the phone's back button.
  await findStore(...store);
  await press('カートに入れる');
  await press('カードで支払う');
  await site.getByText('ご注文番号').waitFor();
  await back();
  await nearby.waitFor();

  // This test has sent nobody to a payment app, so the link belongs to no payment begun here.
  await page.evaluate(() => window.__phone.openLink('pelorin://payment/success?orderId=9'));
  await failed.waitFor();
  await button('戻る').click();
  await nearby.waitFor();
});

test('coins are charged once, though the connection or the app ends before the answer', async (context) => {
  const { site, press, button, text, openTab, account, control, reopen, setOnline } = await openShops(context, 'usual');
  await openTab('HOME');
  await button('現在のコイン').click();
  const before = (await account()).chargedAmount;
  const form = site.getByLabel('カード番号');
  // Pays, but loses the answer. `amount` is the total charged since the start of the test, not
  // this payment alone: 3000 after the first and 6000 after the second.
  const payUnheard = async (amount: number) => {
    await form.waitFor();
    await control('next', { path: '/customer/views/shopping/payment', method: 'POST', drop: true });
    await press('支払う');
    await until(async () => (await account()).chargedAmount === before + amount);
  };
  await text('3,000円チャージ').click();
  await payUnheard(3000);
  // Losing and regaining the network makes the app find out about the payment by itself.
  await setOnline(false);
  await text('インターネット接続できません').waitFor();
  await setOnline(true);
  await text(/に完了しています/).waitFor();
  await button('OK').click();

  // Who has only looked at the page is asked nothing.
  await text('3,000円チャージ').click();
  await form.waitFor();
  await button('戻る').click();
  await text('3,000円チャージ').click();
  await payUnheard(6000);
  // The app ends while the payment is unanswered. The unfinished charge must be remembered across
  // the restart for the notice to appear.
  await reopen();
  await text(/に完了しています/).waitFor();
  assert.equal((await account()).chargedAmount, before + 6000);
});
