/*
 * Puts the app to sleep, changes the platform's data meanwhile and checks that the screen in front
 * shows the new state afterwards. The sleep helpers push the page's clock forward, so a minute
 * passes at once, and for that the clock must be installed first. Some steps let the time pass
 * under another page or tab instead of in the background. Within a test the steps share one phone
 * and its data, so a later step starts from what the earlier ones left there.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { PlatformData } from '#preview/data';

import { openPhone, type Phone } from './phone';
import { openShops } from './shops';
import { signIn } from './signIn';
import { until } from './until';

/**
 * Names only the part that changes. The tests count on the rest staying as it was: a claim patched
 * with nothing but `expiresAt` still shows its coupon later.
 */
const changeAccount = ({ control }: Phone, account: object) =>
  control('data', { members: { 'person-hanako': { accounts: { 'account-hanako': account } } } });

/** The app sleeps, by default for more than a minute, and meanwhile something changes. */
async function sleepWhile({ page }: Phone, change: () => Promise<unknown>, time = 61_000): Promise<void> {
  await page.evaluate(() => window.__phone.background());
  // Comes between going to the background and returning, so the app has to notice the change on
  // waking up.
  await change();
  await page.clock.fastForward(time);
  await page.evaluate(() => window.__phone.foreground());
}

/** The same, but the network comes only after this request has failed. */
async function sleepWithoutNetwork(phone: Phone, request: string, change: () => Promise<unknown>): Promise<void> {
  const { page } = phone;
  // Listens before the app wakes, as the request can fail before `sleepWhile` returns.
  const failure = page.waitForEvent('requestfailed', (failed) => failed.url().endsWith(request));
  await page.route('**/server/**', (route) => route.abort());
  await sleepWhile(phone, change);
  await failure;
  await page.unroute('**/server/**');
}

test('what is in front when the app wakes up is of today', async (context) => {
  // This page starts no app, so the very first contents can be refused.
  const phone = await openPhone(context, { query: 'gallery=none', expectedErrors: /Failed to load resource/ });
  const { page, control, text, button, seen } = phone;
  const openTab = (name: string) => page.getByRole('tab', { name }).click();
  await page.clock.install();
  await control('next', { path: '/server/api/cms/contents/search', body: { status: 1 } });
  const refusal = page.waitForResponse('**/cms/contents/search');
  await phone.reopen();
  await refusal;
  // Five seconds replace the default 61, so the refused contents have to be asked for again after
  // a short absence too.
  await sleepWhile(phone, async () => undefined, 5000);
  await button('毎月29日は肉の日').waitFor();

  await signIn(page);
  const { members, stores } = await control<PlatformData>('data');
  const { claims, balances } = members['person-hanako']!.accounts['account-hanako']!;

  await openTab('クーポン');
  const bill = button('使用する お会計から500円引き');
  await bill.waitFor();
  const changeClaim = (wanted: string, claim: object) => {
    // Claims are keyed by their own id, not by the coupon, so the coupon's claim is looked up
    // first.
    const { id } = Object.values(claims).find(({ couponId }) => couponId === wanted)!;
    return changeAccount(phone, { claims: { [id]: claim } });
  };
  await sleepWithoutNetwork(phone, '/coupons/eligible/mine', () =>
    changeClaim('coupon-bill', { expiresAt: Date.now() - 60_000 }),
  );
  await bill.waitFor({ state: 'detached' });
  // Under a page above the tabs.
  await seen('btn_top_left').click();
  await seen('btn_setting_profile_drawer').click();
  await button('編集').waitFor();
  // A day ahead by Node's clock. The page's clock has been pushed 66 seconds further by the two
  // sleeps (5 and 61), so an expiry only seconds away could already be past in the app.
  await changeClaim('coupon-bill', { expiresAt: Date.now() + 86_400_000 });
  // No sleep here: the time passes with the settings page on top, and `back` alone brings the
  // coupon tab to the front.
  await page.clock.fastForward(61_000);
  await phone.back();
  await bill.waitFor();
  // The member's other phone uses the coupon whose page is open.
  await text('和牛カルビ1皿プレゼント').click();
  const use = seen('coupon_item_detail_button_0');
  assert.ok(await use.isEnabled());
  await sleepWhile(phone, () => changeClaim('coupon-welcome', { usesLeft: 0 }));
  await page.getByLabel('現在は使用できません').waitFor();
  assert.ok(await use.isDisabled());

  await openTab('ポイント');
  const [currency, { redeemable }] = Object.entries(balances)[0]!;
  // Exact, because a balance such as 12 would otherwise also be found inside 120.
  const points = (count: number) => text(String(count), { exact: true });
  await points(redeemable).waitFor();
  // By then the app has stopped waiting for points.
  await page.clock.runFor(105_000);
  await sleepWhile(phone, () => changeAccount(phone, { balances: { [currency]: { redeemable: redeemable + 55 } } }));
  await points(redeemable + 55).waitFor();

  await openTab('店舗情報');
  const closed = text(/本日臨時休業/).first();
  const store = text(Object.values(stores)[0]!.namePublic).first();
  await store.waitFor();
  assert.equal(await closed.count(), 0);
  const write = (businessHours: string) =>
    control('data', { stores: Object.fromEntries(Object.keys(stores).map((store) => [store, { businessHours }])) });
  await sleepWhile(phone, () => write('本日臨時休業'));
  await closed.waitFor();
  // The page of one store.
  await store.click();
  await seen('scroll_store_detail_view').waitFor();
  await sleepWhile(phone, () => write('11:00-23:00'));
  await closed.waitFor({ state: 'detached' });
  await openTab('ポイント');
  // The stores change while their tab is hidden and the app stays awake, so returning to the tab
  // must bring the new hours.
  await write('本日臨時休業');
  await page.clock.fastForward(61_000);
  await openTab('店舗情報');
  await closed.waitFor();
});

test('delivery and takeout go by which stores take orders now', async (context) => {
  const phone = await openShops(context, 'usual', { 'Constants.takeOutWithSearchMapStore': false });
  const { page, control, text, openTab } = phone;
  const { stores } = await control<PlatformData>('data');
  const receive = (receiving: boolean) =>
    control('data', { stores: Object.fromEntries(Object.keys(stores).map((id) => [id, { receiving }])) });
  const deliver = text('ご利用になる店舗を選択してください');
  const pickUp = (disabled: boolean) => page.getByRole('button', { name: /歌舞伎町店/, disabled });
  await receive(false);
  await page.clock.install();
  await phone.reopen();
  await openTab('TAKEOUT');
  await pickUp(true).waitFor();

  await receive(true);
  // Five seconds and a change of tab, without any sleep, have to be enough for the new state to
  // show.
  await page.clock.fastForward(5000);
  await openTab('DELIVERY');
  await deliver.waitFor();
  await openTab('TAKEOUT');
  await pickUp(false).waitFor();

  await openTab('DELIVERY');
  await sleepWhile(phone, () => receive(false));
  await text('ただいまご注文を受け付けている店舗はありません。').waitFor();
});

test('a pass that was used up yesterday, and the places of the ranking', async (context) => {
  const phone = await openPhone(context);
  const { page, control, text } = phone;
  const resources = {
    'Enums.TAB_POSITION': { MEMBER_CARD: 0, RANKING: 1, HOME: 2, DEFAULT: 0, DEFAULT_NOT_LOGIN: 0 },
    'Enums.TAB_TITLE': { MEMBER_CARD: 'tab_member_card', RANKING: 'ranking', HOME: 'tab_home' },
    'Enums.SUBSCRIPTION_TAB_POSITION': 0,
    'Constants.enableSubscriptionQuantity': true,
  };
  const entries = Object.entries(resources).map(([path, value]) => ({ path, value }));
  await control('remote-config', { PELORIN_resources: entries });
  // With one use per period, a time of today leaves 1 - 1 = 0 uses, shown as あと0回, and an empty
  // list gives the use back.
  const usesToday = (times: number[]) =>
    changeAccount(phone, {
      contracts: { 'contract-lunch': { usesPerPeriod: 1, uses: { 'product-pass-salad': times } } },
    });
  await usesToday([Date.now()]);
  await page.clock.install();
  await phone.reopen();
  await signIn(page);
  const none = text(/あと0回/).first();
  await none.waitFor();
  await sleepWhile(phone, () => usesToday([]));
  await none.waitFor({ state: 'detached' });

  await page.getByTestId('tabbaritem-RANKING').click();
  // Reads the first number in front of 位 on the whole page, so "12 位" gives '12'. Without a match
  // it is undefined, which is why the ranking's text is awaited before `before` is taken.
  const place = async () => (await page.locator('body').innerText()).match(/(\d+)\s*位/)?.[1];
  await text(/位/).first().waitFor();
  const before = await place();
  await sleepWhile(phone, () => changeAccount(phone, { purchaseCount: 5000 }));
  // The old place may still stand there right after waking, so the comparison is repeated until it
  // differs.
  await until(async () => (await place()) !== before);
});
