import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { PlatformData } from '#preview/data';

import { openPhone, sizes } from './phone';
import { readMessages } from './sendMessage';
import { signIn } from './signIn';
import { until } from './until';

/** For the next page to slide in. The second touch of a shaking hand comes as soon as that. */
const SLIDE = 400;

async function openCoupons(context: TestContext) {
  const phone = await openPhone(context, { size: 'small' });
  const { page, control, button } = phone;
  await page.emulateMedia({ reducedMotion: 'reduce' });
  // Members can pick up goods.
  await control('remote-config', { PELORIN_resources: [{ path: 'Constants.useMultipleTakeout', value: true }] });
  await phone.reopen();
  await readMessages(phone);
  await signIn(page);
  await page.getByRole('tab', { name: 'クーポン', exact: true }).click();
  return {
    ...phone,
    account: async () => {
      const { members } = await control<PlatformData>('data');
      return members['person-hanako']!.accounts['account-hanako']!;
    },
    /** Touches twice where the second button comes up in place of the first, and once more after a while. */
    async insist(first: string | RegExp, second: string, booked: () => Promise<number>) {
      const before = await booked();
      const box = (await button(first).boundingBox())!;
      const touch = () => page.touchscreen.tap(box.x + box.width / 2, box.y + box.height / 2);
      await touch();
      await button(second).waitFor();
      await page.waitForTimeout(SLIDE);
      await touch();
      await page.waitForTimeout(1000);
      assert.equal(await booked(), before);
      await touch();
      await until(async () => (await booked()) === before + 1);
    },
  };
}

test('who touches a coupon twice does not use it, and the next press counts', async (context) => {
  const { account, insist } = await openCoupons(context);
  await insist(/^使用する お会計から500円引き/, '使用済みにする', async () => (await account()).couponUses.length);
});

test('who touches the last step of an order twice does not order, and the next press counts', async (context) => {
  const { page, seen, button, account, insist } = await openCoupons(context);
  // Tall enough for the list to draw all its coupons.
  await page.setViewportSize({ ...sizes.small, height: 2400 });
  await button(/^\S+ 秘伝のもみだれ プレゼント$/).click();
  await page.setViewportSize(sizes.small);
  await seen('delivery_at_store').click();
  await seen('btn_order_forward').click();
  await seen('order_store_store-002').click();
  await insist('次へ', '決定', async () => (await account()).orders.length);
});
