/*
 * Follows a signed-in member's point card through payments, lost connections, refusals and a
 * second account. Most roads sign in through openCard, whose returned actions work on the same
 * page, and change the platform through the phone's control addresses. What the card shows is then
 * compared with what was booked. Faults are set up before the gesture that should meet them and
 * taken away before the next step, because a route stays in force until it is removed.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator, Route } from 'playwright-core';

import type { PlatformData } from '#preview/data';

import type {} from '../navigation';
import { fingersOn } from './fingers';
import { allGone } from './inFront';
import { openPhone, type Phone } from './phone';
import { readMessages } from './sendMessage';
import { signIn } from './signIn';
import { until } from './until';

/** Chromium reports each refused or lost request as an error of the page. */
const expectedErrors = /Failed to load resource/;

/** The card of a signed-in member, and the actions on it. */
async function openCard(phone: Phone) {
  const { page, control, seen, text, back } = phone;
  const openTab = () => seen('tabbaritem-POINT').click();
  await readMessages(phone);
  await signIn(page);
  await openTab();
  const me = {
    openTab,
    // Exact, so that 60 is not found inside a longer text such as 1260.
    balance: (points: number) => text(String(points), { exact: true }),
    /** Leaves the page that shows this. Fingers only reach the card after the page has gone. */
    async back(shown: Locator) {
      await back();
      await allGone(shown);
    },
    openHistory: () => seen('btn_point_history').click(),
    history: page.getByTestId('point_history_list_view'),
    async pull() {
      const { height, width } = page.viewportSize()!;
      const x = width / 2;
      // On the small phone, 568 high, the fingers go from about 170 down to 511.
      await (
        await fingersOn(page)
      ).move([
        [x, 0.3 * height],
        [x, 0.9 * height],
      ]);
    },
    /** Shows a PIN. The till reads it to book the payment. */
    async pay(paid: number) {
      await seen('btn_top_right').click();
      const pins = async () => Object.keys((await control<PlatformData>('data')).pins);
      // The PIN gets to the platform some time after the press, so the till must wait until one is
      // listed. A road that paid twice would have to tell the new PIN from an old one, since the
      // first listed is taken.
      await until(async () => (await pins()).length > 0);
      const [pin] = await pins();
      await control('till', { pin, paid });
    },
  };
  return me;
}

for (const size of ['usual', 'small'] as const) {
  test(`a member follows their points (${size} phone)`, async (context) => {
    const phone = await openPhone(context, { size, expectedErrors });
    const { page, seen, text, setOnline, told } = phone;
    const me = await openCard(phone);
    await me.balance(1280).waitFor();
    await me.pay(5000);
    // The payment of 5000 brings 50 points: 1280 + 50 = 1330.
    await me.balance(1330).waitFor();

    // The wait starts before the pull. Started afterwards, it could miss a request that had
    // already gone out.
    const refreshed = page.waitForRequest('**/retailers/*/media*');
    await me.pull();
    await refreshed;

    await me.openHistory();
    const newest = me.history.getByText('1330');
    await newest.waitFor();
    await me.back(me.history);

    const rankDetail = page.getByRole('heading', { name: 'ランク詳細', includeHidden: true });
    await setOnline(false);
    // The rank page takes its picture from the network. With the phone offline and these requests
    // cut, the message has to appear. Both are undone before the picture is awaited.
    await page.route('**/_media/**', (route) => route.abort());
    await seen('btn_rank_detail').click();
    await rankDetail.waitFor();
    await text('インターネット接続できません').waitFor();
    await page.unroute('**/_media/**');
    await setOnline(true);
    await page.getByRole('img', { name: 'ランク詳細' }).waitFor();
    await me.back(rankDetail);

    await setOnline(false);
    // Listening comes first in the list, so a message that shows only briefly is not missed.
    await Promise.all([told('インターネット接続できません'), me.pull()]);
    await me.openHistory();
    // What the phone has stored appears at once.
    await newest.waitFor();
    await me.back(me.history);
    await setOnline(true);

    // At the till without a network, or with a failing platform, the member sees the last known card.
    await page.route('**/server/**', (route) => route.abort());
    // The page is loaded anew while requests to the platform are cut, so the 1330 below has to
    // come from what the phone has stored.
    await phone.reopen();
    await me.openTab();
    await me.balance(1330).waitFor();
    await Promise.all([told(/ネットワーク|もうしばらく/), me.pull()]);
    assert.ok(await me.balance(1330).isVisible());
  });

  test(`card and history stay when the platform refuses to tell more, or is cut off (${size} phone)`, async (context) => {
    const phone = await openPhone(context, { size, expectedErrors });
    const { page, told } = phone;
    const me = await openCard(phone);
    await me.balance(1280).waitFor();
    await me.openHistory();
    const newest = me.history.getByText('1280');
    await newest.waitFor();
    await me.back(me.history);

    // The HTTP answer itself succeeds. The refusal is in the status of its body, which is another
    // path through the app than a lost request.
    const refuse = (route: Route) => route.fulfill({ json: { status: 1, errorMsg: 'REFUSED' } });
    await page.route('**/sessions/me/info*', refuse);
    await Promise.all([told('エラーが発生しました。'), me.pull()]);
    assert.ok(await me.balance(1280).isVisible());
    const faults: [(route: Route) => Promise<void>, string][] = [
      [refuse, 'エラーが発生しました。'],
      [(route) => route.abort(), 'ネットワーク要求が失敗しました'],
    ];
    // The same history is opened under both faults. The route is removed at the end of a round, so
    // that the second fault does not meet the first one's handler.
    for (const [answer, words] of faults) {
      await page.route(/\/histories/, answer);
      await me.openHistory();
      await told(words);
      assert.ok(await newest.isVisible());
      await me.back(me.history);
      await page.unroute(/\/histories/);
    }
  });
}

test('an edition’s card shows where the member stands, and leads there', async (context) => {
  const phone = await openPhone(context, { entry: 'tests/navigation.tsx', size: 'small' });
  const { page, seen } = phone;
  await seen('btn_require_login').waitFor();
  // The login button awaited above shows that the app is running. The layout is set before the
  // card is opened, so that the card is built with its ranking strip.
  await page.evaluate(() => window.loadLayouts({ pointLayout: { stateDetailRanking: { show: true, style: {} } } }));
  await openCard(phone);
  const standing = seen('btn_ranking_1');
  await standing.getByText('位').waitFor();
  // It covers nothing, not even on short phones.
  await page.waitForFunction(
    (strip) => {
      const rings = [...document.querySelectorAll('svg:has(circle)')].filter((ring) => ring.checkVisibility());
      // Without a visible ring, Math.max of nothing gives -Infinity. The check for more than 0
      // then keeps waiting instead of passing on an empty card.
      const lowest = Math.max(...rings.map((ring) => ring.getBoundingClientRect().bottom));
      return lowest > 0 && lowest <= strip!.getBoundingClientRect().top;
    },
    await standing.elementHandle(),
  );
  await standing.click();
  await page.getByRole('tab', { name: 'ポイント', exact: true, selected: true }).waitFor();
  await seen('ranking').waitFor();
});

test('a member of two retailers sees the account on which something was booked', async (context) => {
  const phone = await openPhone(context, { expectedErrors });
  const { members, retailers, currencies } = await phone.control<PlatformData>('data');
  const member = Object.values(members).find(({ email }) => email.startsWith('hanako'))!;
  const [retailer] = Object.values(retailers);
  const [account] = Object.values(member.accounts);
  const points = Object.values(currencies).find(({ priority }) => priority === 1)!.id;
  // A patch that names nothing but the balance. The rest of the second account has to survive it,
  // as the road later looks for its ID 20000001.
  const second = (redeemable: number) => ({
    members: { [member.id]: { accounts: { second: { balances: { [points]: { redeemable, earned: redeemable } } } } } },
  });
  await phone.control('data', {
    retailers: { second: { ...retailer, id: 'second', name: '海鮮ペロリン' } },
    members: {
      [member.id]: {
        accounts: { second: { ...account, id: 'second', retailerId: 'second', logicalId: '20000001', history: [] } },
      },
    },
  });
  // The second account has 10 points before the card opens, and the card still shows the 1280 of
  // the first. Only the later rise from 10 to 60, with the card open, brings the second account to
  // the front.
  await phone.control('data', second(10));
  const me = await openCard(phone);
  await me.balance(1280).waitFor();
  await phone.control('data', second(60));
  await me.balance(60).waitFor();
  await phone.text('ID 20000001').waitFor();

  // The history belongs to this account, and the page says that it is empty.
  await me.openHistory();
  await phone.seen('point_history_empty_view').waitFor();
});
