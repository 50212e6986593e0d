import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import type { PlatformData } from '#preview/data';

import type {} from '../../src/platform/phoneControls.web';
import type {} from '../navigation';
import { fingersOn } from './fingers';
import { openPhone, type sizes } from './phone';
import { signIn } from './signIn';

type Size = keyof typeof sizes;
const bothSizes: Size[] = ['usual', 'small'];

/** The app with these remote values from its first start on; a sheet without controls starts none. */
async function openVariant(
  context: TestContext,
  size: Size,
  values: { [path: string]: unknown },
  more: { expectedErrors?: RegExp } = {},
) {
  const phone = await openPhone(context, { size, query: 'gallery=none', ...more });
  const entries = Object.entries(values).map(([path, value]) => ({ path, value }));
  await phone.control('remote-config', { PELORIN_resources: entries });
  await phone.reopen();
  return phone;
}

const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true }).last();
const button = (page: Page, name: string) => page.getByRole('button', { name }).filter({ visible: true }).last();
const openTab = (page: Page, tab: string) => page.getByTestId(`tabbaritem-${tab}`).click();
const links = (page: Page) => page.evaluate(() => window.__phone.links);

const searchButtons = ['search_area', 'search_map'].map((type) => ({ type, title: `title_${type}` }));

for (const size of bothSizes) {
  test(`a visitor finds a store by its area, calls it, books there and sees the way (${size})`, async (context) => {
    const { page } = await openVariant(context, size, { 'Enums.BOTTOM_BUTTONS_STORES_VIEW': searchButtons });
    await page.evaluate(() => window.__phone.setPosition(null));
    await openTab(page, 'STORES');
    await button(page, 'エリアから店舗を探す').click();
    await text(page, '横浜・みなとみらい').click();
    await text(page, '炭火 ペロリン 桜木町店').click();

    // In the tab, where nobody can keep favourites.
    await button(page, '03-0129-1032').click();
    await button(page, '地図アプリで開く').click();
    const opened = await links(page);
    assert.equal(opened[0], 'tel:03-0129-1032');
    assert.match(opened[1] ?? '', /\/maps\?q=35\.44955,139\.63035$/);
    assert.equal(await button(page, 'お気に入り店舗に登録').count(), 0);
    await button(page, '予約する').click();
    await page.frameLocator('iframe').last().getByText('桜木町店').first().waitFor();
  });

  test(`a member keeps a favourite and gives it up again (${size})`, async (context) => {
    const { page, control } = await openVariant(context, size, {
      'Enums.NAVIGATION_BUTTON': { LEFT: { type: 'menu' }, RIGHT: { type: 'stores' } },
    });
    const favourites = async () => {
      const { members } = await control<PlatformData>('data');
      const hanako = Object.values(members).find(({ email }) => email.startsWith('hanako'))!;
      return Object.values(hanako.accounts).flatMap(({ favouriteStoreIds }) => favouriteStoreIds);
    };
    const before = await favourites();
    await signIn(page);
    await button(page, '店舗情報').click();
    await button(page, 'エリアから店舗を探す').click();
    await text(page, '大宮・浦和・川越').click();
    await text(page, '焼肉 ペロリン 浦和店').click();

    const add = button(page, 'お気に入り店舗に登録');
    const heart = button(page, 'お気に入り店舗 削除する');
    await control('next', { path: '/api/stores/store-', body: { status: 1, errorMsg: 'error_has_occurred' } });
    await add.click();
    const alert = page.getByRole('alert').filter({ hasText: 'エラーが発生しました' });
    await alert.waitFor();
    assert.deepEqual(await favourites(), before);
    await alert.waitFor({ state: 'detached' });
    await add.click();
    await heart.waitFor();
    assert.equal((await favourites()).length, before.length + 1);

    await page.evaluate(() => window.__phone.setOnline(false));
    await heart.click();
    await text(page, 'インターネット接続できません').waitFor();
    assert.equal(await page.getByRole('dialog').count(), 0);
    await page.evaluate(() => window.__phone.setOnline(true));
    await heart.click();
    await page.getByRole('dialog').getByRole('button', { name: '削除する' }).click();
    await add.waitFor();
    assert.deepEqual(await favourites(), before);
  });

  test(`the nearest stores on the map and in the sheet beneath it (${size})`, async (context) => {
    const { page } = await openVariant(context, size, {
      'Enums.TAB_POSITION': { SEARCH_STORES_MAP: 0, HOME: 1, DEFAULT: 1, DEFAULT_NOT_LOGIN: 1 },
      'Constants.useFloatingPinButton': true,
    });
    await page.evaluate(() => window.__phone.setPosition(null));
    await signIn(page);
    await openTab(page, 'SEARCH_STORES_MAP');
    // Without a position there are stores all the same, and the button says what would help.
    await button(page, '新宿東口店').waitFor();
    await button(page, '現在地を表示').click();
    await page.getByRole('dialog').getByRole('button', { name: '許可しない' }).click();

    await page.evaluate(() => window.__phone.setPosition({ latitude: 35.4655, longitude: 139.6189 }));
    await button(page, '桜木町店').waitFor();
    const pin = await page.getByRole('button', { name: '会員PINを取得' }).elementHandle();
    const pinIsLifted = (isLifted: boolean) =>
      page.waitForFunction(
        ([element, wanted]) => innerHeight - element!.getBoundingClientRect().bottom > 130 === wanted,
        [pin, isLifted] as const,
      );
    await pinIsLifted(true);
    await (await fingersOn(page)).drag(button(page, 'お近くの店舗'), [30, 2], [0, -200]);
    await pinIsLifted(false);
    await button(page, '桜木町店').click();
  });

  test(`stores by genre and brand (${size})`, async (context) => {
    const { page } = await openVariant(context, size, {
      'Layout.useCustomStoreListLayout': true,
      'Enums.CUSTOMER_STORE_LIST_SEGMENT': ['store_segment_genre', { key: 'store_segment_brand', numColumns: 2 }],
    });
    await openTab(page, 'STORES');
    await button(page, '冷麺・定食').click();
    await text(page, 'ペロリン食堂 神田店').click();
    await button(page, '03-0129-1011').waitFor();
    await button(page, '戻る').click();
    await page.getByTestId('segment_item_store_segment_brand').click();
    await button(page, '炭火 ペロリン').click();
    await text(page, '炭火 ペロリン 恵比寿店').click();
    await button(page, '03-0129-1020').waitFor();
  });

  test(`a delivery address by postcode and by pin (${size})`, async (context) => {
    const { page } = await openPhone(context, { size, entry: 'tests/navigation.tsx' });
    await page.getByTestId('tabbaritem-HOME').waitFor();
    const find = (type: 'ZipCodeOrAddress' | 'Location') =>
      page.evaluate((wanted) => window.navigationService.navigate('FindAddress', { type: wanted }), type);
    const chosen = () =>
      page.evaluate(() => window.appState().user.deliveryAddresses.find(({ selected }) => selected)?.address);
    const field = page.getByRole('textbox').filter({ visible: true });

    await find('ZipCodeOrAddress');
    await field.fill('9999999');
    await button(page, '検索').click();
    await page.getByText('該当するお届け先が見つかりませんでした').waitFor();
    await field.fill('1500043');
    await button(page, '検索').click();
    await button(page, '東京都渋谷区道玄坂').click();
    await field.waitFor({ state: 'detached' });
    assert.equal(await chosen(), '東京都渋谷区道玄坂');

    await page.evaluate(() => window.__phone.setPosition(null));
    await find('Location');
    await button(page, '設定').waitFor();
    await page.evaluate(() => window.__phone.setPosition({ latitude: 35.7301, longitude: 139.7183 }));
    await text(page, '東京都豊島区東池袋').waitFor();
    // Beyond all that the platform knows the place from before does not count any more.
    await page.evaluate(() => window.__phone.setPosition({ latitude: 43.0621, longitude: 141.3544 }));
    await text(page, '配達エリア外です').waitFor();
    assert.equal(await button(page, 'ここに届ける').count(), 0);
    // Without a network nobody knows whether anybody delivers there; with one it is looked up by itself.
    await page.evaluate(() => window.__phone.setOnline(false));
    await page.evaluate(() => window.__phone.setPosition({ latitude: 35.6712, longitude: 139.7651 }));
    await text(page, 'ネットワーク要求が失敗しました').waitFor();
    await page.evaluate(() => window.__phone.setOnline(true));
    await text(page, '東京都中央区銀座').waitFor();
    await button(page, 'ここに届ける').click();
    await button(page, 'ここに届ける').waitFor({ state: 'detached' });
    assert.equal(await chosen(), '東京都中央区銀座');
  });
}

test('the map of the nearest stores begins at the member, whose position comes after the first stores', async (context) => {
  const { page } = await openVariant(context, 'small', {
    'Enums.TAB_POSITION': { SEARCH_STORES_MAP: 0, HOME: 1, DEFAULT: 1, DEFAULT_NOT_LOGIN: 1 },
  });
  await page.evaluate(() => window.__phone.setPosition({ latitude: 35.4655, longitude: 139.6189 }));
  await signIn(page);
  await openTab(page, 'SEARCH_STORES_MAP');
  await page.waitForFunction(() => {
    const marker = document.querySelector('.leaflet-marker-icon[aria-label$="横浜西口店"]')?.getBoundingClientRect();
    return marker && marker.left > 0 && marker.right < innerWidth && marker.top > 0 && marker.bottom < innerHeight;
  });
});

for (const hasSegments of [false, true]) {
  test(`the store of the last visit comes first, ${hasSegments ? 'above the segments' : 'in the list'}`, async (context) => {
    const { page, control } = await openVariant(context, 'small', { 'Layout.useCustomStoreListLayout': hasSegments });
    const { members, stores } = await control<PlatformData>('data');
    const hanako = Object.values(members).find(({ email }) => email.startsWith('hanako'))!;
    const [account] = Object.values(hanako.accounts);
    const last = Object.values(stores).at(-1)!;
    const visited = { accounts: { [account!.id]: { checkedInStoreId: last.id } } };
    await control('data', { members: { [hanako.id]: visited } });
    await signIn(page);
    await openTab(page, 'STORES');
    const place = page.getByTestId(hasSegments ? 'store_item_row_0' : 'store_last_checkin');
    await place.getByText(last.namePublic).click();
    await button(page, '地図アプリで開く').waitFor();
  });
}

const setOnline = (page: Page, on: boolean) => page.evaluate((value) => window.__phone.setOnline(value), on);

/** The alert that there is no connection comes, and goes. */
async function hearsOfNoConnection(page: Page): Promise<void> {
  const alert = page.getByRole('alert').filter({ hasText: 'インターネット接続できません' });
  await alert.waitFor();
  await alert.waitFor({ state: 'detached' });
}

for (const size of bothSizes) {
  test(`without a network the stores are still there, and a search says what it lacks (${size})`, async (context) => {
    const { page } = await openVariant(context, size, { 'Enums.BOTTOM_BUTTONS_STORES_VIEW': searchButtons });
    await openTab(page, 'STORES');
    await page.getByTestId('store_item_view_0').waitFor();
    await setOnline(page, false);
    await button(page, 'エリアから店舗を探す').click();
    await hearsOfNoConnection(page);
    await page.getByTestId('store_item_view_0').click();
    await button(page, '地図アプリで開く').waitFor();
    await button(page, '戻る').click();

    await setOnline(page, true);
    await button(page, 'エリアから店舗を探す').click();
    await text(page, '横浜・みなとみらい').waitFor();
    await setOnline(page, false);
    await text(page, '横浜・みなとみらい').click();
    await hearsOfNoConnection(page);
    await setOnline(page, true);
    await text(page, '横浜・みなとみらい').click();
    await text(page, '炭火 ペロリン 桜木町店').waitFor();
  });
}

test('stores of a genre come by themselves when the network is back', async (context) => {
  const { page } = await openVariant(context, 'small', {
    'Layout.useCustomStoreListLayout': true,
    'Enums.CUSTOMER_STORE_LIST_SEGMENT': ['store_segment_genre'],
  });
  await openTab(page, 'STORES');
  const genre = button(page, '冷麺・定食');
  await genre.waitFor();
  await setOnline(page, false);
  await genre.click();
  await hearsOfNoConnection(page);
  await setOnline(page, true);
  await text(page, 'ペロリン食堂 神田店').waitFor();
});

for (const way of ['エリア', 'マップ']) {
  test(`a new member begins with a favourite store, found by ${way}`, async (context) => {
    const { page, control } = await openVariant(
      context,
      way === 'エリア' ? 'small' : 'usual',
      { 'Constants.showHomeView': true, 'Constants.enablePlatformRegisterFlow': true },
      // The platform knows the account that the app has not heard of.
      { expectedErrors: /status of 400/ },
    );
    let hasChosen = false;
    await page.route('**/sessions/me/info', async (route) => {
      const response = await route.fetch();
      const answer = await response.json();
      await route.fulfill({ response, json: hasChosen ? answer : { ...answer, accounts: [] } });
    });
    await signIn(page, 'taro@pelorin.example');
    await button(page, `${way}から店舗を探す`).click();
    hasChosen = true;
    if (way === 'エリア') {
      await text(page, '銀座・東京・新橋').click();
      await text(page, '炭火 ペロリン 銀座本店').click();
    } else await button(page, '炭火 ペロリン 銀座本店').click();
    await openTab(page, 'HOME');
    const { members } = await control<PlatformData>('data');
    const taro = Object.values(members).find(({ email }) => email.startsWith('taro'))!;
    const kept = Object.values(taro.accounts).flatMap(({ favouriteStoreIds }) => favouriteStoreIds);
    assert.ok(kept.includes('store-008'), kept.join());
  });
}
