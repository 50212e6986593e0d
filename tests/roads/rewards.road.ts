/*
 * Exchanges points for vouchers and goods, and checks that the platform books what the member was
 * told, even when answers get lost. The roads open the rewards through openRewards and act through
 * hands, whose booked method reads points and uses from the platform and not from the page. A
 * typical road takes these numbers before an exchange and compares them afterwards. Faults come in
 * two ways: routes in the browser, and answers that the platform is told to give next.
 */
import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { PlatformData } from '#preview/data';

import { holdCode } from './holdCode';
import { openPhone, type Phone } from './phone';
import { readMessages } from './sendMessage';
import { signIn } from './signIn';
import { until } from './until';

const VOUCHER = '1,000円分お食事券';
/**
 * A pattern for routes in the browser. The control address takes a plain path, so slice(2) cuts
 * off the two stars there.
 */
const redeemPath = '**/server/api/coupons/redeem';

function hands({ page, control, seen, text, button }: Phone) {
  return {
    open: () => page.evaluate(() => window.__phone.openLink('pelorin://point_exchange')),
    choose: (title: string) => text(title, { exact: true }).click(),
    exchange: () => seen('gift_redeem_button').click(),
    confirm: () => button('ポイントを交換する').click(),
    /** Reads the news, which stay for the staff at the till. */
    async read() {
      await text(/に交換しました.*\n.*スタッフにご提示ください/).waitFor();
      await button('OK').click();
    },
    /** The home tab is open, with nothing above it. */
    isHome: async () => {
      // The list has to go first: the home tab may be selected while the rewards still lie above
      // it.
      await page.getByTestId('reward_list').waitFor({ state: 'detached' });
      await page.getByRole('tab', { name: 'ホーム', selected: true }).waitFor();
    },
    /** The points and uses that the platform has booked. */
    async booked() {
      const { members } = await control<PlatformData>('data');
      const { balances, couponUses } = members['person-hanako']!.accounts['account-hanako']!;
      // Uses are counted for the voucher alone. For other rewards the points tell whether
      // something was booked.
      const uses = couponUses.filter(({ couponId }) => couponId === 'coupon-exchange-bill');
      return { points: Object.values(balances)[0]!.redeemable, uses: uses.length };
    },
  };
}

async function openRewards(context: TestContext, resources: object[] = [], size: 'usual' | 'small' = 'usual') {
  const phone = await openPhone(context, { size, expectedErrors: /Failed to (fetch|load)/ });
  // The configuration has to be set before the app starts, so the phone is opened again. Without
  // resources this second start is left out.
  if (resources.length > 0) {
    await phone.control('remote-config', { PELORIN_resources: resources });
    await phone.reopen();
  }
  await signIn(phone.page);
  const me = hands(phone);
  await me.open();
  return { phone, me };
}

for (const size of ['usual', 'small'] as const) {
  test(`points become a voucher once, whatever gets lost on the way (${size} phone)`, async (context) => {
    const { phone, me } = await openRewards(context, [], size);
    const before = await me.booked();
    await me.choose(VOUCHER);
    await phone.setOnline(false);
    // Offline, the press must end in a message and not in the dialog. Nothing is confirmed yet, so
    // the exchange button is pressed again once the phone is online.
    await Promise.all([phone.told('インターネット接続できません'), me.exchange()]);
    await phone.setOnline(true);

    await phone.page.route(
      redeemPath,
      async (route) => {
        // The request gets to the platform, which books it, but the phone sees a lost connection.
        // As this happens once, a repeated request gets through, and it must not book a second
        // voucher.
        await route.fetch();
        await route.abort();
      },
      { times: 1 },
    );
    await me.exchange();
    const card = phone.page.getByRole('dialog', { name: VOUCHER });
    await card.getByRole('heading', { name: VOUCHER }).waitFor();
    await card.getByText('1000ポイント').waitFor();
    await me.confirm();
    await me.read();
    await me.isHome();
    // From 1280 points, one exchange leaves 280. Two bookings would show as two more uses.
    assert.deepEqual(await me.booked(), { points: before.points - 1000, uses: before.uses + 1 });

    // The remaining points are visible at once. They are not enough for another exchange.
    await me.open();
    await phone.text(new RegExp(`^${before.points - 1000}$`)).waitFor();
    await me.choose(VOUCHER);
    assert.ok(await phone.seen('gift_redeem_button').isDisabled());
    // What is missing is 1000 - (before - 1000), which is 2000 - before. From 1280 points, 280 are
    // left and 720 are missing.
    await phone.text(`あと${2000 - before.points}Pで交換できます`).waitFor();
  });
}

test('an exchange that the phone never hears of comes to light, and is not made twice', async (context) => {
  const { phone, me } = await openRewards(context);
  const before = await me.booked();
  await me.choose(VOUCHER);
  // Unlike a route with a limit, this one swallows the answer to each attempt. The pattern ends at
  // "redeem", so it does not match the list under "redeemed/mine", which can still tell the phone
  // what was booked.
  await phone.page.route(redeemPath, async (route) => {
    await route.fetch();
    await route.abort();
  });
  await me.exchange();
  await me.confirm();
  await me.read();
  await phone.seen('gift_redeem_button').waitFor({ state: 'detached' });
  await phone.text(new RegExp(`^${before.points - 1000}$`)).waitFor();
  assert.deepEqual(await me.booked(), { points: before.points - 1000, uses: before.uses + 1 });
});

test('the next exchange is a new one, though the app was closed right after the last, or the last was never answered', async (context) => {
  const { phone, me } = await openRewards(context);
  await readMessages(phone);
  const { members } = await phone.control<PlatformData>('data');
  const { balances } = members['person-hanako']!.accounts['account-hanako']!;
  // Each balance gets 9000 points, enough for the four exchanges of 1000 that this road makes.
  const rich = Object.fromEntries(Object.keys(balances).map((id) => [id, { redeemable: 9000 }]));
  await phone.control('data', { members: { 'person-hanako': { accounts: { 'account-hanako': { balances: rich } } } } });
  const exchange = async () => {
    await me.choose(VOUCHER);
    await me.exchange();
    await me.confirm();
  };
  // The second round opens the app again right after the first voucher was read. Had the app taken
  // it for a repetition of the first, the points would stay at 8000 instead of falling to 7000.
  for (const points of [8000, 7000]) {
    await phone.reopen('link=pelorin://point_exchange');
    await exchange();
    await me.read();
    assert.equal((await me.booked()).points, points);
  }
  await phone.reopen('link=pelorin://point_exchange');
  // As often as the app asks. The lists do not tell either.
  await phone.control('next', { path: redeemPath.slice(2), drop: true, times: 4 });
  await phone.control('next', { path: '/server/api/coupons/redeemed/mine', status: 500, times: 99 });
  await exchange();
  await phone.text(/^もう一度お試しください。/).waitFor();
  // A press within a second of the answer would get the same answer.
  await phone.page.waitForTimeout(1000);
  await me.confirm();
  await phone.button('もう1回交換する').waitFor();
  // Two presses on the confirm button have booked one exchange: 7000 - 1000 = 6000.
  assert.equal((await me.booked()).points, 6000);
  // This button asks for a further exchange in so many words, so here a second booking is right,
  // and 5000 points are left.
  await phone.button('もう1回交換する').click();
  await phone.button('もう1回交換する').waitFor({ state: 'detached' });
  await phone.text(/に交換しました/).waitFor();
  assert.equal((await me.booked()).points, 5000);
});

test('who asks for another exchange after an outage hears first that the last one was made', async (context) => {
  const { phone, me } = await openRewards(context);
  const { uses } = await me.booked();
  // Compare the road before: there the answers are dropped four times, here they stay errors until
  // the fault is lifted below.
  const exchange = { path: redeemPath.slice(2), works: true, status: 500, body: { status: 500 }, times: 99 };
  const history = { path: '/server/api/coupons/redeemed/mine', status: 500, times: 99 };
  for (const fault of [exchange, history]) await phone.control('next', fault);
  await me.choose(VOUCHER);
  await me.exchange();
  await me.confirm();
  await phone.text(/^もう一度お試しください。/).waitFor();
  // A press within a second of the answer would get the same answer.
  await phone.page.waitForTimeout(1000);
  await me.confirm();
  // With both addresses failing, the app can do no more than ask the member to look at the points
  // before trying again.
  await phone.text(/ポイントが減っていなければ/).waitFor();
  // The same fault with times set to 0 is lifted. The next press therefore gets a real answer.
  for (const fault of [exchange, history]) await phone.control('next', { ...fault, times: 0 });
  // The member asks for one more, yet the count below rises by one in total. The press brings the
  // news of the earlier exchange and does not book another.
  await phone.button('もう1回交換する').click();
  await phone.text(/に交換しました/).waitFor();
  assert.equal((await me.booked()).uses, uses + 1);
});

test('rewards that cannot be had are not said to be none, and come with the connection', async (context) => {
  const phone = await openPhone(context, { expectedErrors: /Failed to (fetch|load)/ });
  await signIn(phone.page);
  const me = hands(phone);
  await phone.setOnline(false);
  await me.open();
  await phone.button('リトライ').waitFor();
  await phone.setOnline(true);
  // Nobody presses the retry button. The rewards load because the connection is back.
  await phone.text(VOUCHER).waitFor();
});

test('after an exchange, the coupons that can be used are still in front', async (context) => {
  const { phone, me } = await openRewards(context);
  await phone.page.evaluate(() => window.__phone.openLink('pelorin://coupon'));
  const usable = phone.page.getByRole('tab', { name: '使えるクーポン', selected: true });
  // The coupon page has to be in place before the rewards open above it, as the last step checks
  // that this page and its tab come back.
  await usable.waitFor();
  await me.open();
  await me.choose(VOUCHER);
  await me.exchange();
  await me.confirm();
  await me.read();
  await phone.page.getByTestId('reward_list').waitFor({ state: 'detached' });
  await usable.waitFor();
});

test('a price that has changed is read before it is paid', async (context) => {
  const { phone, me } = await openRewards(context);
  await me.choose(VOUCHER);
  // The price rises from 1000 to 1100 while the phone still shows the old one. The first press
  // gives the notice, and the second opens the dialog with the new price.
  await phone.control('data', { coupons: { 'coupon-exchange-bill': { redeemSettings: { rewardAmount: 1100 } } } });
  await Promise.all([phone.told('交換の条件が変わりました。もう一度ご確認ください。'), me.exchange()]);
  await me.exchange();
  await phone.page.getByRole('dialog', { name: VOUCHER }).getByText('1100ポイント').waitFor();
});

test('a refused exchange says why and costs nothing', async (context) => {
  const { phone, me } = await openRewards(context);
  const before = await me.booked();
  await me.choose(VOUCHER);
  // The refusal is placed before the dialog opens, but it waits for a request to this path, which
  // the confirmation sends.
  await phone.control('next', { path: '/server/api/coupons/redeem', body: { status: 13, errorMsg: 'USED_UP' } });
  await me.exchange();
  await me.confirm();
  await phone.text('このクーポンは使用できません').waitFor();
  await phone.seen('reward_list').waitFor();
  assert.deepEqual(await me.booked(), before);
});

test('who has spent the points on another phone reads what is left after the refusal', async (context) => {
  const { phone, me } = await openRewards(context);
  await me.choose(VOUCHER);
  await me.exchange();
  const { members } = await phone.control<PlatformData>('data');
  const { accounts } = members['person-hanako']!;
  // The points are lowered while the dialog is open, so the phone still counts on the earlier
  // balance. The platform refuses the 1000 points, and the list must then show the 280.
  for (const balance of Object.values(accounts['account-hanako']!.balances)) balance.redeemable = 280;
  await phone.control('data', { members: { 'person-hanako': { accounts } } });
  await me.confirm();
  await phone.page.getByTestId('reward_list').waitFor();
  await phone.text(/^280/).first().waitFor();
});

test('goods for points are ordered, and the way back leads to them', async (context) => {
  const { phone, me } = await openRewards(context);
  await me.choose('ペロリンくんタオル');
  await me.exchange();
  await phone.text('お届け先を入力してください').waitFor();
  await phone.seen('btn_top_left').click();
  // Leaving the address form leads one step back to the chosen reward, where its exchange button
  // is, and not out of the rewards.
  await phone.text('お届け先を入力してください').waitFor({ state: 'detached' });
  await phone.seen('gift_redeem_button').waitFor();
});

test('goods whose price has changed during the order are not ordered', async (context) => {
  const { phone, me } = await openRewards(context);
  const { seen, text } = phone;
  const before = await me.booked();
  await me.choose('ペロリンくんタオル');
  await me.exchange();
  await seen('order_zipCode').fill('1500001');
  await seen('btn_look_up_address').click();
  await seen('order_givenName').fill('山田 花子');
  // The address arrives some time after the press on the look-up button. Going forward earlier
  // would send the form without it.
  await until(async () => (await seen('order_addressLine2').inputValue()) !== '');
  await seen('btn_order_forward').click();
  await text('東京都渋谷区神宮前').waitFor();
  // The price changes after the address was shown for checking and before the last press, the
  // latest moment at which the phone can hold an old price.
  await phone.control('data', { coupons: { 'coupon-exchange-towel': { redeemSettings: { rewardAmount: 600 } } } });
  await Promise.all([
    phone.told('交換の条件が変わりました。もう一度ご確認ください。'),
    seen('btn_order_forward').click(),
  ]);
  await text('600ポイント').waitFor();
  assert.deepEqual(await me.booked(), before);
});

test("gifts are exchanged on the tap service's page", async (context) => {
  const { phone, me } = await openRewards(context, [{ path: 'Constants.pointExchangeType', value: 'reward' }]);
  const before = await me.booked();
  await me.choose('和牛カルビ1皿');
  // The first call of the service's page is cut, so the member reads an error. The limit of one
  // lets the second press load the page.
  await phone.page.route(/QUARVEL_DOMAIN/, (route) => route.abort(), { times: 1 });
  await me.exchange();
  await phone.text('ネットワーク要求が失敗しました').waitFor();
  await me.exchange();
  await phone.site.getByRole('button', { name: '交換する' }).click();
  await me.isHome();
  // This gift costs 300 points. The confirmation was given on the service's page, so the
  // platform's numbers show that it got through.
  assert.equal((await me.booked()).points, before.points - 300);
});

/** An edition without a coupon tab. */
const rewardTab = {
  path: 'Enums.TAB_POSITION',
  value: { STORES: 0, POINT: 1, HOME: 2, INBOX: 3, REWARD: 4, DEFAULT: 2, DEFAULT_NOT_LOGIN: 2 },
};
const onTapService = { path: 'Constants.usingPointExchangeByQuarvel', value: true };

test("coupons are exchanged on the tap service's page", async (context) => {
  const { phone, me } = await openRewards(context, [onTapService]);
  const { points, uses } = await me.booked();
  await me.choose(VOUCHER);
  await me.exchange();
  // The press is made inside the service's page. Back at home, the voucher counts as one use and
  // 1000 points, just as in the app's own dialog.
  await phone.site.getByRole('button', { name: '使用する' }).click();
  await me.isHome();
  assert.deepEqual(await me.booked(), { points: points - 1000, uses: uses + 1 });
  await me.open();
  await phone.text(new RegExp(`^${points - 1000}$`)).waitFor();
});

test('the code of a store exchanges one there, and leads back to the rewards of a tab', async (context) => {
  // Both settings are needed: the service's page offers the code reader, and the tab gives the
  // rewards a place to come back to.
  const { phone, me } = await openRewards(context, [onTapService, rewardTab]);
  const { page } = phone;
  const { points, uses } = await me.booked();
  await me.choose(VOUCHER);
  await me.exchange();
  await phone.button('QRコード読み取り').click();
  // The code is held up once the camera picture is on the page, as there is nothing to read it
  // before.
  await page.locator('video').waitFor();
  await holdCode(page, 'PLRSHOP001');
  await me.read();
  // Here the rewards are a tab, so the road ends on their list with the new points and does not
  // wait for the home tab.
  await phone.text(new RegExp(`^${points - 1000}$`)).waitFor();
  assert.deepEqual(await me.booked(), { points: points - 1000, uses: uses + 1 });
});

test('in a tab of their own the rewards stay in front after an exchange', async (context) => {
  const { phone, me } = await openRewards(context, [
    rewardTab,
    { path: 'Layout.multiCategoryPointExchange', value: true },
    { path: 'Layout.isSupportTwoLinePointEx', value: true },
  ]);
  const { points } = await me.booked();
  // This is a category with the same name as the page.
  const category = phone.page.getByRole('tab', { name: 'ポイント交換' });
  await category.click();
  assert.equal(await category.locator('img').count(), 0, 'categories have no pictures');
  await me.choose(VOUCHER);
  // Text that does not fit makes the content higher than the button: 60 in a button of 48 would
  // fail, 48 in 48 passes.
  const isWhole = (button: Element) => button.scrollHeight <= button.clientHeight;
  assert.ok(await phone.seen('gift_redeem_button').evaluate(isWhole), 'a price of two lines fits the button');
  await me.exchange();
  await me.confirm();
  await me.read();
  // The remaining points are read without opening the rewards again, which shows that their tab
  // has stayed in front.
  await phone.text(new RegExp(`^${points - 1000}$`)).waitFor();
});
