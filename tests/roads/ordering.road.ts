import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { PlatformData } from '#preview/data';

import type {} from '../../src/platform/phoneControls.web';
import { openPhone, type sizes } from './phone';
import { signIn } from './signIn';

type Size = keyof typeof sizes;
const bothSizes: Size[] = ['usual', 'small'];

const shopTabs = {
  'Enums.TAB_POSITION': {
    HOME: 0,
    COUPON: 1,
    TAKEOUT: 2,
    DELIVERY: 3,
    ONLINE_SHOP: 4,
    DEFAULT: 0,
    DEFAULT_NOT_LOGIN: 0,
  },
  'Enums.TAB_TITLE': {
    HOME: 'tab_home',
    COUPON: 'tab_coupon',
    TAKEOUT: 'tab_takeout',
    DELIVERY: 'tab_delivery',
    ONLINE_SHOP: 'tab_online_shop',
  },
  'Constants.useMultipleTakeout': true,
  'Constants.enableTakeOutByStore': true,
  'Constants.takeOutWithSearchMapStore': true,
  'Constants.useDynamicOnlineShopURL': true,
  'Layout.home': { default: { name: 'scroll_view', children: [{ name: 'kellavo_buttons' }] } },
};

/** A member who can order in an edition with all tabs for it. */
async function openShops(context: TestContext, size: Size, values: { [path: string]: unknown } = {}) {
  const phone = await openPhone(context, { size, query: 'gallery=none', expectedErrors: /Failed to load resource/ });
  const { page, control } = phone;
  const entries = Object.entries({ ...shopTabs, ...values }).map(([path, value]) => ({ path, value }));
  await control('remote-config', { PELORIN_resources: entries });
  await phone.reopen();
  const openTab = (tab: string) => page.getByTestId(`tabbaritem-${tab}`).click();
  await openTab('TAKEOUT');
  await signIn(page);
  const button = (name: string | RegExp) => page.getByRole('button', { name }).filter({ visible: true }).last();
  const text = (words: string | RegExp) => page.getByText(words).filter({ visible: true }).last();
  return {
    ...phone,
    openTab,
    button,
    text,
    /** The chain's page in front. */
    shop: page.frameLocator('iframe[title="web page"] >> visible=true'),
    account: async () => {
      const { members } = await control<PlatformData>('data');
      return members['person-hanako']!.accounts['account-hanako']!;
    },
    storeName: async (id = '') => (await control<PlatformData>('data')).stores[id]?.namePublic,
    async findStore(area: string, store: string) {
      await button('エリアから店舗を探す').click();
      await text(area).click();
      await text(store).click();
    },
  };
}

for (const size of bothSizes) {
  test(`a takeout is paid in another app, once, over a restart of this one (${size})`, async (context) => {
    const { page, shop, text, findStore, account, storeName, reopen } = await openShops(context, size);
    const ordersBefore = (await account()).orders.length;
    await findStore('新宿・渋谷・原宿', '炭火 ペロリン 歌舞伎町店');
    await shop.getByText('歌舞伎町店').first().waitFor();

    await shop.getByText('クーポンを選ぶ').click();
    await page.getByRole('dialog').getByText('オンラインショップ 10%OFF').click();
    await shop.getByText('クーポンを1枚適用しました。').waitFor();
    await shop.getByRole('button', { name: 'カートに入れる' }).first().click();
    await shop.getByText('ウォレットアプリで支払う').click();
    await page.waitForFunction(() => window.__phone.links.length > 0);
    const [wallet = ''] = await page.evaluate(() => window.__phone.links);
    assert.match(wallet, /^https:\/\/pay\.wallet-one\.example\/start\?orderId=/);

    const paid = `pelorin://payment/success?${new URL(wallet).searchParams}&shoppingType=TAKE_OUT`;
    await reopen(`link=${encodeURIComponent(paid)}`);
    await shop.getByText('ご注文番号').waitFor();
    const { orders, cart } = await account();
    assert.deepEqual([orders.length, cart], [ordersBefore + 1, []]);
    assert.equal(await storeName(orders[0]?.pickupStoreId), '炭火 ペロリン 歌舞伎町店');
    // The newest message greets members after a start.
    await page.getByRole('dialog').getByRole('button', { name: '閉じる' }).click();
    await shop.getByText('完了').click();
    await text('お近くの店舗').waitFor();

    // The wallet says so once more.
    await page.evaluate((link) => window.__phone.openLink(link), paid);
    await shop.getByText('ご注文番号').waitFor();
    assert.equal((await account()).orders.length, ordersBefore + 1);
  });

  test(`a delivery outlasts a lost network, and gives way to a takeout only when asked (${size})`, async (context) => {
    const { page, shop, button, text, openTab, findStore, control } = await openShops(context, size);
    await openTab('DELIVERY');
    await text('焼肉 ペロリン 目黒店').click();
    await shop.getByText('目黒店').first().waitFor();
    await page.evaluate(() => window.__phone.setOnline(false));
    await text('インターネット接続できません').waitFor();
    await page.evaluate(() => window.__phone.setOnline(true));
    await shop.getByText('目黒店').first().waitFor();
    await shop.getByText('お届け先を変更する').click();
    await button('変更しない').click();

    await openTab('TAKEOUT');
    const refusal = { status: 5, errorMsg: 'UNSPECIFIED_ERROR' };
    const store = ['新宿・渋谷・原宿', '炭火 ペロリン 歌舞伎町店'] as const;
    await findStore(...store);
    await control('next', { path: '/api/shopping/account/account-hanako/cart/clear', status: 200, body: refusal });
    await button('移動する').click();
    await text('エラーが発生しました。').waitFor();
    // The platform has kept the cart, so the delivery still has to be given up.
    await text(store[1]).click();
    await button('移動する').click();
    await shop.getByText('歌舞伎町店').first().waitFor();
    await openTab('DELIVERY');
    await text('ご利用になる店舗を選択してください').waitFor();
  });

  test(`coins are charged once, also when the answer is lost (${size})`, async (context) => {
    const { page, shop, button, text, openTab, account, control } = await openShops(context, size);
    await openTab('HOME');
    await button('現在のコイン').click();
    const before = (await account()).chargedAmount;
    await text('3,000円チャージ').click();
    await shop.getByRole('button', { name: '支払う' }).click();
    await text('チャージしました').waitFor();
    assert.equal((await account()).chargedAmount, before + 3000);
    await button('閉じる').click();

    await button('現在のコイン').click();
    await text('金額を指定してチャージ').click();
    await button('増やす').click();
    await button('チャージする').click();
    // Booked, but the page never hears of it.
    await shop.getByRole('button', { name: '支払う' }).waitFor();
    await control('next', { path: '/customer/views/shopping/payment', method: 'POST', drop: true });
    await shop.getByRole('button', { name: '支払う' }).click();
    while ((await account()).chargedAmount < before + 5000) await page.waitForTimeout(50);
    await button('戻る').click();
    await text('チャージしました').waitFor();
    assert.equal((await account()).chargedAmount, before + 5000);
  });
}
