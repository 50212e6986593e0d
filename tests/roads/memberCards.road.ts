/*
 * Takes a member through buying, using and cancelling cards and adding a face to them, often while
 * answers get lost or the connection fails. The tests share openCards, which prepares the
 * platform's data and resources, starts the app and adds helpers to the phone. They act through
 * the app's pages, while "control" makes a coming answer fail, vanish or come late, and reads what
 * the platform has really booked. So many of them compare two things: what the member sees, and
 * how many purchases or uses exist.
 */
import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { PlatformData } from '#preview/data';

import type {} from '../navigation';
import { holdCode } from './holdCode';
import { openPhone, type sizes } from './phone';
import { readMessages } from './sendMessage';
import { signIn } from './signIn';
import { until } from './until';

type Size = keyof typeof sizes;

/**
 * Makes the cards the first tab and the one that the app starts with, at position 0, and HOME the
 * second. The drawer's entries are ones that the helper "menu" presses by their key.
 */
const memberCardTab = [
  { path: 'Enums.TAB_POSITION', value: { MEMBER_CARD: 0, HOME: 1, DEFAULT: 0, DEFAULT_NOT_LOGIN: 0 } },
  { path: 'Enums.TAB_TITLE', value: { MEMBER_CARD: 'tab_member_card', HOME: 'tab_home' } },
  { path: 'Enums.SUBSCRIPTION_TAB_POSITION', value: 0 },
  { path: 'Constants.enableSubscriptionQuantity', value: true },
  { path: 'Enums.DRAWER_MENU_DEFAULT', value: [['contract', 'rarozi_rava']] },
];
const DRINKS = 'product-pass-drink';
const SALAD = 'product-pass-salad';
const bothSizes: Size[] = ['small', 'usual'];

/**
 * What a test can change about the app before its first start. Left out, it is the usual edition
 * with the tab for cards and without a camera.
 */
interface Variant {
  /** In addition to those of the tab. */
  resources?: { path: string; value: unknown }[];
  /**
   * Gives the browser an artificial camera, without which the tests that take a photo or scan a
   * code would find no video.
   */
  hasCamera?: boolean;
  /** With the other edition, a test cannot reach the app's pages and state directly. */
  isKitchen?: boolean;
}

/**
 * Opens the phone on a page that starts no app, so that the resources and the read messages are in
 * place before the app starts by "reopen". Signing in is left to the test, which can first change
 * the platform's data or make requests fail.
 */
async function openCards(context: TestContext, size: Size, { resources = [], hasCamera, isKitchen }: Variant = {}) {
  const expectedErrors = /Failed to load resource/;
  const phone = await openPhone(context, {
    size,
    browserArguments: hasCamera ? ['--use-fake-device-for-media-stream'] : undefined,
    ...(isKitchen ? { edition: 'tests/editions/kitchen' } : { entry: 'tests/navigation.tsx' }),
    query: 'gallery=none',
    expectedErrors,
  });
  const { control, seen, button, site } = phone;
  // The resources are stored under a name that depends on the edition. Those of the variant come
  // last, since withoutCardTab gives paths that the tab's list already has.
  await control('remote-config', {
    [isKitchen ? 'KITCHEN_resources' : 'PELORIN_resources']: [...memberCardTab, ...resources],
  });
  const { members } = await control<PlatformData>('data');
  const { id: memberId, accounts } = Object.values(members).find(({ email }) => email.startsWith('hanako@'))!;
  const accountId = Object.keys(accounts)[0]!;
  await readMessages(phone);
  await phone.reopen();
  // Asks the platform anew at each call, so a test sees bookings of which the app may not know
  // yet.
  const contracts = async () => (await control<PlatformData>('data')).members[memberId]!.accounts[accountId]!.contracts;
  const bought = async () => Object.values(await contracts()).filter(({ productId }) => productId === DRINKS).length;
  return {
    ...phone,
    memberId,
    contracts,
    /** How many cards for drinks the member has bought. */
    bought,
    /** Pays for a card for drinks, but the answer is lost. */
    async payUnheard() {
      await button(/ドリンクパス/).click();
      await button(/毎日一杯パス/).click();
      await button('購入する').click();
      await seen('agree_button').click();
      const pay = site.getByRole('button', { name: '支払う' });
      await pay.waitFor();
      // Set when the button to pay is there, so the loss falls on the payment itself. The platform
      // still books, and the app hears nothing.
      await control('next', { path: '/customer/views/shopping/payment', method: 'POST', drop: true });
      await pay.click();
      // Without this wait a test could close the app or cut the connection before the payment is
      // booked, and would then check another case.
      await until(async () => (await bought()) > 0);
    },
    /** Opens an entry of the drawer menu. */
    async menu(key: string) {
      await seen('btn_top_left').click();
      await seen(`btn_setting_${key}`).click();
    },
    member: async () => (await control<PlatformData>('data')).members[memberId]!,
    changeContracts: (contracts: object) =>
      control('data', { members: { [memberId]: { accounts: { [accountId]: { contracts } } } } }),
  };
}

for (const size of bothSizes) {
  test(`a card is bought once, though the app was closed before it heard of the payment, and gets a face (${size})`, async (context) => {
    const phone = await openCards(context, size);
    const { page, control, seen, button, text, bought, memberId } = phone;
    await control('data', { members: { [memberId]: { avatarMediaId: '' } } });
    await signIn(page);
    await phone.payUnheard();
    // The restarted app has to find out by itself that the purchase went through, and tells the
    // member before it shows the card.
    await phone.reopen();
    await text(/に完了しています/).waitFor();
    await button('OK').click();
    await text('毎日一杯パス').waitFor();
    await page.evaluate(() => window.navigationService.navigate('MemberCardCameraScreen'));
    await seen('face_guide').waitFor();
    assert.equal(await bought(), 1);
    // The waiting starts before the click, because the event could otherwise pass unnoticed.
    const chooser = page.waitForEvent('filechooser');
    await seen('btn_open_photo_library').click();
    await (await chooser).setFiles('preview/media/avatar-2.png');
    await seen('face_photo').waitFor();
    const save = button('登録する');
    // The request is refused by the status in the body of its answer. The photo has to stay, as
    // the second press sends it without choosing it again.
    await control('next', { path: '/api/registration/image/update', body: { status: 1 } });
    await save.click();
    await text('エラーが発生しました').waitFor();
    await save.click();
    await seen('face_photo').waitFor({ state: 'detached' });
    await text('毎日一杯パス').waitFor();
    assert.match((await phone.member()).avatarMediaId, /upload/);
  });

  test(`a card is used once, though the answer is lost, and counts down through a restart (${size})`, async (context) => {
    const phone = await openCards(context, size);
    const { page, control, seen, button, text, contracts, changeContracts } = phone;
    await signIn(page);
    await button(/使用する/).click();
    await seen('btn_member_use_subscrible').waitFor();

    // As often as the app asks.
    await control('next', { path: '/api/transactions/create', drop: true, times: 4 });
    // The four lost answers can all belong to this one press. The platform must book a single use
    // for them, which the length of 1 below checks.
    await seen('btn_member_use_subscrible').click();
    const card = page.getByRole('dialog', { name: '使用中の会員カード' });
    await card.getByRole('timer', { name: /^[45]:\d\d$/ }).waitFor();
    const uses = async () => (await contracts())['contract-lunch']!.uses;
    assert.equal((await uses())[SALAD]?.length, 1);

    // The phone restarts with a wrong clock. By the platform's clock, the card has one and a half minutes left.
    await changeContracts({ 'contract-lunch': { uses: { [SALAD]: [Date.now() - 210_000] } } });
    // A use lasts 300 seconds: 210 have passed and 90 are left. The phone's clock is 200 seconds
    // slow, so by it just 10 would have passed and the timer would show 4:50, which the pattern
    // for 0 or 1 minutes refuses.
    await page.addInitScript(() => {
      const { now } = Date;
      Date.now = () => now() - 200_000;
    });
    await phone.reopen();
    // The news have waited until the card was closed.
    await text(/に使用しました/).waitFor();
    await button('OK').click();
    await button(/使用中/).click();
    await card.getByRole('timer', { name: /^[01]:\d\d$/ }).waitFor();
    // These minutes pass on the platform alone, whose time the app takes from each answer.
    await page.route('**/server/**', async (route) => {
      const response = await route.fetch();
      const date = new Date(Date.now() + 120_000).toUTCString();
      await route.fulfill({ response, headers: { ...response.headers(), date } });
    });
    await card.waitFor({ state: 'detached' });
    await button(/使用する/).waitFor();
    await text('19').waitFor();
    assert.equal((await uses())[SALAD]?.length, 1);
    // A request may still be under way in the handler, and its failure at the end must not fail
    // the test.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
  });

  test(`a renewal ends when the platform says so, or when it has done so unheard (${size})`, async (context) => {
    const { page, control, seen, menu, button, text, setOnline, contracts } = await openCards(context, size);
    await signIn(page);
    await text('ランチ定期券').waitFor();
    await menu('contract');
    await text('自動更新中').waitFor();
    await button('解約する').click();
    // Offline the button to agree is disabled, and it must work again with the connection, as the
    // test presses it without opening the page anew.
    await setOnline(false);
    await text('インターネット接続できません').waitFor();
    assert.ok(await seen('agree_button').isDisabled());
    await setOnline(true);
    const path = '/api/shopping/account';
    await control('next', { path, method: 'POST', body: { status: 1 } });
    await seen('agree_button').click();
    await text('エラーが発生しました').waitFor();
    assert.equal((await contracts())['contract-lunch']?.renews, true);

    await control('next', { path, method: 'POST', drop: true });
    await seen('agree_button').click();
    await text('解約済み').waitFor();
    assert.equal((await contracts())['contract-lunch']?.renews, false);
    assert.equal(await button('解約する').count(), 0);
  });
}

test('a card is bought once, though the connection is lost for two seconds while it is paid', async (context) => {
  const { page, button, text, setOnline, bought, payUnheard } = await openCards(context, 'small');
  await signIn(page);
  await payUnheard();
  // Unlike in the test with a restart, the app keeps running here and has to find out about the
  // payment once it is online again.
  await setOnline(false);
  await page.waitForTimeout(2000);
  await setOnline(true);
  await text(/に完了しています/).waitFor();
  await button('OK').click();
  await page.getByRole('tab', { name: /MEMBER/ }).waitFor();
  await text('毎日一杯パス').waitFor();
  assert.equal(await bought(), 1);
});

test('a card is not sold a second time, though the platform lists the first purchase late', async (context) => {
  const { page, control, seen, button, text, site, bought } = await openCards(context, 'small');
  await signIn(page);
  const choose = async () => {
    await button(/ドリンクパス/).click();
    await button(/毎日一杯パス/).click();
    await button('購入する').click();
  };
  await choose();
  await seen('agree_button').click();
  const path = '/api/shopping/account/account-hanako/subscriptions';
  const pay = site.getByRole('button', { name: '支払う' });
  await pay.waitFor();
  // From here the platform's list of subscriptions is empty, for more requests than the app makes,
  // so the app cannot see there the card that was just paid. The number of purchases is read with
  // "control", which this does not touch.
  await control('next', { path, body: { status: 0, data: [] }, times: 99 });
  await pay.click();
  await choose();
  await seen('agree_button').click();
  await text('この会員カードはご購入済みです。').waitFor();
  await button(/ドリンクパス/).waitFor();
  await control('next', { path, times: 0 });
  assert.equal(await bought(), 1);
});

test('a further card is bought by brand, and stands among those that the member holds', async (context) => {
  const { page, text, button, site, seen, menu } = await openCards(context, 'small');
  await signIn(page);
  await text('ランチ定期券').waitFor();
  await page.evaluate(() => window.navigationService.navigate('SubscriptionFlow'));
  await text('ご利用いただける会員カード').waitFor();
  const buyMore = button(/会員カードを購入/);
  await buyMore.click();
  await button(/定額パス/).click();
  // The member already has this card.
  assert.ok(await seen('member_card_subscription_list_item_0').isDisabled());
  await button('戻る').click();
  await button(/ドリンクパス/).click();
  await button(/毎日一杯パス/).click();
  await button('購入する').click();
  await seen('agree_button').click();
  await site.getByRole('button', { name: '支払う' }).click();
  // The button to buy more is on the page where the purchase began, so its return shows that the
  // flow has led back there.
  await buyMore.waitFor();
  await text('毎日一杯パス').waitFor();

  // The pages of the purchase are closed, so "back" leads out.
  await button('戻る').click();
  await page.getByRole('tab', { name: /MEMBER/ }).waitFor();
  await menu('rarozi_rava');
  await text('下記の店舗で保管しています').waitFor();
  await text('HANAKO').waitFor();
});

test('a face is taken with the camera, and again when it was not good', async (context) => {
  const phone = await openCards(context, 'small', { hasCamera: true });
  const { page, control, seen, button, text, setOnline, memberId } = phone;
  await control('data', { members: { [memberId]: { avatarMediaId: '' } } });
  await signIn(page);
  await button('プロフィール写真').click();
  const shoot = async () => {
    // The width is 0 until the video knows its size, and before that there is no picture to take.
    await page.waitForFunction(() => (document.querySelector('video')?.videoWidth ?? 0) > 0);
    await seen('btn_take_photo').click();
    await seen('face_photo').waitFor();
  };
  await shoot();
  await button('撮り直す').click();
  await shoot();
  // Offline the photo has to be kept, so that the same button works later without another shot.
  await setOnline(false);
  await button('登録する').click();
  await text('インターネット接続できません').waitFor();
  await setOnline(true);
  await button('登録する').click();
  await seen('face_photo').waitFor({ state: 'detached' });
  assert.match((await phone.member()).avatarMediaId, /upload/);
});

test('a plan is used by scanning the code of a store, once though the answer is lost', async (context) => {
  const { page, control, button, text, contracts } = await openCards(context, 'small', { hasCamera: true });
  await signIn(page);
  await text('ランチ定期券').waitFor();
  await page.evaluate(() => window.navigationService.navigate('SubscriptionFlow'));
  await text('ご利用いただける会員カード').waitFor();
  const uses = async () => (await contracts())['contract-lunch']!.uses['product-pass-lunch']!.length;
  const before = await uses();
  const scan = async (code: string) => {
    await button('使用する').click();
    await page.locator('video').waitFor();
    await holdCode(page, code);
  };
  // Books nothing: the final count is just one above the count before both scans. The lost answer
  // is set up after this scan, so that it falls on the second.
  await scan('PLRSHOP999');
  await button('閉じる').click();

  await control('next', { path: '/api/transactions/create', drop: true });
  await scan('PLRSHOP001');
  await button('使用済み').waitFor();
  assert.equal(await uses(), before + 1);
});

/** Only the opened page asks for cards. */
const withoutCardTab = [
  { path: 'Enums.TAB_POSITION', value: { POINT: 0, DEFAULT: 0, DEFAULT_NOT_LOGIN: 0 } },
  { path: 'Enums.TAB_TITLE', value: { POINT: 'tab_point' } },
  { path: 'Enums.SUBSCRIPTION_TAB_POSITION', value: -1 },
];

test('a member who holds a card sees it first, though nothing has asked for cards before', async (context) => {
  const { page, text } = await openCards(context, 'small', { resources: withoutCardTab });
  await signIn(page);
  await page.evaluate(() => window.__phone.openLink('pelorin://subscription'));
  await text('ご利用いただける会員カード').waitFor();
  await text('ランチ定期券').waitFor();
});

test('contracts are found though nothing else has asked for cards, and are not denied before', async (context) => {
  const { page, control, menu, text, button } = await openCards(context, 'small', { resources: withoutCardTab });
  await signIn(page);
  // While the contracts are unknown the page has to offer a retry, not say that there are none.
  await control('next', { path: '/api/shopping/account/account-hanako/subscriptions', status: 500 });
  await menu('contract');
  await button('リトライ').click();
  await text('自動更新中').waitFor();
});

test('cards come with the connection, and stay when they cannot be fetched again', async (context) => {
  const { page, control, text, button, told, setOnline } = await openCards(context, 'small');
  // A count of 99 outlasts the app's own retries, and 0 ends the failures that are left.
  const fail = (operation: string, times?: number) =>
    control('next', { path: `/api/shopping/${operation}/search`, status: 500, times });
  await fail('products', 99);
  await signIn(page);
  await button('リトライ').waitFor();
  await setOnline(false);
  await text('インターネット接続できません').first().waitFor();
  await fail('products', 0);
  // The app shows cards by category, so it also needs the categories.
  await fail('categories');
  await setOnline(true);
  await text('ランチ定期券').waitFor();

  await fail('products', 99);
  await page.getByTestId('tabbaritem-HOME').click();
  await page.getByTestId('tabbaritem-MEMBER_CARD').click();
  await told('エラーが発生しました');
  await text('ランチ定期券').waitFor();
});

test('where each store has its button, only those that take member cards do, and one use is booked', async (context) => {
  const resources = [{ path: 'Layout.multipleStoreUsingSubscription', value: true }];
  const { page, control, text, seen, button, contracts } = await openCards(context, 'usual', { resources });
  const { stores } = await control<PlatformData>('data');
  const accepting = Object.values(stores).filter(({ memberCards }) => memberCards);
  // If all stores took cards, the count of buttons below would prove nothing.
  assert.notEqual(accepting.length, Object.keys(stores).length);
  await signIn(page);
  await text('ランチ定期券').waitFor();
  const open = () =>
    page.evaluate((productId) => {
      const [subscription] = window.appState().subscription.listSubscription;
      const isCheckSubscriptionStoreStatus = true;
      window.navigationService.navigate('MemberCardUsingScreen', {
        subscription: subscription!,
        productId,
        isCheckSubscriptionStoreStatus,
      });
    }, SALAD);
  await control('next', { path: '/api/shopping/stores/settings', body: { status: 1 } });
  await open();
  await button('リトライ').click();
  const buttons = seen('btn_member_use_subscrible');
  await buttons.first().waitFor();
  assert.equal(await buttons.count(), accepting.length);

  // The slow answer keeps the first use under way long enough to press another store's button
  // meanwhile.
  await control('next', { path: '/api/transactions/create', delay: 1500 });
  await buttons.nth(1).click();
  await page.waitForFunction(
    () => document.querySelectorAll('[data-testid=btn_member_use_subscrible][aria-disabled=true]').length > 0,
  );
  // Without "force" the click would wait until the button is enabled, which is after the answer,
  // and would not test the overlap.
  await buttons.first().click({ force: true });
  await page.getByRole('dialog', { name: '使用中の会員カード' }).waitFor();
  assert.equal((await contracts())['contract-lunch']?.uses[SALAD]?.length, 1);
});

test('a card that is used with one press counts down in its button, which shows it again', async (context) => {
  const { page, control, button, contracts } = await openCards(context, 'small', { isKitchen: true });
  await signIn(page);
  const uses = async () => (await contracts())['contract-lunch']!.uses['product-pass-lunch']!.length;
  const before = await uses();
  await control('next', { path: '/api/transactions/create', drop: true });
  await button('使用する').click();
  const card = page.getByRole('dialog', { name: '使用中の会員カード' });
  // Accepts 4 or 5 minutes left. On the second call the same use has to go on counting, and the
  // single booking checked at the end confirms that no new one began.
  const shown = () => card.getByRole('timer', { name: /^[45]:\d\d$/ }).waitFor();
  await shown();
  await card.getByRole('button', { name: '閉じる' }).click();
  await card.waitFor({ state: 'detached' });
  await button('使用中').click();
  await shown();
  assert.equal(await uses(), before + 1);
});
