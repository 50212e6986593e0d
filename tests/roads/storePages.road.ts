/*
 * Follows visitors and members through the store pages: search by area, map, genre and brand,
 * favourites, delivery addresses, and the same pages without a network or a position.
 * `openVariant` hands remote values to the app before its first start, while tests that navigate
 * directly open the entry `tests/navigation.tsx` instead. During a test, `window.__phone` plays
 * the device with its position, opened links and changes between background and foreground, and
 * `control` reads or changes the platform's data and prepares answers. Results are checked on the
 * screen and, where something is kept, in the platform's data or the app's state.
 */
import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import type { PlatformData } from '#preview/data';

import type {} from '../navigation';
import { fingersOn, touch } from './fingers';
import { openPhone, type sizes } from './phone';
import { signIn } from './signIn';

type Size = keyof typeof sizes;
const bothSizes: Size[] = ['usual', 'small'];
const OFFLINE = 'インターネット接続できません';

/** The app with these remote values from its very first start. The page `gallery=none` does not start it yet. */
async function openVariant(
  context: TestContext,
  size: Size,
  values: { [path: string]: unknown },
  { firstAnswer, ...more }: { expectedErrors?: RegExp; firstAnswer?: { path: string; body: object } } = {},
) {
  // The order of these steps matters. The values and the prepared answer must be in place before
  // `reopen`, since the app asks for them while it starts. An entry such as
  // `'Layout.useCustomStoreListLayout': true` is sent as `{ path:
  // 'Layout.useCustomStoreListLayout', value: true }`.
  const phone = await openPhone(context, { size, query: 'gallery=none', ...more });
  const entries = Object.entries(values).map(([path, value]) => ({ path, value }));
  await phone.control('remote-config', { PELORIN_resources: entries });
  if (firstAnswer) await phone.control('next', firstAnswer);
  await phone.reopen();
  return phone;
}

const openTab = (page: Page, tab: string) => page.getByTestId(`tabbaritem-${tab}`).click();

/**
 * Gives two buttons, the first being `{ type: 'search_area', title: 'title_search_area' }`.
 */
const searchButtons = ['search_area', 'search_map'].map((type) => ({ type, title: `title_${type}` }));

for (const size of bothSizes) {
  test(`a visitor finds a store by its area, calls it, books there and sees the way (${size})`, async (context) => {
    const { page, text, button, site } = await openVariant(context, size, {
      'Enums.BOTTOM_BUTTONS_STORES_VIEW': searchButtons,
    });
    // The phone has no position here, so the search by area has to do without one.
    await page.evaluate(() => window.__phone.setPosition(null));
    await openTab(page, 'STORES');
    await button('エリアから店舗を探す').click();
    await text('横浜・みなとみらい').click();
    await text('炭火 ペロリン 桜木町店').click();

    // On the tab, where members cannot keep favourites.
    await button('03-0129-1032').click();
    await button('地図アプリで開く').click();
    // Links are recorded in the order of the clicks: the telephone number first, the map second.
    // If the second is missing, the empty text makes the match fail with a readable message.
    const opened = await page.evaluate(() => window.__phone.links);
    assert.equal(opened[0], 'tel:03-0129-1032');
    assert.match(opened[1] ?? '', /\/maps\?q=35\.44955,139\.63035$/);
    // `count` looks once and does not wait. The store page is known to be drawn, because its
    // buttons have just been used.
    assert.equal(await button('お気に入り店舗に登録').count(), 0);
    await button('予約する').click();
    await site.getByText('桜木町店').waitFor();
  });

  test(`a member keeps a favourite and gives it up again (${size})`, async (context) => {
    const { page, control, text, button, setOnline, told } = await openVariant(context, size, {
      'Enums.NAVIGATION_BUTTON': { LEFT: { type: 'menu' }, RIGHT: { type: 'stores' } },
    });
    // Reads the favourites from the platform and not from the screen, so a heart that changes
    // without anything being saved is noticed. The lists of all of the member's accounts are
    // joined into one.
    const favourites = async () => {
      const { members } = await control<PlatformData>('data');
      const hanako = Object.values(members).find(({ email }) => email.startsWith('hanako'))!;
      return Object.values(hanako.accounts).flatMap(({ favouriteStoreIds }) => favouriteStoreIds);
    };
    const before = await favourites();
    await signIn(page);
    await button('店舗情報').click();
    await button('エリアから店舗を探す').click();
    await text('大宮・浦和・川越').click();
    await text('焼肉 ペロリン 浦和店').click();

    const add = button('お気に入り店舗に登録');
    const heart = button('お気に入り店舗 削除する');
    // The platform refuses one request with a status in the body. The favourites must then be
    // unchanged, and the same button must work at the second click.
    await control('next', { path: '/api/stores/store-', body: { status: 1, errorMsg: 'error_has_occurred' } });
    await add.click();
    await told('エラーが発生しました');
    assert.deepEqual(await favourites(), before);
    await add.click();
    await heart.waitFor();
    assert.equal((await favourites()).length, before.length + 1);

    await setOnline(false);
    await heart.click();
    await told(OFFLINE);
    // Offline, the message takes the place of the question whether to delete. The message has
    // already appeared, so a dialog would be there by now if the app had opened one.
    assert.equal(await page.getByRole('dialog').count(), 0);
    await setOnline(true);
    await heart.click();
    await page.getByRole('dialog').getByRole('button', { name: '削除する' }).click();
    await add.waitFor();
    // Compares the whole list, so removing a different favourite than the one just added would
    // fail here.
    assert.deepEqual(await favourites(), before);
  });

  test(`the nearest stores on the map and in the sheet beneath it (${size})`, async (context) => {
    const { page, button } = await openVariant(context, size, {
      'Enums.TAB_POSITION': { SEARCH_STORES_MAP: 0, HOME: 1, DEFAULT: 1, DEFAULT_NOT_LOGIN: 1 },
      'Constants.useFloatingPinButton': true,
    });
    await page.evaluate(() => window.__phone.setPosition(null));
    await signIn(page);
    await openTab(page, 'SEARCH_STORES_MAP');
    // Without a position, the map still shows stores, and the button says what would help.
    const marker = (store: string) => button(store, { exact: true });
    await marker('焼肉 ペロリン 新宿東口店').waitFor();
    await button('現在地を表示').click();
    await page.getByRole('dialog').getByRole('button', { name: '許可しない' }).click();

    await page.evaluate(() => window.__phone.setPosition({ latitude: 35.4655, longitude: 139.6189 }));
    await marker('炭火 ペロリン 桜木町店').waitFor();
    // A handle stays with this one element while the page changes, whereas a locator with `last()`
    // would be looked up again at each use. The page function below also needs the element itself.
    const pin = await button('レジ用の番号を表示').last().elementHandle();
    // The comparison with 130 is made before `===`, so this waits until "more than 130 pixels lie
    // beneath the pin" equals the wanted answer. In a window 800 high, a pin ending at 650 leaves
    // 150 and counts as lifted; one ending at 700 leaves 100 and does not.
    const pinIsLifted = (isLifted: boolean) =>
      page.waitForFunction(
        ([element, wanted]) => innerHeight - element!.getBoundingClientRect().bottom > 130 === wanted,
        [pin, isLifted] as const,
      );
    await pinIsLifted(true);
    // The pin is lifted before the drag and must come down after it, so its place depends on the
    // sheet.
    await (await fingersOn(page)).drag(button('お近くの店舗'), [30, 2], [0, -200]);
    await pinIsLifted(false);
    // The pattern wants the prefecture after the store's name. The marker is named by the store
    // alone, so this click goes to the entry in the sheet.
    await button(/桜木町店 神奈川県/).click();
  });

  test(`stores by genre and brand (${size})`, async (context) => {
    // A segment can be given as a plain name or as an object with further settings, and both forms
    // are used here. The genres are on the screen without a choice, while the brands need a click
    // on their segment.
    const { page, seen, text, button } = await openVariant(context, size, {
      'Layout.useCustomStoreListLayout': true,
      'Enums.CUSTOMER_STORE_LIST_SEGMENT': ['store_segment_genre', { key: 'store_segment_brand', numColumns: 2 }],
    });
    await openTab(page, 'STORES');
    await button('冷麺・定食').click();
    await text('ペロリン食堂 神田店').click();
    await button('03-0129-1011').waitFor();
    await button('戻る').click();
    await seen('segment_item_store_segment_brand').click();
    await button('炭火 ペロリン').click();
    await text('炭火 ペロリン 恵比寿店').click();
    await button('03-0129-1020').waitFor();
  });

  test(`a delivery address by postcode and by pin (${size})`, async (context) => {
    const { page, text, button, setOnline } = await openPhone(context, { size, entry: 'tests/navigation.tsx' });
    await page.getByTestId('tabbaritem-HOME').waitFor();
    // Goes straight to the page by the app's navigation service, which leaves out the screens that
    // normally lead there.
    const find = (type: 'ZipCodeOrAddress' | 'Location') =>
      page.evaluate((wanted) => window.navigationService.navigate('FindAddress', { type: wanted }), type);
    // Reads the selected address from the app's state. The result is `undefined` while no address
    // is selected.
    const chosen = () =>
      page.evaluate(() => window.appState().user.deliveryAddresses.find(({ selected }) => selected)?.address);
    const field = page.getByRole('textbox');

    await find('ZipCodeOrAddress');
    await field.fill('9999999');
    await button('検索').click();
    await text('該当するお届け先が見つかりませんでした').waitFor();
    await field.fill('1500043');
    await button('検索').click();
    await button('東京都渋谷区道玄坂').click();
    // The page closes after the choice. Waiting for this keeps the state from being read too
    // early.
    await field.waitFor({ state: 'detached' });
    assert.equal(await chosen(), '東京都渋谷区道玄坂');

    await page.evaluate(() => window.__phone.setPosition(null));
    await find('Location');
    // Without a position the page offers the settings. The position set next has to be picked up
    // by the open page, since the test does not navigate again.
    await button('設定').waitFor();
    await page.evaluate(() => window.__phone.setPosition({ latitude: 35.7301, longitude: 139.7183 }));
    await text('東京都豊島区東池袋').waitFor();
    // While the map moves, the page still shows the last place.
    const finger = await touch(page.locator('.leaflet-container'));
    await finger.moveBy(0, 60);
    // `and` demands that one element is both this button and disabled. The finger is still down at
    // this point; lifting it ends the move.
    await button('ここに届ける').and(page.locator('[aria-disabled=true]')).waitFor();
    await finger.lift();
    // Outside the area that the platform knows, the last place does not count any more.
    await page.evaluate(() => window.__phone.setPosition({ latitude: 43.0621, longitude: 141.3544 }));
    await text('配達エリア外です').waitFor();
    assert.equal(await button('ここに届ける').count(), 0);
    // Offline, the app cannot know whether any store delivers there. When it is online again, it looks this up by
    // itself.
    await setOnline(false);
    await page.evaluate(() => window.__phone.setPosition({ latitude: 35.6712, longitude: 139.7651 }));
    await text(OFFLINE).waitFor();
    await setOnline(true);
    await text('東京都中央区銀座').waitFor();
    await button('ここに届ける').click();
    // As with the postcode, the closed page is the sign that the choice has been made and the
    // state can be read.
    await button('ここに届ける').waitFor({ state: 'detached' });
    assert.equal(await chosen(), '東京都中央区銀座');
  });
}

test('the map of the nearest stores begins at the member, whose position comes after the first stores', async (context) => {
  const { page } = await openVariant(context, 'small', {
    'Enums.TAB_POSITION': { SEARCH_STORES_MAP: 0, HOME: 1, DEFAULT: 1, DEFAULT_NOT_LOGIN: 1 },
  });
  await page.evaluate(() => window.__phone.setPosition({ latitude: 35.4655, longitude: 139.6189 }));
  await signIn(page);
  // Waits until the marker lies completely inside the window; being in the document is not enough,
  // as a marker can exist outside the visible part of the map. The name is compared with the end
  // of the label, so `横浜西口店` fits whatever stands before it. A marker that does not exist yet
  // gives `undefined`, and the wait goes on.
  const showsMarkerOf = (store: string) =>
    page.waitForFunction((name) => {
      const marker = document.querySelector(`.leaflet-marker-icon[aria-label$="${name}"]`)?.getBoundingClientRect();
      return marker && marker.left > 0 && marker.right < innerWidth && marker.top > 0 && marker.bottom < innerHeight;
    }, store);
  await openTab(page, 'SEARCH_STORES_MAP');
  await showsMarkerOf('横浜西口店');

  // The member has chosen no store. So the map follows them when the tab or the app comes to the front again.
  await openTab(page, 'HOME');
  await page.evaluate(() => window.__phone.setPosition({ latitude: 35.6709, longitude: 139.7648 }));
  await openTab(page, 'SEARCH_STORES_MAP');
  await showsMarkerOf('銀座本店');
  await page.evaluate(() => {
    // The position changes while the app is in the background, so the map has to catch up when the
    // app returns.
    window.__phone.background();
    window.__phone.setPosition({ latitude: 35.4655, longitude: 139.6189 });
    window.__phone.foreground();
  });
  await showsMarkerOf('横浜西口店');
});

test('a phone that never tells its position keeps nobody waiting', async (context) => {
  const phone = await openPhone(context, { size: 'small', entry: 'tests/navigation.tsx' });
  const { page, text, button, reopen } = phone;
  const findPlace = async () => {
    await page.getByTestId('tabbaritem-HOME').waitFor();
    await page.evaluate(() => window.navigationService.navigate('FindAddress', { type: 'Location' }));
    await text('東京都豊島区東池袋').waitFor();
  };
  // The first round, with a working position, gives the app something to remember for the second.
  await page.evaluate(() => window.__phone.setPosition({ latitude: 35.7301, longitude: 139.7183 }));
  await findPlace();

  await phone.context.addInitScript(() => {
    // Calls neither the success nor the error callback, so the app hears nothing at all. The
    // script takes effect in newly loaded documents, which is why `reopen` follows.
    navigator.geolocation.getCurrentPosition = () => undefined;
  });
  await reopen();
  // The last known position has to be enough.
  await findPlace();
  const locate = button('現在地を表示');
  await locate.click();
  // The button must first become busy and then stop being so, although no answer ever comes. The
  // second selector also fits a button without the attribute.
  await locate.and(page.locator('[aria-busy=true]')).waitFor();
  await locate.and(page.locator(':not([aria-busy=true])')).waitFor();
});

for (const hasSegments of [false, true]) {
  test(`the store of the last visit comes first, ${hasSegments ? 'above the segments' : 'in the list'}`, async (context) => {
    const { page, control, button } = await openVariant(context, 'small', {
      'Layout.useCustomStoreListLayout': hasSegments,
    });
    const { members, stores } = await control<PlatformData>('data');
    const hanako = Object.values(members).find(({ email }) => email.startsWith('hanako'))!;
    const [account] = Object.values(hanako.accounts);
    // Takes the store that stands last in the platform's data, so its first place in the app does
    // not come from that order.
    const last = Object.values(stores).at(-1)!;
    const visited = { accounts: { [account!.id]: { checkedInStoreId: last.id } } };
    // The visit is recorded before the sign-in, so the member's data already contains it when the
    // app first asks.
    await control('data', { members: { [hanako.id]: visited } });
    await signIn(page);
    await openTab(page, 'STORES');
    // The two layouts mark the place differently: as row 0 above the segments, or as an item of
    // its own in the plain list.
    const place = page.getByTestId(hasSegments ? 'store_item_row_0' : 'store_last_checkin');
    await place.getByText(last.namePublic).click();
    await button('地図アプリで開く').waitFor();
  });
}

for (const size of bothSizes) {
  test(`without a network the stores are still there, and a search says what it lacks (${size})`, async (context) => {
    const values = { 'Enums.BOTTOM_BUTTONS_STORES_VIEW': searchButtons };
    const phone = await openVariant(context, size, values, { expectedErrors: /status of 500/ });
    const { page, control, seen, text, button, setOnline, told } = phone;
    await openTab(page, 'STORES');
    // The list has to be loaded before the network goes. Afterwards a store from it must still
    // open, while the search by area reports that it is offline.
    await seen('store_item_view_0').waitFor();
    await setOnline(false);
    await button('エリアから店舗を探す').click();
    await told(OFFLINE);
    await seen('store_item_view_0').click();
    await button('地図アプリで開く').waitFor();
    await button('戻る').click();

    await setOnline(true);
    // One answer fails with status 500, so the retry gets the normal one. The browser reports such
    // a status as an error, which is why the phone is opened with a pattern for it.
    await control('next', { path: '/api/areas/search', status: 500, body: {} });
    await button('エリアから店舗を探す').click();
    await button('リトライ').click();
    await text('横浜・みなとみらい').waitFor();
    await setOnline(false);
    // The areas are already on the screen, but their stores are not loaded. The click therefore
    // reports the missing network, and the same click works once it is back.
    await text('横浜・みなとみらい').click();
    await told(OFFLINE);
    await setOnline(true);
    await text('横浜・みなとみらい').click();
    await text('炭火 ペロリン 桜木町店').waitFor();
  });
}

test('genres and their stores come by themselves when the network is back', async (context) => {
  const values = {
    'Layout.useCustomStoreListLayout': true,
    'Enums.CUSTOMER_STORE_LIST_SEGMENT': ['store_segment_genre'],
  };
  // The first answer contains no genres, so the app has none to show when it goes offline and
  // offers a retry instead.
  const firstAnswer = { path: '/api/genres/search', body: { status: 0, data: [] } };
  const { page, text, button, setOnline } = await openVariant(context, 'small', values, { firstAnswer });
  await page.getByTestId('tabbaritem-STORES').waitFor();
  await setOnline(false);
  await openTab(page, 'STORES');
  await button('リトライ').waitFor();
  // The retry button is never pressed in this test. Being online again must be enough, first for
  // the genres and then for the stores of the chosen one.
  await setOnline(true);
  const genre = button('冷麺・定食');
  await genre.waitFor();
  await setOnline(false);
  await genre.click();
  await button('リトライ').waitFor();
  await setOnline(true);
  await text('ペロリン食堂 神田店').waitFor();
});

for (const way of ['エリア', 'マップ']) {
  test(`a new member begins with a favourite store, found by ${way}`, async (context) => {
    // Each way is tested in one size: the search by area on the small phone, the map on the usual
    // one.
    const { page, control, text, button } = await openVariant(
      context,
      way === 'エリア' ? 'small' : 'usual',
      { 'Constants.showHomeView': true, 'Constants.enablePlatformRegisterFlow': true },
      // The app does not know of the member's account and tries to create one, so the platform refuses.
      { expectedErrors: /status of 400/ },
    );
    let hasChosen = false;
    // The request still goes to the platform, and just the accounts in its answer are emptied.
    // `hasChosen` is read anew for each request, so changing it switches all later answers to the
    // real ones.
    await page.route('**/sessions/me/info', async (route) => {
      const response = await route.fetch();
      const answer = await response.json();
      await route.fulfill({ response, json: hasChosen ? answer : { ...answer, accounts: [] } });
    });
    await signIn(page, 'taro@pelorin.example');
    await button(`${way}から店舗を探す`).click();
    // Set before the store is chosen, so that a request caused by the choice already gets the real
    // accounts. Set later, that request could still make the member look new.
    hasChosen = true;
    if (way === 'エリア') {
      await text('銀座・東京・新橋').click();
      await text('炭火 ペロリン 銀座本店').click();
    } else await button('炭火 ペロリン 銀座本店').click();
    await openTab(page, 'HOME');
    // The home tab shows that the app goes on; the platform's data show that the favourite was
    // really saved. If it was not, the assertion prints the ids that were found.
    const { members } = await control<PlatformData>('data');
    const taro = Object.values(members).find(({ email }) => email.startsWith('taro'))!;
    const kept = Object.values(taro.accounts).flatMap(({ favouriteStoreIds }) => favouriteStoreIds);
    assert.ok(kept.includes('store-008'), kept.join());
  });
}
