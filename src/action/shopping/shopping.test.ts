/*
 * Runs the shopping, subscription, address and photo actions through the app's store, then checks
 * the state they leave and the requests that the test platform has recorded. A test can make the
 * platform refuse a path, and the code under test then sees the error REFUSED. Where a refusal
 * should empty or keep something, the order matters: the successful call comes first, so that the
 * state has something to lose.
 */
import { FetchShoppingStoreTakeoutScheduleAction } from '#/store/actionTypes';
import { store } from '#/store/store';
import { moments, freshPlatform } from '#tests/unit/platform';

import { fetchMineShippingAddresses, fetchStoreSubscriptionSetting, useSubscription } from '../forEditions';
import { fetchProductAndSubscription } from '../subscriptions/subscriptionActions';
import { fetchProducts, getChargeInfo } from './productActions';
import { getAndMapLastOrderToTakeSchedules } from './shippingActions';
import { fetchStaffPhotoFolders } from './staffGalleryActions';

const platform = freshPlatform('hanako');
const { refuse } = platform;
const state = () => store.getState();

test('a member card is shown without its categories, and used at a store', async () => {
  await platform.control('data', { storeKeys: { qr: { storeId: 'store-001' } } });
  // Only the categories are refused. The action still resolves and stores the products, so one
  // failed part does not cost the member the others.
  await refuse('shopping/categories/search');
  await store.dispatch(fetchProductAndSubscription());
  const { listProduct, listSubscription, listCategory } = state().subscription;
  expect([listProduct.length > 0, listCategory]).toEqual([true, []]);

  const [card] = listSubscription;
  await store.dispatch(useSubscription(card!, 'qr', 'store-001', card!.product?.id));
  const [sent] = await platform.requests('/transactions/create');
  expect(sent?.body).toMatchObject({
    accountId: 'account-hanako',
    storeId: 'store-001',
    posModeQuery: [
      { name: 'subscriptionId', value: card!.subscription?.id },
      { name: 'productId', value: card!.product?.id },
      { name: 'QRKey', value: 'qr' },
    ],
  });
  moments();
  await refuse('transactions/create');
  // Unlike the category search above, a refused transaction must reach the caller, or the card
  // would seem to be used.
  await expect(store.dispatch(useSubscription(card!, undefined, 'store-001'))).rejects.toThrow('REFUSED');
});

test('no store takes member cards while the platform does not say which', async () => {
  await store.dispatch(fetchStoreSubscriptionSetting());
  // Without this check, a list that was never filled would also pass the last expectation.
  expect(state().subscription.listStoreSubscriptionEnable.length).toBeGreaterThan(0);
  await refuse('shopping/stores/settings');
  // The action resolves with the text of the refusal instead of rejecting, so a caller cannot rely
  // on a catch here.
  expect(await store.dispatch(fetchStoreSubscriptionSetting())).toBe('REFUSED');
  expect(state().subscription.listStoreSubscriptionEnable).toEqual([]);
});

test('one schedule is refreshed among the others', async () => {
  const schedules = ['SHOP', 'TAKE_OUT', 'GIFT'].map((type) => ({ type, data: [] }));
  store.dispatch(FetchShoppingStoreTakeoutScheduleAction.of({ takeoutSchedules: schedules }));
  const refresh = (shoppingTypeIntegrationKey: string) =>
    store.dispatch(
      getAndMapLastOrderToTakeSchedules({
        retailerId: 'r',
        shoppingTypeIntegrationKey,
        fulfillmentType: 'TAKE_OUT',
      }),
    );
  // TAKE_OUT is filled in its own place. NEW matches no entry, so it is added at the end.
  await refresh('TAKE_OUT');
  await refresh('NEW');
  await refuse('shopping/schedule/config');
  // The refused refresh neither rejects nor removes its entry: GIFT stays third, with no data.
  await refresh('GIFT');
  const sizes = state().shopping.takeoutSchedules.map(({ type, data }) => [type, data.length > 0]);
  expect(sizes).toEqual([
    ['SHOP', false],
    ['TAKE_OUT', true],
    ['GIFT', false],
    ['NEW', true],
  ]);
});

test('products, coins, addresses and photos reach their slices', async () => {
  await store.dispatch(fetchProducts());
  // Checked before the next dispatch, because at(-1) takes the latest product search.
  expect((await platform.requests('/products/search')).at(-1)?.body).toMatchObject({ type: 'CHARGE' });
  await store.dispatch(getChargeInfo('account-hanako'));
  await store.dispatch(fetchMineShippingAddresses());
  expect(state().user.deliveryAddresses[0]).toMatchObject({
    remoteId: expect.anything(),
    address: expect.stringMatching(/./),
  });
  const folders = await store.dispatch(fetchStaffPhotoFolders('account-hanako'));
  // Compares identity: the caller gets the same array that the state holds, so changing it in
  // place would change the state too.
  expect(state().photoGallery.foldersByStaff['account-hanako']).toBe(folders);
  await refuse('accounts/account-hanako/media/folders');
  await expect(store.dispatch(fetchStaffPhotoFolders('account-hanako'))).rejects.toThrow('REFUSED');
});
