/*
 * Walks a signed-in member through ordering goods with a coupon, redeeming several uses at once
 * and playing the lottery, and compares the screen with what the platform has booked.
 * `openCoupons` prepares the phone and returns the member's actions, whose reads ask the platform
 * anew. To provoke trouble, requests are answered, delayed or cut off on the way, and these
 * interferences have to be in place before the button that sends the request is pressed.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { PlatformData } from '#preview/data';

import { leavePages } from './leavePages';
import { openPhone, type Phone, sizes } from './phone';
import { signIn } from './signIn';
import { until } from './until';

const orderPath = '**/server/api/shopping/orders/place';

/** The coupons of a signed-in member, in an edition where members can pick up goods. */
async function openCoupons(phone: Phone) {
  const { page, control, seen, button, text } = phone;
  // Set before `reopen`, as the app has to start with this value to offer picking up at a store.
  await control('remote-config', { PELORIN_resources: [{ path: 'Constants.useMultipleTakeout', value: true }] });
  await phone.reopen();
  await signIn(page);
  await page.getByRole('tab', { name: 'クーポン', exact: true }).click();
  const account = async () => {
    const { members } = await control<PlatformData>('data');
    return members['person-hanako']!.accounts['account-hanako']!;
  };
  /** Holds the button for a moment, as slow fingers do: the page must not move under them. */
  const goOn = () => seen('btn_order_forward').click({ delay: 250 });
  return {
    account,
    goOn,
    async giveAddress() {
      await seen('order_zipCode').fill('1500001');
      await seen('btn_look_up_address').click();
      await seen('order_givenName').fill('山田 花子');
      // The look-up fills the address line some time after the click returns. Going on earlier
      // would send an incomplete address.
      await until(async () => (await seen('order_addressLine2').inputValue()) !== '');
      await goOn();
      await text('東京都渋谷区神宮前').waitFor();
    },
    /** The button on the coupon's ticket. */
    async press(title: string) {
      await page.getByRole('tab', { name: '使えるクーポン' }).click();
      // Takes any single word before the title, since the button says 申し込む for some coupons and
      // 使用する for others. The title goes into the pattern as it is, so brackets or a plus in it
      // would act as pattern signs.
      await button(new RegExp(`^\\S+ ${title}$`)).click();
    },
    usesLeft: async (couponId: string) =>
      Object.values((await account()).claims).find((claim) => claim.couponId === couponId)?.usesLeft,
  };
}

test('a name is engraved, or nothing is ordered', async (context) => {
  const phone = await openPhone(context);
  const { page, seen, text } = phone;
  const refused = { status: 7 };
  /** Answers the search for the product in the platform's place. */
  let answer: object | undefined = refused;
  // Reads `answer` anew for each request, so one route serves the refusals and, once it is
  // undefined, lets requests reach the platform.
  await page.route('**/server/api/shopping/products/search', (route) =>
    answer ? route.fulfill({ json: answer }) : route.continue(),
  );
  const me = await openCoupons(phone);
  const before = (await me.account()).orders.length;
  // The height makes the list draw the wanted ticket. The usual size returns before the form is
  // filled in, so the form is tested as a member sees it.
  await page.setViewportSize({ ...sizes.usual, height: 2400 });
  await me.press('名入れマイトング');
  await page.setViewportSize(sizes.usual);
  await seen('engraving').fill('はなこ');
  await seen('engraving_repeated').fill('はなこ');
  await me.goOn();
  await text('刻印するお名前', { exact: true }).waitFor();
  await me.goOn();
  await me.giveAddress();
  const withoutOptions = { status: 0, data: [{ id: 'product-tongs' }] };
  for (const [json, reason] of [
    [refused, 'エラーが発生しました'],
    [withoutOptions, 'この商品は名入れできない'],
  ] as const) {
    answer = json;
    await me.goOn();
    const alert = text(reason);
    await alert.waitFor();
    assert.equal((await me.account()).orders.length, before);
    // Waits until the alert is gone, so the next round cannot take the old one for its own.
    await alert.waitFor({ state: 'hidden' });
  }

  answer = undefined;
  await me.goOn();
  await page.getByRole('dialog').getByText('お申し込みを受け付けました').waitFor();
  assert.equal((await me.account()).orders[0]?.items[0]?.optionInput, 'はなこ');
});

test('who leaves an order before it is refused hears of it, with its name', async (context) => {
  const phone = await openPhone(context, { expectedErrors: /status of 400/ });
  const { page, seen, text } = phone;
  const me = await openCoupons(phone);
  await page.setViewportSize({ ...sizes.usual, height: 2400 });
  await me.press('秘伝のもみだれ プレゼント');
  await page.setViewportSize(sizes.usual);
  await seen('delivery_at_store').click();
  await me.goOn();
  await seen('order_store_store-002').click();
  await me.goOn();
  await text(/^内容をご確認/).waitFor();
  // The second of delay gives time to change to the home tab before the 400 arrives, so the news
  // must reach the member outside the order's page.
  await phone.control('next', { path: '/api/shopping/orders/place', delay: 1000, status: 400, body: { status: 20 } });
  await me.goOn();
  await page.getByRole('tab', { name: 'ホーム' }).click();
  await text('「秘伝のもみだれ プレゼント」のお申し込み').waitFor();
  await text(/の分は、完了していません/).waitFor();
});

test('who never hears the answer of a draw is led to the prize', async (context) => {
  const phone = await openPhone(context, { expectedErrors: /Failed to load resource/ });
  const { page, button, text } = phone;
  const me = await openCoupons(phone);
  await page.setViewportSize({ ...sizes.usual, height: 2400 });
  await me.press('ペロリンくじ');
  await page.route('**/server/api/coupons/redeem', async (route) => {
    // Lets the platform book the draw, then drops the answer. With the history failing as well,
    // the app cannot learn the outcome.
    await route.fetch();
    await route.abort();
  });
  const history = { path: '/api/coupons/redeemed/mine', status: 500, times: 99 };
  await phone.control('next', history);
  await button('PLAY', { exact: true }).click();
  await text(/^もう一度お試しください/).waitFor();
  // Zero times ends the failures, so the history can be read again.
  await phone.control('next', { ...history, times: 0 });
  await text(/に抽選しました。\n当たっていれば/).waitFor();
  await button('OK').click();
  await page.getByRole('tab', { name: '使えるクーポン', selected: true }).waitFor();
  await text(/【当選】特選和.*1皿プレゼント/).waitFor();
  // One draw costs one use: 3 are left here, and 2 after the two draws of the lottery test.
  assert.equal(await me.usesLeft('coupon-lottery'), 3);
});

for (const size of ['usual', 'small'] as const) {
  test(`a coupon's goods are sent or picked up, and ordered once (${size} phone)`, async (context) => {
    const phone = await openPhone(context, { size, expectedErrors: /Failed to load resource/ });
    const { page, seen, text } = phone;
    const me = await openCoupons(phone);
    // Tall enough for the list to draw all its coupons.
    await page.setViewportSize({ ...sizes[size], height: 2400 });
    const before = (await me.account()).orders.length;

    await me.press('名入れマイトング');
    await page.setViewportSize(sizes[size]);
    await seen('engraving').fill('はなこ😀★');
    await seen('engraving_repeated').fill('はなこ');
    // The two fields differ here even without the emoji. It is dropped from the first one, so
    // はなこ😀★ and はなこ★ agree once the second has its star.
    assert.ok(await seen('btn_order_forward').isDisabled());
    await seen('engraving_repeated').fill('はなこ★');
    await me.goOn();
    await text('刻印するお名前', { exact: true }).waitFor();
    await me.goOn();
    await me.giveAddress();
    // Booked, but the answer is lost.
    await page.route(
      orderPath,
      async (route) => {
        // Books the order before the answer is cut off. The route acts once, so a repeated request
        // reaches the platform and must not add a second order.
        await route.fetch();
        await route.abort();
      },
      { times: 1 },
    );
    await me.goOn();
    await page.getByRole('dialog').getByText('お申し込みを受け付けました').waitFor();
    const [order, ...others] = (await me.account()).orders;
    // New orders stand first. As many as before must follow the newest, which proves that exactly
    // one was added.
    assert.equal(others.length, before);
    assert.deepEqual([order?.fulfillment, order?.items[0]?.optionInput], ['DELIVERY', 'はなこ★']);
    await seen('btn_close_order_popup').click();

    await page.setViewportSize({ ...sizes[size], height: 2400 });
    await me.press('秘伝のもみだれ プレゼント');
    await page.setViewportSize(sizes[size]);
    await seen('delivery_at_store').click();
    await me.goOn();
    await seen('order_store_store-002').click();
    await me.goOn();
    await text('内容をご確認ください').waitFor();
    await me.goOn();
    await seen('btn_close_order_popup').click();
    const [pickUp] = (await me.account()).orders;
    assert.deepEqual([pickUp?.fulfillment, pickUp?.pickupStoreId], ['PICK_UP', 'store-002']);
    await page.getByRole('tab', { name: '利用履歴', selected: true }).waitFor();
  });

  test(`three of five uses are spent at once (${size} phone)`, async (context) => {
    const phone = await openPhone(context, { size });
    const { seen, text } = phone;
    const me = await openCoupons(phone);
    await me.press('ドリンク1杯サービス');
    const plus = seen('btn_plus');
    // The count starts at 0: five steps up reach the 5 uses that are left, where plus is disabled,
    // and two down give 3. A sixth click would wait in vain for the button to be enabled.
    for (let use = 0; use < 5; use++) await plus.click();
    assert.ok(await plus.isDisabled());
    await seen('btn_minus').click();
    await seen('btn_minus').click();
    // The double tap must count once, so 5 - 3 = 2 uses are left.
    await seen('btn_redeem_quantity').dblclick();
    await text('3回分').waitFor();
    await seen('btn_plus').waitFor({ state: 'detached' });
    assert.equal(await me.usesLeft('coupon-pair'), 2);
  });

  test(`the lottery is won and lost (${size} phone)`, async (context) => {
    const phone = await openPhone(context, { size });
    const { page, button } = phone;
    const me = await openCoupons(phone);
    await page.setViewportSize({ ...sizes[size], height: 2400 });
    const play = async () => {
      await me.press('ペロリンくじ');
      await page.getByRole('heading', { name: '抽選' }).waitFor();
      await button('PLAY', { exact: true }).click();
    };
    // Longer than the app waits for the record of the use. The prize arrives together with the delayed coupons.
    await phone.control('next', { path: '/api/coupons/eligible/mine', delay: 6000 });
    await play();
    await page.getByRole('dialog').getByText('1皿プレゼント').waitFor();
    await page.getByRole('dialog').getByRole('button', { name: '閉じる' }).click();
    await page.getByRole('heading', { name: '抽選' }).waitFor({ state: 'detached' });

    await leavePages(phone);
    await play();
    // "Back" does nothing before the draw is over.
    await button('戻る').click();
    await page.getByRole('heading', { name: '抽選' }).waitFor({ state: 'detached' });
    // The second draw loses, so no prize dialog may stand there, yet its use is spent like the
    // first.
    assert.equal(await page.getByRole('dialog').count(), 0);
    assert.equal(await me.usesLeft('coupon-lottery'), 2);
  });
}
