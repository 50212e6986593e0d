/*
 * These roads walk through the store pages as a visitor and as a member, and the data they check
 * comes from the page, the recorded phone links and the preview server. A variant of the app is
 * made in a fixed order: open a page that does not start it, store the remote values, then reopen.
 * After that, steps wait for visible text or test ids before they read anything that does not wait
 * itself, such as a count or the server's data. The joining road also changes the server's data
 * and one of its answers, so that a signed-in member looks like one without an account.
 */
import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import type { PlatformData } from '#preview/data';

import { openPhone, type sizes } from './phone';
import { signIn } from './signIn';

type Size = keyof typeof sizes;
/**
 * One remote value: a dotted path into the app's resources and what to put there.
 */
interface Entry {
  path: string;
  value: unknown;
}

const bothSizes: Size[] = ['usual', 'small'];

/** The app with these remote values from its very first start. The page `gallery=none` does not start it yet. */
async function openVariant(context: TestContext, size: Size, entries: Entry[], more: { expectedErrors?: RegExp } = {}) {
  // The spread comes last, so what a caller passes in `more` wins over the size and query given
  // here.
  const phone = await openPhone(context, { size, query: 'gallery=none', ...more });
  // This must come before `reopen`, because the values have to be in place when the app starts.
  await phone.control('remote-config', { PELORIN_resources: entries });
  await phone.reopen();
  return phone;
}

const openStores = (page: Page) => page.getByTestId('tabbaritem-STORES').click();

for (const size of bothSizes) {
  test(`a visitor books a table from the list of stores and calls there (${size})`, async (context) => {
    const { page, seen, button, site, setOnline } = await openPhone(context, { size });
    await openStores(page);
    const list = page.getByTestId('list_store_view');
    await list.getByText('焼肉 ペロリン 新宿東口店').waitFor();
    await seen('store_item_view_0').click();
    await button('戻る').click();

    // The app knows the stores, so it needs no network to show them. A booking needs one.
    await setOnline(false);
    // The wheel acts where the mouse is, so the mouse has to be over the list first.
    await list.hover();
    await page.mouse.wheel(0, 10_000);
    // Each div around the wanted row matches both filters too, up to the one that holds the whole
    // list. Outer elements come first in document order, so `last()` picks the innermost div that
    // has both the name and the booking button.
    const row = list
      .locator('div')
      .filter({ has: page.getByText('焼肉 ペロリン 千葉中央店') })
      .filter({ has: page.getByTestId('store_detail_feature_reserve') })
      .last();
    // Still offline here: the row has to appear without any request being answered.
    await row.waitFor();
    await setOnline(true);
    await row.getByTestId('store_detail_feature_reserve').click();
    await site.getByText('焼肉 ペロリン 千葉中央店').waitFor();
    await button('戻る').click();

    await row.getByTestId('store_detail_feature_phone').click();
    // Comparing the whole array also shows that booking the table opened no link of this kind
    // before the call.
    assert.deepEqual(await page.evaluate(() => window.__phone.links), ['tel:03-0129-1041']);
  });

  test(`stores by area, brand and map (${size})`, async (context) => {
    const { page, text } = await openVariant(context, size, [{ path: 'Layout.useCustomStoreListLayout', value: true }]);
    await openStores(page);
    const title = page.getByRole('heading', { level: 1 });
    // Presses a segment and waits for its heading, so that the next step does not look at the
    // previous segment.
    const show = async (segment: string, heading: string) => {
      await page.getByTestId(`segment_item_store_segment_${segment}`).click();
      await title.getByText(heading).waitFor();
    };
    await title.getByText('マップから探す').waitFor();

    // Without a position, the map shows the middle of the city, and the button says what would help.
    await page.evaluate(() => window.__phone.setPosition(null));
    await page.getByRole('button', { name: '焼肉 ペロリン 東京八重洲店' }).waitFor();
    // A high map also shows this store, near its lower edge.
    if (size === 'usual') await page.getByRole('button', { name: '焼肉 ペロリン 品川港南口店' }).waitFor();
    // Without a position, this press leads to a dialog instead of moving the map. The road
    // declines it and sets a position itself afterwards.
    await page.getByRole('button', { name: '現在地を表示' }).click();
    await page.getByRole('dialog').getByRole('button', { name: '許可しない' }).click();

    // With a position, the map moves there.
    await page.evaluate(() => window.__phone.setPosition({ latitude: 35.3374, longitude: 139.4879 }));
    await page.getByRole('button', { name: '焼肉 ペロリン 藤沢店' }).waitFor();

    // Far from all stores, the map says so.
    await page.evaluate(() => window.__phone.setPosition({ latitude: 26.2124, longitude: 127.6809 }));
    await page.getByRole('button', { name: '現在地を表示' }).click();
    await text('この付近に店舗はありません').waitFor();

    await show('area', 'エリアから探す');
    await text('焼肉 ペロリン 新宿東口店').waitFor();
    await show('brand', 'ブランドから探す');
    await page.getByRole('button', { name: 'ペロリン食堂' }).waitFor();
  });
}

test('areas to choose from, and a press on their segment leads back to them', async (context) => {
  const { page } = await openVariant(context, 'small', [
    { path: 'Layout.useCustomStoreListLayout', value: true },
    { path: 'Layout.groupByAreaInCustomeStoreList', value: true },
    { path: 'Enums.CUSTOMER_STORE_LIST_SEGMENT', value: ['store_segment_area', 'store_segment_brand'] },
  ]);
  await openStores(page);
  await page.getByTestId('store_area_item_1').click();
  const store = page.getByText('炭火 ペロリン 銀座本店');
  await store.waitFor();

  // The names follow the order of the keys. The `!` below is needed because the compiler only sees
  // an array of unknown length.
  const [area, brand] = ['area', 'brand'].map((key) => page.getByTestId(`segment_item_store_segment_${key}`));
  // What was open stays open while the member looks at another segment.
  await brand!.click();
  await page.getByRole('button', { name: 'ペロリン食堂' }).waitFor();
  // `count` does not wait and also counts hidden elements, so 1 means that the opened area is
  // still in the document behind the brands.
  assert.equal(await store.count(), 1);
  // This segment is pressed for the second time, now with a store list open in it. The store has
  // to leave the document and the choice of areas has to return.
  await area!.click();
  await store.waitFor({ state: 'detached' });
  await page.getByTestId('store_area_item_1').waitFor();
});

// The same steps run for both values of `registerViaRetailer`. They part only after the retailer
// is chosen: `true` leads to a form, `false` creates the account directly.
for (const byRetailer of [false, true]) {
  test(`a member joins a ${byRetailer ? 'retailer by its form' : 'store at once'}`, async (context) => {
    const size = byRetailer ? 'usual' : 'small';
    const phone = await openVariant(context, size, [
      { path: 'Constants.multiRetailer', value: true },
      { path: 'Constants.registerViaRetailer', value: byRetailer },
    ]);
    const { page, control, seen, text } = phone;
    const { retailers, stores } = await control<PlatformData>('data');
    const [retailer, store] = [Object.values(retailers)[0]!, Object.values(stores)[0]!];
    // The second retailer and its store are copies of the first ones with new ids and names.
    // `retailerId` ties the store to the new retailer, and the existing entries stay as they are.
    await control('data', {
      retailers: { hanare: { ...retailer, id: 'hanare', name: '離れ ペロリン' } },
      stores: { kamakura: { ...store, id: 'kamakura', retailerId: 'hanare', name: '離れ ペロリン 鎌倉店' } },
    });
    // Members without an account are asked to join.
    await page.route('**/sessions/me/info', async (route) => {
      // Only the answer is changed. The server still has the member's account, which is why the
      // last check finds two accounts and not one.
      const response = await route.fetch();
      await route.fulfill({ response, json: { ...(await response.json()), accounts: [] } });
    });
    // The position is set before the search page opens, since that page begins with the stores
    // nearby.
    await page.evaluate(() => window.__phone.setPosition({ latitude: 35.6709, longitude: 139.7648 }));
    await signIn(page, 'taro@pelorin.example');
    await page.getByTestId('tabbaritem-POINT').click();
    await seen('btn_require_login').click();

    await text('お近くの店舗').waitFor();
    await page.getByRole('button', { name: '銀座本店' }).waitFor();
    const field = page.getByRole('textbox', { name: '店舗名・地名で検索' });
    await field.fill('存在しない店');
    await page.getByText('該当する店舗が見つかりませんでした。').waitFor();
    // Emptying the field has to bring back the nearby stores, not leave the message about no
    // results.
    await field.fill('');
    await text('お近くの店舗').waitFor();
    await page.getByRole('button', { name: '銀座本店' }).waitFor();
    await field.fill('離れ');
    await page.getByText('検索結果').waitFor();
    // From here on the app must get the real accounts again, or it would go on seeing a member
    // without any after joining.
    await page.unroute('**/sessions/me/info');
    await page.getByRole('button', { name: '離れ ペロリン' }).click();
    if (byRetailer) await page.getByTestId('field_text_input_FULL_NAME').waitFor();
    else {
      // The server's data is read once, without repeating, so the road first waits until the
      // search has closed.
      await field.waitFor({ state: 'detached' });
      const { members } = await control<PlatformData>('data');
      const taro = Object.values(members).find(({ email }) => email.startsWith('taro'))!;
      // The order counts: the account from before comes first, the new one at `hanare` second.
      assert.deepEqual(
        Object.values(taro.accounts).map(({ retailerId }) => retailerId),
        [retailer.id, 'hanare'],
      );
    }
  });
}
