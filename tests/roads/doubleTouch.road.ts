import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Locator } from 'playwright-core';

import type { PlatformData } from '#preview/data';

import { openPhone, type Phone, sizes } from './phone';
import { readMessages } from './sendMessage';
import { signIn } from './signIn';
import { until } from './until';

/** A phone whose clock can be stopped, so that the machine's speed does not change the pauses between touches. */
async function openStoppable(context: TestContext) {
  const phone = await openPhone(context, { size: 'small', query: 'gallery=none' });
  await phone.page.emulateMedia({ reducedMotion: 'reduce' });
  await phone.page.clock.install();
  await phone.control('remote-config', {
    PELORIN_resources: [
      // Members can pick up goods.
      { path: 'Constants.useMultipleTakeout', value: true },
      { path: 'Enums.BOTTOM_BUTTONS_STORES_VIEW', value: [{ type: 'search_area', title: 'title_search_area' }] },
    ],
  });
  await phone.reopen();
  return phone;
}

/** A finger that always touches the place where the middle of the target is at the beginning. */
async function fingerOn(target: Locator) {
  const { x, y, width, height } = (await target.boundingBox())!;
  return () => target.page().touchscreen.tap(x + width / 2, y + height / 2);
}

async function openCoupons(phone: Phone): Promise<void> {
  await readMessages(phone);
  await signIn(phone.page);
  await phone.page.getByRole('tab', { name: 'クーポン', exact: true }).click();
}

const accountOf = async ({ control }: Phone) =>
  (await control<PlatformData>('data')).members['person-hanako']!.accounts['account-hanako']!;

/** Touches several times where the second button comes up in place of the first, and once more after a look. */
async function insist(phone: Phone, first: string | RegExp, second: string, booked: () => Promise<number>) {
  const { page, button } = phone;
  const before = await booked();
  await button(first).waitFor();
  // By then nothing moves any more.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 2000);
  const touch = await fingerOn(button(first));
  for (let touches = 0; touches < 6; touches++) {
    await touch();
    await page.clock.runFor(300);
  }
  // While it books, the button has another name, or the page is covered.
  await button(second).waitFor();
  assert.equal(await booked(), before);
  await page.clock.runFor(1000);
  await touch();
  await page.clock.resume();
  await until(async () => (await booked()) === before + 1);
}

test('who touches a coupon several times does not use it, and the next press counts', async (context) => {
  const phone = await openStoppable(context);
  await openCoupons(phone);
  const uses = async () => (await accountOf(phone)).couponUses.length;
  await insist(phone, /^使用する お会計から500円引き/, '使用済みにする', uses);
});

test('who touches the last step of an order several times does not order, and the next press counts', async (context) => {
  const phone = await openStoppable(context);
  await openCoupons(phone);
  const { page, seen, button } = phone;
  // Tall enough for the list to draw all its coupons.
  await page.setViewportSize({ ...sizes.small, height: 2400 });
  await button(/^\S+ 秘伝のもみだれ プレゼント$/).click();
  await page.setViewportSize(sizes.small);
  await seen('delivery_at_store').click();
  await seen('btn_order_forward').click();
  await seen('order_store_store-002').click();
  await insist(phone, '次へ', '決定', async () => (await accountOf(phone)).orders.length);
});

test('what only opens something counts at once, also at the same place', async (context) => {
  const phone = await openStoppable(context);
  const { page, text, seen, button, back } = phone;
  /** Waits until the target stands still and nothing covers it. */
  const reach = (target: Locator) => target.hover({ trial: true });
  await openCoupons(phone);
  const coupon = text('和牛カルビ1皿プレゼント');
  await reach(coupon);
  const touchCoupon = await fingerOn(coupon);
  for (let times = 0; times < 2; times++) {
    await touchCoupon();
    await seen('coupon_item_detail_button_0').waitFor();
    await back();
    await reach(coupon);
  }

  await page.getByRole('tab', { name: '店舗情報', exact: true }).click();
  await button('エリアから店舗を探す').click();
  const area = text('新宿・渋谷・原宿');
  await reach(area);
  const touchArea = await fingerOn(area);
  await touchArea();
  await reach(text('焼肉 ペロリン 新宿東口店'));
  await touchArea();
  await button('予約する').waitFor();
});
