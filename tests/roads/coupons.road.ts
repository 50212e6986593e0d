/*
 * Uses coupons from the list and from their page and holds what the app shows against what the
 * platform has booked, also when answers are late, refused or lost. `hands` gathers the member's
 * taps and a count of booked uses, and `openCoupons` signs in and opens the tab with them. The
 * `troubles` table describes one disturbance per entry, and a single loop plays them on the same
 * phone: count the uses, arrange the disturbance, confirm, compare. The last tests treat lists
 * that are missing or still loading, where the app must not claim that there are no coupons.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Route } from 'playwright-core';

import type { PlatformData } from '#preview/data';

import { leavePages } from './leavePages';
import { openPhone, type Phone, sizes } from './phone';
import { readMessages } from './sendMessage';
import { signIn } from './signIn';
import { until } from './until';

const WELCOME = '和牛カルビ1皿プレゼント';
const BEER = '生ビール 半額';
const BILL = 'お会計から500円引き';
const BENTO = '焼肉弁当 お届け料無料';

/** The member's actions with coupons. */
function hands({ page, control, text, title, button }: Phone) {
  const me = {
    openTab: () => page.getByRole('tab', { name: 'クーポン', exact: true }).click(),
    segment: (name: string) => page.getByRole('tab', { name, exact: true }).click(),
    /** The button on the coupon's ticket. */
    press: (coupon: string) => button(`使用する ${coupon}`).click(),
    confirm: () => button('使用済みにする').click(),
    /** The record of the use is in front. */
    seesRecord: async (coupon: string) => {
      await title(coupon).waitFor();
      await text('ご利用日').waitFor();
      assert.equal(await page.getByRole('dialog').count(), 0);
    },
    /** How many uses of the coupon the platform has booked. */
    async booked(couponId: string): Promise<number> {
      const { members } = await control<PlatformData>('data');
      // Counts in the platform's data, not on the screen, so it also shows a use whose answer
      // never reached the app.
      const uses = members['person-hanako']!.accounts['account-hanako']!.couponUses;
      return uses.filter((use) => use.couponId === couponId).length;
    },
  };
  return me;
}

/**
 * Returns the actions with the coupon tab already in front. Tests that have to interfere before
 * the tab opens call `hands` themselves.
 */
async function openCoupons(phone: Phone): Promise<ReturnType<typeof hands>> {
  const me = hands(phone);
  await signIn(phone.page);
  await me.openTab();
  return me;
}

for (const size of ['usual', 'small'] as const) {
  test(`coupons are used from the list and from their page, and stand in the history (${size} phone)`, async (context) => {
    const phone = await openPhone(context, { size });
    const me = await openCoupons(phone);
    // Beer has uses in the history from the start, so its count is compared with this one, while
    // the welcome coupon starts at none.
    const before = await me.booked('coupon-beer');

    await me.press(WELCOME);
    // The staff read what they are to give.
    await phone.page.getByRole('dialog').getByRole('heading', { name: WELCOME }).waitFor();
    await me.confirm();
    await me.seesRecord(WELCOME);
    await leavePages(phone);
    await me.segment('使えるクーポン');
    await phone.text(BEER).click();
    await phone.seen('coupon_item_detail_button_0').click();
    await me.confirm();
    await me.seesRecord(BEER);
    await leavePages(phone);

    // After a use, the history is in front.
    await phone.page.getByRole('tab', { name: '利用履歴', selected: true }).waitFor();
    // The newest use comes first: beer, used last, at place 0 and the welcome coupon at place 1.
    for (const [place, title] of [BEER, WELCOME].entries())
      await phone.seen(`coupon_list_item_${place}_used`).getByText(title).waitFor();
    assert.deepEqual([await me.booked('coupon-welcome'), await me.booked('coupon-beer')], [1, before + 1]);
  });

  test(`the code of a used coupon is there for the till, and comes back from its record (${size} phone)`, async (context) => {
    const phone = await openPhone(context, { size });
    const { page } = phone;
    await phone.control('remote-config', {
      PELORIN_resources: [{ path: 'Layout.showHumanCodePopupAfterUseCoupon', value: true }],
    });
    await phone.reopen();
    const me = await openCoupons(phone);
    await me.press(BILL);
    await me.confirm();
    const card = page.getByRole('dialog');
    // The digits stand apart in the picture's name and together as 4901234500016 in the text,
    // which is checked when the code is opened again from the record.
    await card.getByRole('img', { name: '4 9 0 1 2 3 4 5 0 0 0 1 6' }).waitFor();
    // Lets through 00:15:00 as well as 00:14:58, as the countdown may have moved on before the
    // text is read.
    await card.getByText(/^00:1[45]:\d\d$/).waitFor();
    await phone.seen('btn_close').click();
    await me.seesRecord(BILL);
    // This also works offline, because the coupon is already used.
    await phone.setOnline(false);
    await phone.text('QRコードの有効時間').click();
    await card.getByText('4901234500016').waitFor();
  });

  test(`a tapped notification and a link lead to the coupons (${size} phone)`, async (context) => {
    const phone = await openPhone(context, { size });
    const { page } = phone;
    await signIn(page);
    const data = { referenceId: 'coupon-beer', referenceType: 'COUPON' };
    await page.evaluate((sent) => window.__phone.push(sent as never, { tapped: true }), { messageId: '1', data });
    await page.getByRole('tab', { name: 'クーポン', exact: true, selected: true }).waitFor();
    await phone.title(BEER).waitFor();

    await page.getByRole('tab', { name: 'ホーム' }).click();
    await page.evaluate(() => window.__phone.openLink('pelorin://coupon'));
    await page.getByRole('tab', { name: 'クーポン', exact: true, selected: true }).waitFor();
  });
}

const redeemPath = '**/server/api/coupons/redeem';

/**
 * One entry of the table. The title finds the ticket on the screen, and the coupon's id finds its
 * claims and uses on the platform, so both must belong to the same coupon.
 */
interface Trouble {
  title: string;
  couponId: string;
  /** Interferes with the requests between the app and the platform from now on. */
  arrange: (phone: Phone) => Promise<unknown>;
  /** What the member reads. If unset, they see the record of the use. */
  told?: string;
  act?: (phone: Phone, me: ReturnType<typeof hands>) => Promise<unknown>;
}

/**
 * Prepares a refusal for the next use: the HTTP status is 400, and the platform's own status, 13
 * or 20 below, travels in the body.
 */
const refuse =
  (status: number, errorMsg: string) =>
  ({ control }: Phone) =>
    control('next', { path: '/api/coupons/redeem', status: 400, body: { status, errorMsg } });

/** The preview's own `drop` is no use here: Chromium silently repeats a request when its connection breaks. */
const lose =
  (isBooked: boolean, times = 1) =>
  ({ page }: Phone) =>
    page.route(
      redeemPath,
      async (route) => {
        // Decides what the lost answer hides: with `isBooked` the platform receives the request
        // and spends the use. Without it nothing is booked, and another attempt of the app has to
        // do it.
        if (isBooked) await route.fetch();
        await route.abort();
      },
      { times },
    );

/** A coupon that the member gets for these cases. */
const prize = { id: 'prize', couponId: 'coupon-prize-drink', usesLeft: 1, timesUsed: 0 };

/** Each case has its own coupon, because the app refuses to repeat a request within seconds of its answer. */
const troubles: { [name: string]: Trouble } = {
  'no answer': { title: WELCOME, couponId: 'coupon-welcome', arrange: lose(false) },
  'cut off after the booking': { title: '希少部位の盛り合わせ 20%OFF', couponId: 'coupon-sumibi', arrange: lose(true) },
  slow: {
    title: BILL,
    couponId: 'coupon-bill',
    arrange: ({ control }) => control('next', { path: '/api/coupons/redeem', delay: 3000 }),
  },
  'refused as used up': {
    title: BENTO,
    couponId: 'coupon-delivery',
    arrange: refuse(13, 'any'),
    told: 'このクーポンは使用できません',
  },
  'refused for another reason': {
    title: '冷麺 大盛り無料',
    couponId: 'coupon-lunch',
    arrange: refuse(20, 'TIMED_OUT'),
    told: '接続に時間がかかっています。通信環境をお確かめください。',
  },
  'a second tap': {
    title: BEER,
    couponId: 'coupon-beer',
    arrange: async () => undefined,
    act: ({ button }) => button('使用済みにする').dblclick(),
  },
  'another phone was faster': {
    title: '【当選】お好きなドリンク1杯',
    couponId: prize.couponId,
    async arrange({ control }) {
      const { members } = await control<PlatformData>('data');
      const account = members['person-hanako']!.accounts['account-hanako']!;
      const use = { ...prize, id: 'use-elsewhere', claimId: prize.id, storeId: '', at: Date.now() };
      // Takes the claim's last use and puts the matching record in front of the others, as the
      // newest one. The ticket has been pressed by then, so the app learns of this when it asks
      // for the use.
      const news = { claims: { prize: { usesLeft: 0 } }, couponUses: [use, ...account.couponUses] };
      await control('data', { members: { 'person-hanako': { accounts: { 'account-hanako': news } } } });
    },
    told: 'このクーポンは使用できません',
  },
  'the app is closed in the middle': {
    title: '店長のおすすめホルモン 1皿無料',
    couponId: 'coupon-horumon',
    // Booked, but the answer never comes.
    arrange: ({ page }) => page.route(redeemPath, async (route) => void (await route.fetch()), { times: 1 }),
    async act(phone, me) {
      const before = await me.booked('coupon-horumon');
      await me.confirm();
      // Waits for the booking first. Restarting earlier could stop the request before it reaches
      // the platform, and nothing would be left to find after the restart.
      await until(async () => (await me.booked('coupon-horumon')) > before);
      await phone.reopen();
    },
    told: 'に使用しました',
  },
};

test('whatever happens on the way, app and platform agree on what was used', async (context) => {
  const phone = await openPhone(context, { expectedErrors: /Failed to load resource/ });
  const { page } = phone;
  // Tall enough for the lists to draw all their coupons.
  await page.setViewportSize({ ...sizes.usual, height: 4000 });
  await readMessages(phone);
  const account = { claims: { prize } };
  await phone.control('data', { members: { 'person-hanako': { accounts: { 'account-hanako': account } } } });
  const me = await openCoupons(phone);

  // The cases run one after another on one phone, so each leaves its dialogs closed for the next.
  // A distinct coupon per case keeps their counts apart.
  for (const [name, { title, couponId, arrange, told, act }] of Object.entries(troubles)) {
    await context.test(name, async () => {
      await leavePages(phone);
      await me.segment('使えるクーポン');
      await me.press(title);
      // Read before `arrange`, because the faster phone books its use there. Read later, that use
      // would be missing from the difference.
      const before = await me.booked(couponId);
      await arrange(phone);
      // An alert disappears after a moment, so start to wait for it before the press.
      await Promise.all([told && phone.text(told).waitFor(), act ? act(phone, me) : me.confirm()]);
      if (!told) await me.seesRecord(title);
      if (told === 'に使用しました') {
        await phone.button('OK').click();
        await me.openTab();
      }
      await page.getByRole('dialog').waitFor({ state: 'detached' });

      const { members } = await phone.control<PlatformData>('data');
      const { claims, couponUses } = members['person-hanako']!.accounts['account-hanako']!;
      const now = Date.now();
      // A claim without `expiresAt` compares as undefined < now, which is false, so it counts as
      // not expired. The same comparison below keeps it out of the expired ones.
      const isLeft = Object.values(claims).some(
        (claim) => claim.couponId === couponId && claim.usesLeft > 0 && !(claim.expiresAt! < now),
      );
      const expired = Object.values(claims).filter((claim) => claim.couponId === couponId && claim.expiresAt! < now);
      const uses = couponUses.filter((use) => use.couponId === couponId).length;
      assert.ok(uses <= before + 1, 'used twice');
      // A use must be booked where the record is shown, where the restarted app tells of it, and
      // where the other phone made it. In the two refusals the count stays as it was.
      assert.equal(uses > before, !told || couponId === 'coupon-horumon' || name.startsWith('another'));

      await leavePages(phone);
      // What the lists must show follows from the platform. Spending a claim's only use takes its
      // ticket away and adds one entry to the history, where expired claims stand beside the uses.
      for (const [segment, count] of [
        ['使えるクーポン', isLeft ? 1 : 0],
        ['利用履歴', uses + expired.length],
      ] as const) {
        await me.segment(segment);
        await page.getByRole('tab', { name: segment, selected: true }).waitFor();
        const entries = phone.seen('coupon_list_view').getByText(title, { exact: true });
        await until(async () => (await entries.count()) === count);
      }
    });
  }
});

test('the next use is a new one, though the app was closed right after the last', async (context) => {
  const phone = await openPhone(context);
  await readMessages(phone);
  const me = await openCoupons(phone);
  const before = await me.booked('coupon-beer');
  // Two rounds of the same coupon: the count must be before + 1, then before + 2. If the restarted
  // app took the second use for a repetition of the first, it would stay at before + 1.
  for (const uses of [1, 2]) {
    await me.press(BEER);
    await me.confirm();
    await me.seesRecord(BEER);
    assert.equal(await me.booked('coupon-beer'), before + uses);
    await phone.reopen();
    await me.openTab();
  }
});

test('the open page of a coupon tells when a use that was never answered has been booked', async (context) => {
  const phone = await openPhone(context, { expectedErrors: /Failed to load resource/ });
  const { page } = phone;
  const me = await openCoupons(phone);
  const before = await me.booked('coupon-beer');
  // The title may also stand in a hidden list, so only what is visible is taken, and the first of
  // those.
  await page.getByText(BEER).filter({ visible: true }).first().click();
  // As often as the app asks for the result before it lets the member continue.
  await lose(true, 4)(phone);
  await phone.seen(/^coupon_item_detail_button_/).click();
  await me.confirm();
  await phone.text(/に使用しました/).waitFor();
  await phone.button('OK').click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await me.seesRecord(BEER);
  // The lost requests were passed on to the platform, up to four of them, yet together they make
  // one use.
  assert.equal(await me.booked('coupon-beer'), before + 1);
});

const eligible = '/api/coupons/eligible/mine';

test('while the lists cannot be had, a used coupon has its record and its code, and is not offered again', async (context) => {
  const phone = await openPhone(context, { expectedErrors: /Failed to (fetch|load)/ });
  const { page, text, button, control } = phone;
  await control('remote-config', {
    PELORIN_resources: [{ path: 'Layout.showHumanCodePopupAfterUseCoupon', value: true }],
  });
  await phone.reopen();
  const me = await openCoupons(phone);
  await text(BEER).waitFor();
  const lists = /coupons\/(eligible|redeemed|expired)\/mine/;
  // Aborts the three lists but not the use itself, so a coupon can still be redeemed while none of
  // them can be refreshed.
  await page.route(lists, (route) => route.abort());
  // Tall enough for the list to draw all its coupons.
  await page.setViewportSize({ ...sizes.usual, height: 4000 });
  await me.press(BENTO);
  await me.confirm();
  await page.getByRole('dialog').getByRole('img', { name: 'P L R - D E L I - 3 0 0' }).waitFor();
  await phone.seen('btn_close').click();
  await me.seesRecord(BENTO);
  await leavePages(phone);
  // The platform's history cannot be read here, so this entry comes from the app's own knowledge
  // of the use.
  await phone.seen('coupon_list_item_0_used').getByText(BENTO).waitFor();
  await me.segment('使えるクーポン');
  await text(BEER).waitFor();
  assert.equal(await button(`使用する ${BENTO}`).count(), 0);

  await page.unroute(lists);
  // Going offline and back online makes the app fetch the lists again, now that they are no longer
  // aborted.
  await phone.setOnline(false);
  await phone.setOnline(true);
  await me.segment('利用履歴');
  // The use stands there once, before one of the last days.
  await phone.seen('coupon_list_item_1_used').getByText(BEER).waitFor();
});

test('coupons that cannot be had are not said to be none, and come with the connection or the next try', async (context) => {
  const phone = await openPhone(context, { expectedErrors: /Failed to (fetch|load)/ });
  const { page, text } = phone;
  const me = hands(phone);
  const retry = phone.button('リトライ');
  await signIn(page);
  await phone.setOnline(false);
  await me.openTab();
  await retry.waitFor();
  // The answer contains a message instead of a list.
  await phone.control('next', { path: eligible, body: { message: 'Closed for maintenance' } });
  // Waits from before the connection returns, since the app may ask at once. Pressing retry too
  // early could meet the prepared answer instead of the real list.
  const notice = page.waitForResponse(`**${eligible}*`);
  await phone.setOnline(true);
  await notice;
  await retry.click();
  await text(WELCOME).waitFor();

  await phone.control('next', { path: '/api/coupons/redeemed/mine', status: 500 });
  await me.segment('利用履歴');
  await retry.click();
  await text(BEER).waitFor();
});

test('coupons on their way are not said to be none, although there were none before', async (context) => {
  const phone = await openPhone(context);
  const { page, seen, text } = phone;
  const me = hands(phone);
  const none = text('クーポンはありません。');
  /** The platform only answers after the member has seen that the list is loading. */
  const openSlowly = async (answer: (route: Route) => Promise<void>) => {
    // A Promise runs its function at once, so `goOn` already holds the real `resolve` before the
    // route is set.
    let goOn = () => {};
    const seenWaiting = new Promise<void>((resolve) => (goOn = resolve));
    await page.route(`**${eligible}*`, (route) => seenWaiting.then(() => answer(route)));
    await me.openTab();
    await seen('coupon_list_view').getByRole('progressbar').waitFor();
    assert.equal(await none.count(), 0);
    goOn();
  };
  await signIn(page);
  await openSlowly((route) => route.fulfill({ json: { status: 0, data: [] } }));
  await none.waitFor();
  await page.getByRole('tab', { name: 'ホーム' }).click();
  await page.unroute(`**${eligible}*`);
  // The previous answer was an empty list. The app must still show that it is loading, instead of
  // repeating that there are none.
  await openSlowly((route) => route.continue());
  await text(WELCOME).waitFor();
});
