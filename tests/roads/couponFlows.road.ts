import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { PlatformData } from '#preview/data';

import type {} from '../../src/platform/phoneControls.web';
import { openPhone, type Phone, sizes } from './phone';
import { signIn } from './signIn';

const orderPath = '**/server/api/shopping/orders/place';

/** The coupons of a member who is signed in, in an edition where goods can be picked up. */
async function openCoupons(phone: Phone) {
  const { page, control } = phone;
  await control('remote-config', { PELORIN_resources: [{ path: 'Constants.useMultipleTakeout', value: true }] });
  await phone.reopen();
  await signIn(page);
  await page.getByRole('tab', { name: 'クーポン', exact: true }).click();
  const seen = (id: string) => page.getByTestId(id).filter({ visible: true }).last();
  const account = async () => {
    const { members } = await control<PlatformData>('data');
    return members['person-hanako']!.accounts['account-hanako']!;
  };
  return {
    seen,
    account,
    goOn: () => seen('btn_order_forward').click(),
    /** The button on the coupon's ticket. */
    async press(title: string) {
      await page.getByRole('tab', { name: '使えるクーポン' }).click();
      await page.getByRole('button', { name: new RegExp(`^\\S+ ${title}$`) }).click();
    },
    usesLeft: async (couponId: string) =>
      Object.values((await account()).claims).find((claim) => claim.couponId === couponId)?.usesLeft,
    /** Past the records of what was used. */
    async backToLists() {
      const headings = page.getByRole('heading').filter({ visible: true });
      const way = page.getByRole('button', { name: '戻る' }).filter({ visible: true });
      while (await way.count()) {
        const titles = async () => (await headings.allTextContents()).join();
        const ofThisPage = await titles();
        await page.evaluate(() => window.__phone.back());
        while ((await titles()) === ofThisPage) await page.waitForTimeout(50);
      }
    },
  };
}

for (const size of ['usual', 'small'] as const) {
  test(`a coupon's goods are sent or picked up, and ordered once (${size} phone)`, async (context) => {
    const phone = await openPhone(context, { size, expectedErrors: /Failed to load resource/ });
    const { page } = phone;
    const me = await openCoupons(phone);
    // So tall that the list draws all its coupons.
    await page.setViewportSize({ ...sizes[size], height: 2400 });
    const before = (await me.account()).orders.length;

    await me.press('名入れマイトング');
    await page.setViewportSize(sizes[size]);
    await me.seen('engraving').fill('はなこ😀★');
    await me.seen('engraving_repeated').fill('はなこ');
    assert.ok(await me.seen('btn_order_forward').isDisabled());
    await me.seen('engraving_repeated').fill('はなこ★');
    await me.goOn();
    await page.getByText('刻印するお名前').filter({ visible: true }).last().waitFor();
    await me.goOn();
    await me.seen('order_zipCode').fill('1500001');
    await me.seen('btn_look_up_address').click();
    await me.seen('order_givenName').fill('山田 花子');
    await page.waitForFunction(() => {
      const lines = document.querySelectorAll<HTMLInputElement>('[data-testid=order_addressLine2]');
      return [...lines].some(({ value }) => value !== '');
    });
    await me.goOn();
    await page.getByText('東京都渋谷区神宮前').waitFor();
    // Booked, but the answer is lost.
    await page.route(
      orderPath,
      async (route) => {
        await route.fetch();
        await route.abort();
      },
      { times: 1 },
    );
    await me.goOn();
    await page.getByRole('dialog').getByText('お申し込みを受け付けました').waitFor();
    const [order, ...others] = (await me.account()).orders;
    assert.equal(others.length, before);
    assert.deepEqual([order?.fulfillment, order?.items[0]?.optionInput], ['DELIVERY', 'はなこ★']);
    await me.seen('btn_close_order_popup').click();

    await page.setViewportSize({ ...sizes[size], height: 2400 });
    await me.press('秘伝のもみだれ プレゼント');
    await page.setViewportSize(sizes[size]);
    await me.seen('delivery_at_store').click();
    await me.goOn();
    await me.seen('order_store_store-002').click();
    await me.goOn();
    await page.getByText('内容をご確認のうえ').filter({ visible: true }).waitFor();
    await me.goOn();
    await me.seen('btn_close_order_popup').click();
    const [pickUp] = (await me.account()).orders;
    assert.deepEqual([pickUp?.fulfillment, pickUp?.pickupStoreId], ['PICK_UP', 'store-002']);
    await page.getByRole('tab', { name: '利用履歴', selected: true }).waitFor();
  });

  test(`three of five uses are spent at once (${size} phone)`, async (context) => {
    const phone = await openPhone(context, { size });
    const { page } = phone;
    const me = await openCoupons(phone);
    await me.press('ドリンク1杯サービス');
    const plus = me.seen('btn_plus');
    for (let use = 0; use < 5; use++) await plus.click();
    assert.ok(await plus.isDisabled());
    await me.seen('btn_minus').click();
    await me.seen('btn_minus').click();
    await me.seen('btn_redeem_quantity').dblclick();
    await page.getByText('ご利用日').filter({ visible: true }).waitFor();
    await me.seen('btn_plus').waitFor({ state: 'detached' });
    assert.equal(await me.usesLeft('coupon-pair'), 2);
  });

  test(`the lottery is won and lost (${size} phone)`, async (context) => {
    const phone = await openPhone(context, { size });
    const { page } = phone;
    const me = await openCoupons(phone);
    await page.setViewportSize({ ...sizes[size], height: 2400 });
    const play = async () => {
      await me.press('ペロリンくじ');
      await page.getByRole('heading', { name: '抽選' }).waitFor();
      await page.getByRole('button', { name: 'PLAY', exact: true }).last().click();
    };
    // Longer than a use waits for its record: the prize is among the coupons that come then.
    await phone.control('next', { path: '/api/coupons/eligible/mine', delay: 6000 });
    await play();
    await page.getByRole('dialog').getByText('特選和牛 1皿プレゼント').waitFor();
    await page.getByRole('dialog').getByRole('button', { name: '閉じる' }).click();
    await page.getByRole('heading', { name: '抽選' }).waitFor({ state: 'detached' });

    await me.backToLists();
    await play();
    // There is no way back before the draw is over.
    await page.getByRole('button', { name: '戻る' }).filter({ visible: true }).click();
    await page.getByRole('heading', { name: '抽選' }).waitFor({ state: 'detached' });
    assert.equal(await page.getByRole('dialog').count(), 0);
    assert.equal(await me.usesLeft('coupon-lottery'), 2);
  });
}
