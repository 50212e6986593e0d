/*
 * Runs the steps of the start against a test platform with the app's own store, preferences and
 * `R`; only the unfinished registration gets a mocked store. The session tests order a fault for a
 * coming request, expect the step to fail without losing the session, and then repeat it without
 * the fault. A rejected session must instead let the step finish. As the store is shared, tests
 * first bring it into the condition they need.
 */
import { ApiService } from '#/core/api/ApiService';
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import { AppInfo } from '#/core/appInfo';
import { preferences } from '#/platform/preferences';
import { R } from '#/resource/registry';
import { UserLoggedInAction } from '#/store/actionTypes';
import { persistor, store } from '#/store/store';
import { freshPlatform, moments, signIn } from '#tests/unit/platform';

import { endUnfinishedRegistration } from '../rootWork/registration';
import { settleDeviceKey } from './deviceKey';
import { fetchInitialData } from './initialData';
import { applyRemoteValues } from './remoteValues';
import { bringMemberBack, takeOverEarlierSession, upgradeToToken } from './sessions';

const platform = freshPlatform();
const user = () => store.getState().user;
/**
 * Loses a single request, so the next try in the same test gets through.
 */
const lose = () => platform.control('next', { path: '/server/api/sessions', drop: 'request' });

/** Signs in with only a session id and no token. */
function knowBySession(sessionId: string): void {
  // The holder is not part of the store, so a token from an earlier sign-in would survive the
  // dispatch below.
  AuthenticationHolder.authentication = undefined;
  store.dispatch(UserLoggedInAction.of({ sessionId, isDataRegistered: true }));
}

// Otherwise the stored state would load later and overwrite what the tests dispatch.
beforeAll(() => persistor.ready);
test('the session of the earlier app is taken over once, and the start goes on if it is rejected', async () => {
  // Puts the phone in the condition before a takeover: the session is there, and no mark says that
  // it is done.
  const leave = async (sessionId: string) => {
    await preferences.setItem('sessionId', sessionId, 'app_cfg');
    await preferences.removeItem('upgraded');
  };
  const marks = () => Promise.all([preferences.getItem('upgraded'), preferences.getItem('sessionId', 'app_cfg')]);
  await leave('earlier-session-misaki');
  await lose();
  await expect(takeOverEarlierSession(store)).rejects.toThrow('error_network_request_failed');
  // Too many requests, a server error, and the sign-in page of a public Wi-Fi.
  for (const fault of [{ status: 429 }, { status: 500, body: { status: 500 } }, { status: 200, body: 'Welcome' }]) {
    await platform.control('next', { path: '/server/api/sessions', ...fault });
    await expect(takeOverEarlierSession(store)).rejects.toBeTruthy();
    // A temporary fault must neither set the mark nor erase the session, or the next start could
    // not try again.
    expect(await marks()).toEqual([null, 'earlier-session-misaki']);
  }
  await takeOverEarlierSession(store);
  expect(user()).toMatchObject({ isLoggedIn: true, id: 'person-misaki' });
  expect(await marks()).toEqual(['true', null]);

  // Two kinds of rejection: without a fault the platform itself does not know the session, and the
  // 403 is ordered. Both are final, so the session is marked and erased although it brought no
  // sign-in.
  for (const fault of [undefined, { status: 403, body: { status: 403, errorMsg: 'FORBIDDEN' } }]) {
    await leave('long-gone');
    if (fault) await platform.control('next', { path: '/server/api/sessions', ...fault });
    await takeOverEarlierSession(store);
    expect(await marks()).toEqual(['true', null]);
    moments();
  }
});

test.each([
  ['has finished the form', { isDataRegistered: true, customerData: [{ id: 'name' }] }, true],
  ['has a form without fields', { isDataRegistered: false, customerData: [] }, true],
  ['left the form unfinished', { isDataRegistered: false, customerData: [{ id: 'name' }] }, false],
])('a member who %s is signed in after a start: %j %s', (_who, member, stays) => {
  const dispatch = jest.fn();
  const getState = () => ({ user: { isLoggedIn: true, sessionId: 'me', ...member } });
  endUnfinishedRegistration({ dispatch, getState } as never);
  // The sign-out is dispatched as a function and the skip action as an object, so a function among
  // the calls means a sign-out.
  expect(dispatch.mock.calls.some(([action]) => typeof action === 'function')).toBe(!stays);
});

test('a session without a token gets one, waits for the network, or ends', async () => {
  knowBySession('earlier-session-misaki');
  await lose();
  await expect(upgradeToToken(store)).rejects.toThrow('error_network_request_failed');
  // A lost request must not end the session, because the next call can still get the token.
  expect(user().isLoggedIn).toBe(true);
  await upgradeToToken(store);
  expect(user().jwtToken).toBe(AuthenticationHolder.authentication?.credentials);
  expect((await ApiService.getSessionInfo('me')).person?.id).toBe('person-misaki');

  knowBySession('long-gone');
  // With a token in the state, `upgradeToToken` would return at once, so the one from above is
  // removed.
  store.dispatch({ type: 'LOGGED_IN_V41', data: {} });
  await upgradeToToken(store);
  expect([user().isLoggedIn, user().sessionId]).toEqual([false, undefined]);
});

test('a start with only a session fetches all other data, and signs out if the session is rejected', async () => {
  await signIn('hanako');
  // Leaves the session but no accounts, as after a plain start. With accounts, `bringMemberBack`
  // would return without a request.
  await persistor.forget();
  moments();
  const known = user();
  await platform.control('next', { path: '/server/api/sessions/me/info', drop: true });
  await expect(bringMemberBack(store)).rejects.toThrow('error_network_request_failed');
  // `toBe` compares the object itself, so the failed try may not have changed anything in it.
  expect(user()).toBe(known);
  await bringMemberBack(store);
  expect(user()).toMatchObject({ id: 'person-hanako', currentAccountId: 'account-hanako', isDataRegistered: true });
  expect([store.getState().store.stores.length > 10, store.getState().inbox.lastFetchInboxTime > 0]).toEqual([
    true,
    true,
  ]);

  await persistor.forget();
  await platform.control('next', { path: '/server/api/sessions/me/info', body: { message: 'UNKNOWN_SESSION' } });
  moments();
  await bringMemberBack(store);
  expect(user().isLoggedIn).toBe(false);
});

test('if the stores cannot be fetched, only a start without stored ones fails', async () => {
  const ready = jest.fn();
  const refuse = () => platform.refuse('platforms/PELORIN/storeList');
  // Without retailers in the state, the next call counts as a very first start.
  store.dispatch({ type: 'FETCH_STORE_LIST', data: {} });
  await refuse();
  await expect(fetchInitialData(store, ready)).rejects.toBeTruthy();
  expect(ready).not.toHaveBeenCalled();
  // The refusal is used up. This call succeeds and leaves the stores that the last one has to
  // keep.
  await fetchInitialData(store, ready);
  const { stores } = store.getState().store;
  await refuse();
  await fetchInitialData(store, ready);
  expect(store.getState().store.stores).toBe(stores);
});

const fail = async (...paths: string[]) => {
  // Up to nine requests for each path fail, so a repeated one does not get through either.
  for (const path of paths) await platform.control('next', { path: `/server/api/${path}`, times: 9, status: 503 });
};

test('neither pictures nor brands are needed for a first start', async () => {
  store.dispatch({ type: 'FETCH_STORE_LIST', data: {} });
  await fail('brands', 'retailers');
  const ready = jest.fn();
  await fetchInitialData(store, ready);
  expect(ready).toHaveBeenCalled();
  expect(store.getState().store.stores.length).toBeGreaterThan(0);
});

test('a first start does not wait for brands that never come', async () => {
  store.dispatch({ type: 'FETCH_STORE_LIST', data: {} });
  // This promise never settles. If the start awaited the brands, the test would run into its time
  // limit.
  jest.spyOn(ApiService, 'getBrands').mockReturnValue(new Promise(() => undefined));
  await fetchInitialData(store, () => undefined);
  expect(store.getState().store.stores.length).toBeGreaterThan(0);
});

test("neither the member's picture nor the rules of their currency are needed for a sign-in", async () => {
  await fail('media', 'rewardCurrencies');
  await signIn('hanako');
  expect(user()).toMatchObject({ isLoggedIn: true, currentAccountId: 'account-hanako' });
  // Shows that the rules were really requested and refused, and that the sign-in went on with an
  // empty list.
  expect([await platform.requests('/rules'), user().currenciesRules]).toMatchObject([[{ status: 503 }], []]);
});

test('remote values that cannot be read change nothing', () => {
  const { showAppleLogin } = R.Constants;
  const apply = (resourcesConfig: string, subscriptionCountDownTime: string) => {
    applyRemoteValues({ needUpdate: false, resourcesConfig, subscriptionCountDownTime }, store);
    return store.getState().subscription.countDownTime;
  };
  // The first text is no JSON, the second no list, and the third a list without a usable item. Of
  // the times only '600' is above zero; the other two fall back to the constant, here 300.
  expect([apply('no JSON', '600'), apply('{}', '-5'), apply('[null]', 'soon')]).toEqual([600, 300, 300]);
  expect(R.Constants.showAppleLogin).toBe(showAppleLogin);
  apply(JSON.stringify([{ path: 'Constants.showAppleLogin', value: !showAppleLogin }]), '');
  expect(R.Constants.showAppleLogin).toBe(!showAppleLogin);
});

test('settings for the review reach only the version in review', () => {
  const apply = (version: string) => {
    const appleReviewConfig = JSON.stringify({ apple_review_version: version, required_registration_fields: false });
    applyRemoteValues({ needUpdate: false, appleReviewConfig }, store);
    return user().requiredRegistrationFields;
  };
  // '99.0' is not the running version, so its `false` is ignored and the fields are required by
  // default.
  expect([apply(AppInfo.appVersion), apply('99.0')]).toEqual([false, true]);
});

test("the earlier app's identifier of the phone wins over the own one", async () => {
  const stored = () => preferences.getItem('deviceKey');
  await settleDeviceKey();
  const own = await stored();
  // A second run must find the key of the first one instead of generating another.
  await settleDeviceKey();
  expect(await stored()).toBe(own);
  await preferences.setItem('device_id', 'from-the-earlier-app', 'app_cfg');
  await settleDeviceKey();
  // The earlier id also replaces the own key in the preferences, although that one was stored
  // first.
  expect(await stored()).toBe('from-the-earlier-app');
});
