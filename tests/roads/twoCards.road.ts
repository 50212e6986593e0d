/*
 * A member holds cards at two retailers, and each road checks that an action touches the right
 * one. `joinHanare` writes the second retailer, its store, coupons and accounts into the preview
 * server's data; `openCards` then sets the remote values, restarts the app, signs in and returns
 * helpers. Roads usually bring the second card to the front, note the state of both cards, act,
 * and compare. Besides the cards, they look at which account and retailer ids the app's requests
 * have named.
 */
import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { PlatformData } from '#preview/data';
import type { ReceivedRequest } from '#preview/state';

import { holdCode } from './holdCode';
import { openPhone, type Phone } from './phone';
import { readMessages } from './sendMessage';
import { openShops } from './shops';
import { signIn } from './signIn';
import { until } from './until';

/**
 * The keys are paths of remote values. `openCards` turns them into entries of path and value,
 * while the payment road hands the object to `openShops` as it is.
 */
const resources = {
  'Constants.multiRetailer': true,
  'Constants.fetchCouponAllAccount': true,
  'Constants.usingCouponByQuarvel': true,
  'Constants.pointExchangeType': 'coupon',
};

const SECOND_STORE = '離れ 鎌倉店';

/** Gives the member and a friend cards at a second retailer, which has a store and coupons of its own. */
async function joinHanare({ control }: Pick<Phone, 'control'>): Promise<void> {
  const { retailers, stores, coupons, members } = await control<PlatformData>('data');
  const [retailer, store] = [Object.values(retailers)[0]!, Object.values(stores)[0]!];
  const account = members['person-hanako']!.accounts['account-hanako']!;
  // Both new coupons are built on this copy and differ in id, title and `redeemSettings`.
  const coupon = { ...coupons['coupon-exchange-bill']!, usesForEveryone: 0 };
  const claim = Object.values(account.claims)[0]!;
  // Pairs of id and claim, which `Object.fromEntries` turns into the second account's claims
  // further down. Each one starts with three uses left and none made.
  const claims = ['starter', 'dinner'].map((id) => [id, { ...claim, id, couponId: id, usesLeft: 3, timesUsed: 0 }]);
  // Relies on the order of the balances in the preview data: points first, then visits. `cards`
  // below also takes the first balance as the points.
  const [points, visits] = Object.keys(account.balances);
  const balance = (redeemable: number) => ({ redeemable, earned: redeemable, expiresAt: null });
  // This adds to the present data: the first account gets only a new balance of 50 points and
  // keeps its other fields. The second account is a copy of the first, so whatever must not be
  // shared, such as its ids, uses, history and orders, is replaced after the spread.
  await control('data', {
    retailers: { hanare: { ...retailer, id: 'hanare', name: '離れ' } },
    stores: {
      kamakura: {
        ...store,
        id: 'kamakura',
        retailerId: 'hanare',
        name: SECOND_STORE,
        namePublic: SECOND_STORE,
        receiving: true,
      },
    },
    storeKeys: { HANARE01: { storeId: 'kamakura', kind: 'poster' } },
    coupons: {
      starter: { ...coupon, id: 'starter', title: '離れの先付', displayUsage: 'SHOW', redeemSettings: {} },
      dinner: { ...coupon, id: 'dinner', title: '離れのお食事券', redeemSettings: { rewardAmount: 2000 } },
    },
    members: {
      'person-hanako': {
        accounts: {
          'account-hanako': { balances: { [points!]: balance(50) } },
          second: {
            ...account,
            ...{ id: 'second', retailerId: 'hanare', logicalId: '20009999', dataRegistered: false },
            ...{
              checkedInStoreId: 'kamakura',
              favouriteStoreIds: [],
              couponUses: [],
              history: [],
              orders: [],
              cart: [],
            },
            balances: { [points!]: balance(5000), [visits!]: balance(3) },
            contracts: {},
            claims: Object.fromEntries(claims),
          },
        },
      },
      'person-taro': {
        accounts: { friend: { ...account, id: 'friend', retailerId: 'hanare', logicalId: '20002223' } },
      },
    },
  });
}

/** A member with two cards, who looks at the first one. */
async function openCards(context: TestContext) {
  const phone = await openPhone(context, { edition: 'tests/editions/kitchen' });
  const { page, control, title } = phone;
  await joinHanare(phone);
  await control('remote-config', {
    KITCHEN_resources: Object.entries(resources).map(([path, value]) => ({ path, value })),
  });
  await readMessages(phone);
  // The app has to start again to take up the new data and remote values.
  await phone.reopen();
  await page.getByRole('tab', { name: 'ポイント' }).click();
  await signIn(page);
  await title('焼肉 ペロリン').waitFor();
  // Requests up to this point, sign-in included, are left out of what `namedTo` reports.
  const { length: count } = await control<ReceivedRequest[]>('requests');
  return {
    ...phone,
    badgeIs: (number: number) => page.waitForFunction((wanted) => window.__phone.badge === wanted, number),
    /** Afterwards, the second card is in front and the current one. */
    async visitSecond() {
      // Opening the link of the store's key counts as a visit, so the second card has 5010 points
      // afterwards and not 5000.
      await page.evaluate(() => window.__phone.openLink('kitchen://qrtransaction?qrKey=HANARE01'));
      await title('離れ').waitFor();
    },
    async cards() {
      const { accounts } = (await control<PlatformData>('data')).members['person-hanako']!;
      // A short summary of both cards, first card first, so that a road can compare them as a
      // whole and notice a change on the wrong one.
      return [accounts['account-hanako']!, accounts.second!].map(({ purchaseCount, couponUses, balances }) => ({
        visits: purchaseCount,
        uses: couponUses.length,
        points: Object.values(balances)[0]!.redeemable,
      }));
    },
    /** The accounts and retailers that the member's requests to this address have named. */
    async namedTo(address: RegExp) {
      const requests = await control<ReceivedRequest[]>('requests');
      const asked = requests.slice(count).filter(({ path }) => address.test(path));
      const words = JSON.stringify(asked.map(({ path, query, body }) => [path, query, body]));
      // Searches path, query and body as one text. Each id is listed once and in alphabetical
      // order; no match gives an empty array, because `new Set(null)` is empty.
      return [...new Set(words.match(/account-hanako|second|retailer-pelorin|hanare/g))].sort();
    },
  };
}

test('a visit that is scanned from the home counts on the card of its store', async (context) => {
  const { page, title, cards } = await openCards(context);
  // Both cards are noted before the scan, because the check at the end is about the difference.
  const [first, second] = await cards();
  await page.getByRole('tab', { name: 'ホーム' }).click();
  await page.getByTestId('block_qr_button').getByRole('button').first().click();
  await page.locator('video').waitFor();
  await holdCode(page, 'HANARE01');
  await title('離れ').waitFor();
  // The scan adds one visit and 10 points to the second card, and the first one must be exactly as
  // before.
  assert.deepEqual(await cards(), [first, { ...second!, visits: second!.visits + 1, points: second!.points + 10 }]);
});

test('the tap service gets the account of the coupon and its retailer', async (context) => {
  const { page, button, text, site, visitSecond, namedTo } = await openCards(context);
  await visitSecond();
  await page.getByRole('tab', { name: 'クーポン' }).click();
  await button('使用する 離れの先付').click();
  await site.getByRole('button', { name: '使用する' }).click();
  await text('ご利用日').waitFor();
  // Neither the first account nor its retailer may appear in these requests.
  assert.deepEqual(await namedTo(/QUARVEL_DOMAIN|quarvel/), ['hanare', 'second']);
});

test('the exchange offers the coupons of a card for the points of this card', async (context) => {
  const { page, text, seen, button, visitSecond, cards, namedTo } = await openCards(context);
  await visitSecond();
  const [first, second] = await cards();
  await page.evaluate(() => window.__phone.openLink('kitchen://point_exchange'));
  // The pattern is anchored, so only a text that is exactly the second card's balance will do:
  // 5000 and the 10 for the visit.
  await text(/^5010$/).waitFor();
  await text('離れのお食事券').click();
  await seen('gift_redeem_button').click();
  await button('使用済みにする').click();
  await text(/に交換しました/).waitFor();
  assert.deepEqual(await namedTo(/coupons\/redeem$/), ['second']);
  // The coupon costs its `rewardAmount` of 2000, so 5010 points become 3010, and using it at once
  // adds one use.
  assert.deepEqual(await cards(), [first, { ...second!, uses: 1, points: 3010 }]);
});

test('who does not fill in the form of the second card stays signed in', async (context) => {
  const { seen, button, title, visitSecond } = await openCards(context);
  await visitSecond();
  await button('会員情報を登録する').click();
  await seen('view_container_register').waitFor();
  await button('キャンセル').click();
  await seen('view_container_register').waitFor({ state: 'detached' });
  // The title of the second card shows that leaving the form neither signed the member out nor
  // went back to the first card.
  await title('離れ').waitFor();
});

test('points go from the card in use to a friend at its retailer', async (context) => {
  const { page, button, seen, visitSecond, cards, namedTo } = await openCards(context);
  await visitSecond();
  const [first, second] = await cards();
  await page.evaluate(() => window.__phone.openLink('kitchen://tip_friend'));
  await button('IDで検索').click();
  // This is the `logicalId` that `joinHanare` gave to the friend's account at the second retailer.
  await page.getByPlaceholder('会員IDを入力').fill('20002223');
  await page.getByPlaceholder('会員IDを入力').press('Enter');
  await button('鈴木 太郎').click();
  await seen('btn_tip_user').click();
  const confirm = page.getByRole('dialog').getByRole('button', { name: '贈る', exact: true });
  await confirm.click();
  await confirm.waitFor({ state: 'detached' });
  // The dialog can be gone before the server's data has changed, so the points are read repeatedly
  // until they have dropped.
  await until(async () => (await cards())[1]!.points < second!.points);
  assert.deepEqual((await cards())[0], first);
  assert.deepEqual(await namedTo(/search\/simple/), ['hanare']);
});

test('the coupons and the badge are those of both cards, until one card ends', async (context) => {
  const { page, control, text, badgeIs } = await openCards(context);
  await badgeIs(1);
  await page.getByRole('tab', { name: 'クーポン' }).click();
  await text('和牛カルビ1皿プレゼント').waitFor();
  await badgeIs(0);
  // Takes either some fields to change in the first account or `null`, which removes the account.
  const changeFirst = (account: unknown) =>
    control('data', { members: { 'person-hanako': { accounts: { 'account-hanako': account } } } });
  const { members } = await control<PlatformData>('data');
  const [claim] = Object.keys(members['person-hanako']!.accounts['account-hanako']!.claims);
  // Marks one claim of the first card as fresh again, so that the badge has something to count
  // after the visit to the coupons has cleared it.
  await changeFirst({ claims: { [claim!]: { fresh: true } } });
  await page.getByRole('tab', { name: 'ポイント' }).click();
  // The app is sent to the background and brought back so that it notices the change made on the
  // server.
  await page.evaluate(() => window.__phone.background());
  await page.evaluate(() => window.__phone.foreground());
  await badgeIs(1);
  await changeFirst(null);
  await badgeIs(0);
  await page.getByRole('tab', { name: 'クーポン' }).click();
  await text('離れの先付').waitFor();
  // `count` does not wait, so the second card's coupon has to be on the screen first. Otherwise a
  // list still loading would pass as well.
  assert.equal(await text('和牛カルビ1皿プレゼント').count(), 0);
});

test('a payment in another app returns to the order of the second card', async (context) => {
  const shops = await openShops(context, 'usual', resources);
  const { page, site, press, reopen, openTab, findStore, control } = shops;
  // `openShops` has already started the app, so it must start again to know the second retailer.
  await joinHanare(shops);
  await reopen();
  await openTab('TAKEOUT');
  await findStore('新宿・渋谷・原宿', SECOND_STORE);
  await press('カートに入れる');
  await press('ウォレットアプリで支払う');
  await page.waitForFunction(() => window.__phone.links.length > 0);
  const [wallet = ''] = await page.evaluate(() => window.__phone.links);
  // Plays the part of the wallet app: the parameters of the link that the app opened go back to it
  // unchanged, with the kind of shopping added.
  const paid = `pelorin://payment/success?${new URL(wallet).searchParams}&shoppingType=TAKE_OUT`;
  await page.evaluate((link) => window.__phone.openLink(link), paid);
  await site.getByText('ご注文番号').waitFor();
  const { accounts } = (await control<PlatformData>('data')).members['person-hanako']!;
  // The second account began with an empty list of orders, so this one is the order just paid.
  assert.equal(accounts.second!.orders.length, 1);
});
