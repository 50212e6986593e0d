/*
 * Runs the store list, favourites, searches, shop status and event tracking through the app's
 * store, against a platform for tests. A test signs in or sets constants, may tell the platform to
 * refuse a path, dispatches an action, and then checks the state or the requests that arrived. A
 * refusal has to be set up before the dispatch that should meet it.
 */
import { Toast } from '#/core/handles/toast';
import { LocalDatabase } from '#/database/LocalDatabase';
import { R } from '#/resource/registry';
import { ConnectivityChangeAction } from '#/store/actionTypes';
import { store } from '#/store/store';
import { moments, signIn, freshPlatform } from '#tests/unit/platform';

import { addFavoriteStore, getAllFavouriteStore, removeFavoriteStore } from './favouriteStores';
import { fetchOnlineShoppingStatus, findNearestStores, searchStore, sendEventTrackingAction } from './storeActions';
import { fetchStoreListAction } from './storeList';

const platform = freshPlatform();
const { refuse } = platform;
const user = () => store.getState().user;
const favourites = () => user().favoriteStores.map(({ id, accountId }) => [id, accountId]);

test('the store list includes data of the search and the schedules, and the pictures come last', async () => {
  await signIn('hanako');
  Object.assign(R.Constants, {
    searchStoreInStoreView: true,
    enableTakeOutByStore: true,
    useMultipleTakeout: true,
    fetchAreasForSortedStores: true,
    retailerMediaDisplayTypes: ['NATIVE_APP_BACKGROUND', 'CAMERA_FRAME'],
  });
  // With `true` the action also fetches the pictures, and does so after the stores, brands and
  // schedules are complete.
  await store.dispatch(fetchStoreListAction(true));
  const { stores, retailers, brands, areas } = store.getState().store;
  const [first] = stores;
  expect(first).toMatchObject({
    type: 'STORE',
    retailerId: retailers[0]?.id,
    area: { id: expect.any(String) },
    systemSettings: expect.arrayContaining([{ key: 'SHOPPING_STORE_ENABLE_TAKEOUT', value: expect.any(String) }]),
    receiving: expect.any(Boolean),
  });
  expect(brands.length).toBeGreaterThan(0);
  expect(areas[0]?.data.length).toBeGreaterThan(0);
  // The schedules reach the state in the same action as the store settings, and that action is
  // left out if the settings are empty. So this line also shows that settings arrived.
  expect(store.getState().shopping.takeoutSchedules.map(({ type }) => type)).toEqual(['TAKE_OUT']);
  expect(LocalDatabase.find('Store', first!.id)?.namePublic).toBe(first?.namePublic);
  const searches = await platform.requests('/stores/search');
  // The retailer's id is sent because the list has exactly one retailer. With two or more, the
  // search would cover all stores and name none.
  expect(searches.at(-1)?.body).toEqual({
    searchKeyword: '',
    retailerId: retailers[0]?.id,
    retrieveSystemSettings: true,
  });
  const media = await platform.requests('/media');
  // Pictures are requested one by one, for each retailer in the order of the display types, so the
  // last two requests belong to the last retailer. NATIVE_APP_BACKGROUND is both added by the
  // action and listed in the constants above, but is requested once, as the types pass through a
  // Set.
  expect(media.slice(-2).map(({ body }) => body)).toEqual([
    { displayType: 'NATIVE_APP_BACKGROUND' },
    { displayType: 'CAMERA_FRAME' },
  ]);
});

// The first two cases are refused by the platform. The third is answered with status 0, and the
// action itself throws because there is no retailer. All this needs useMultipleTakeout to be off:
// with it, a refused search is tolerated and an empty list does not throw.
test.each([
  ['the list', 'platforms', {}],
  ['the search', 'stores/search', {}],
  ['an empty list', 'platforms', { status: 0, retailers: [] }],
])('if a store list is incomplete, the last one stays: %s', async (_case, path, body) => {
  await store.dispatch(fetchStoreListAction());
  const before = store.getState();
  R.Constants.searchStoreInStoreView = true;
  await refuse(path, body);
  await expect(store.dispatch(fetchStoreListAction())).rejects.toMatchObject({ errorMsg: 'REFUSED' });
  // `toBe` compares the object itself, so no action at all may have changed the state on the way
  // to the failure.
  expect(store.getState()).toBe(before);
});

test('favourites are added and removed for their account, and stay after a failed answer', async () => {
  await signIn('hanako');
  await store.dispatch(getAllFavouriteStore());
  const held = favourites();
  expect(held).toEqual([
    ['store-001', 'account-hanako'],
    ['store-004', 'account-hanako'],
    ['store-021', 'account-hanako'],
  ]);
  const chosen = store.getState().store.stores.find(({ id }) => id === 'store-002')!;
  await store.dispatch(addFavoriteStore(chosen));
  await store.dispatch(removeFavoriteStore({ id: 'store-001', retailerId: chosen.retailerId }));
  // store-001 was the first of the three, so it falls out at the front, and the new favourite is
  // added at the end.
  const expected = [...held.slice(1), ['store-002', 'account-hanako']];
  expect(favourites()).toEqual(expected);
  await refuse('accounts/account-hanako/favouriteStores');
  // A refused fetch does not reject here. It leaves the favourites as they are, with the two
  // changes from above.
  await store.dispatch(getAllFavouriteStore(true));
  expect(favourites()).toEqual(expected);
  await store.dispatch(getAllFavouriteStore(true));
  expect(favourites()).toEqual(expected);
  // The member has no account at this retailer, so there is no account id to remove the favourite
  // from.
  await expect(store.dispatch(removeFavoriteStore({ id: 'store-002', retailerId: 'other' }))).rejects.toThrow(
    'No accountId',
  );
});

test('adding a favourite of a new retailer creates the account there', async () => {
  await signIn('hanako');
  const retailerId = store.getState().store.retailers[0]!.id;
  R.Constants.enablePlatformRegisterFlow = true;
  // The account exists on the platform, but this phone does not know it yet.
  await refuse('accounts/create', { errorMsg: 'ACCOUNT_FOR_PERSON_ALREADY_EXISTS' });
  await store.dispatch(addFavoriteStore({ id: 'store-002', retailerId, accountId: '' }));
  // The favourite was passed with an empty accountId. It is kept under the member's real account,
  // although the creation was refused because that account exists.
  expect(favourites()).toEqual([['store-002', 'account-hanako']]);
  // The next step sends accounts/create again, and the app refuses to repeat a request within
  // seconds of its answer.
  moments();
  // This refusal does not say that the account exists, so it must reach the caller.
  await refuse('accounts/create', { status: 11 });
  await expect(store.dispatch(addFavoriteStore({ id: 'store-003', retailerId, accountId: '' }))).rejects.toMatchObject({
    status: 11,
  });
});

test('searches and the state of the online shop', async () => {
  await signIn('hanako');
  expect((await searchStore('渋谷'))?.length).toBeGreaterThan(0);
  const near = await store.dispatch(findNearestStores({ latitude: 35.66, longitude: 139.7 }));
  expect(near.stores).toHaveLength(10);
  // The latitude travels as mapX and the longitude as mapY, which is the reverse of the usual
  // axes.
  expect((await platform.requests('/stores/search')).at(-1)?.body).toMatchObject({
    mapX: 35.66,
    mapY: 139.7,
  });

  await store.dispatch(fetchOnlineShoppingStatus());
  const status = user().retailerOnlineShoppingStatus;
  expect(Object.values(status)).toEqual([expect.any(Boolean)]);
  // The request succeeds with status 0, but its value cannot be parsed. The last known status must
  // then stay, as the very same object.
  await refuse('retailers', { status: 0, value: 'no JSON' });
  await store.dispatch(fetchOnlineShoppingStatus());
  expect(user().retailerOnlineShoppingStatus).toBe(status);
});

test('an event that cannot be sent shows a message only on demand', async () => {
  const shown = jest.spyOn(Toast, 'show');
  const event = { storeId: 'store-001', eventKey: 'PHONE' } as const;
  // Nobody is signed in yet. The action resolves to undefined and shows nothing, even though
  // `true` asks for a message.
  expect(await store.dispatch(sendEventTrackingAction(event, true))).toBeUndefined();
  await signIn('hanako');
  expect(await store.dispatch(sendEventTrackingAction(event))).toMatchObject({ status: 0 });
  store.dispatch(ConnectivityChangeAction.of({ isConnected: false }));
  await store.dispatch(sendEventTrackingAction(event));
  // Covers all three calls so far: without a member, online, and offline without the flag. Only
  // being offline together with the flag leads to the message below.
  expect(shown).not.toHaveBeenCalled();
  await store.dispatch(sendEventTrackingAction(event, true));
  expect(shown).toHaveBeenCalledWith({ message: R.I18n.t('error_no_internet_connection') });
  store.dispatch(ConnectivityChangeAction.of({ isConnected: true }));
});
