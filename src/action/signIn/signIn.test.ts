/*
 * Takes members through sign-in, sign-out, deletion and the upgrade from the earlier app, against
 * a test platform whose answers can be broken, delayed or held back. Three places must agree after
 * each step: the user in the state, the list of sessions still waiting to be ended, and the token
 * in AuthenticationHolder that requests use. Many tests first cause a fault and then repeat the
 * step without it, to show that the app recovers.
 */
import { waitFor } from '@testing-library/react';

import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { cookies } from '#/platform/cookies';
import { keyValueStore } from '#/platform/keyValueStore';
import { preferences } from '#/platform/preferences';
import { signInProviders } from '#/platform/signIn';
import { R } from '#/resource/registry';
import {
  ConnectivityChangeAction,
  UserLoggedInAction,
  UserSavePushTokenAction,
  UserSaveUserSocialProfileAction,
} from '#/store/actionTypes';
import { store } from '#/store/store';
import { freshPlatform, holdAnswer, moments, signIn } from '#tests/unit/platform';

import { upgradeNativeAppAction } from '../nativeUpgrade';
import { getSessionInfo } from '../session/sessionInfo';
import { confirmAction } from './confirm';
import { signInByEmailAction } from './emailSignIn';
import { updatePushTokenAction } from './pushToken';
import { deleteMeAction, endLeftSessions, signOutAction } from './signOut';
import { socialAuthAction } from './socialSignIn';

const platform = freshPlatform();
const user = () => store.getState().user;
const waiting = () => store.getState().leftSessions.waiting;
/**
 * Changes only what the state says about the connection. Requests still get through, so the
 * offline branch of signOutAction can be tested without cutting the network.
 */
const connect = (isConnected: boolean) => store.dispatch(ConnectivityChangeAction.of({ isConnected }));
/**
 * The fault applies to one request only; the next one to the same path is answered normally. Tests
 * that repeat a failed step rely on this.
 */
const fail = (path: string, fault: object) => platform.control('next', { path: `/server/api/${path}`, ...fault });

test('a sign-in loads the member, their stores and their account, and registers the phone for pushes', async () => {
  // The token has to be in the state before the sign-in, because the action reads it there and
  // registers it while opening the session.
  store.dispatch(UserSavePushTokenAction.of({ deviceToken: 'phone' }));
  await store.dispatch(signInByEmailAction(' hanako@pelorin.example ', 'pelorin1'));
  expect(user()).toMatchObject({
    isLoggedIn: true,
    sessionId: 'me',
    jwtToken: AuthenticationHolder.authentication?.credentials,
    isDataRegistered: true,
    currentAccountId: 'account-hanako',
    registeredTokenOnServer: true,
  });
  expect(store.getState().store.stores.length).toBeGreaterThan(10);
  expect(user().currenciesRules).toHaveLength(1);

  // Not sent again on the same day.
  await store.dispatch(updatePushTokenAction('me', 'phone'));
  // A full day later isSameDay is false, so the token is sent again. Of the three occasions, the
  // sign-in and this one send a request, and the one between them does not, which makes two.
  moments(24 * 3600_000);
  await store.dispatch(updatePushTokenAction('me', 'phone'));
  expect(await platform.requests('/updatePushToken')).toHaveLength(2);
});

test("a sign-in brings the member's picture, whatever key its field has", async () => {
  jest.replaceProperty(R.Constants, 'subscriptionPicKey', 'OTHER');
  await signIn('hanako');
  expect(user().avatarURI).toMatch('avatar-1');
});

// The cases fail at successive stages: at the reply itself, at the session request once the new
// token is already in force, and at the store list after that.
test.each([
  [
    'wrong password',
    'auth/signin',
    { body: { status: 1, errorCode: 'ERR-LOGIN-003', errorMsg: 'PASSWORD_INCORRECT' } },
  ],
  ['no session', 'sessions/me/info', { status: 500, body: { status: 500, message: 'BROKEN' } }],
  ['no stores', 'platforms/PELORIN/storeList', { drop: true }],
])('a sign-in that fails leaves no trace: %s', async (_case, path, fault) => {
  await fail(path, fault);
  const before = store.getState();
  await expect(signIn('hanako')).rejects.toBeTruthy();
  // Holds because loggedIn returns its actions instead of dispatching them one by one. The token
  // is different: it is put in force early, so loggedIn has to put the former one back.
  expect(store.getState()).toEqual(before);
  expect(AuthenticationHolder.authentication).toBeUndefined();
});

test('a member who signed out while offline is signed out of the platform later, with their own token', async () => {
  await signIn('hanako');
  const token = user().jwtToken;
  connect(false);
  // When the phone is offline, the callback runs before the state is cleared, so it still sees the
  // member as signed in.
  const done = jest.fn(() => expect(user().isLoggedIn).toBe(true));
  await store.dispatch(signOutAction('me', done));
  expect(done).toHaveBeenCalled();
  expect(user()).toMatchObject({ isLoggedIn: false, accounts: undefined });
  expect(AuthenticationHolder.authentication).toBeUndefined();

  connect(true);
  // A status of 500 does not tell whether the session is over, so it must stay in the list. A
  // refusal or an expired session would remove it.
  await fail('sessions/me/signOut', { status: 500, body: { status: 500 } });
  await store.dispatch(endLeftSessions());
  expect(waiting()).toHaveLength(1);
  // The waiting session survives the next member's sign-in, and no other server gets its token.
  const home = ConfigLoader.activeEnv()!;
  const elsewhere = { ...home, name: 'other', BASE_URL: 'http://localhost:1' };
  // The home server stays in the list although another one is active. If it were missing, isEnded
  // would count the session as over without sending anything.
  ConfigLoader.load({ envs: [elsewhere, home], active: elsewhere.name }, false);
  store.dispatch(UserLoggedInAction.of({ id: 'next', sessionId: 'next' }));
  await store.dispatch(endLeftSessions());
  ConfigLoader.load({ envs: [home], active: home.name }, false);
  expect(waiting()).toEqual([]);
  expect(user().id).toBe('next');
  const sent = await platform.requests('/signOut');
  // Two requests: the one that failed with 500 and the one that worked. Both carry the token kept
  // with the waiting session, although another member has signed in before the second.
  expect(sent.map(({ headers }) => headers.authorization)).toEqual([`Bearer ${token}`, `Bearer ${token}`]);
});

test('a sign-out does not wait long for a platform that never answers', async () => {
  await signIn('hanako');
  jest.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => undefined));
  // The timers must be faked before the sign-out starts, or its five-second limit would run on the
  // real clock.
  jest.useFakeTimers({ now: Date.now() });
  // Not awaited yet: the promise can settle only after the timers have been moved on below.
  const leaving = store.dispatch(signOutAction('me'));
  // The app gives up after five seconds. What it plans to store then would be lost with these timers.
  await jest.advanceTimersByTimeAsync(6000);
  moments();
  await leaving;
  expect([user().isLoggedIn, waiting().length]).toEqual([false, 1]);
});

test('a sign-in ends the session that the last member has left open', async () => {
  await signIn('hanako');
  await fail('sessions/me/signOut', { status: 500, body: { status: 500 } });
  await store.dispatch(signOutAction('me'));
  expect([user().isLoggedIn, waiting().length]).toEqual([false, 1]);
  moments();
  // The sign-in itself calls endLeftSessions before it opens the new session, so no separate call
  // is needed here.
  await signIn('taro');
  expect(waiting()).toEqual([]);
  // Shows that the new session still works after the old one has been ended.
  await store.dispatch(getSessionInfo());
  expect(user().id).toBe('person-taro');
});

test('a sign-in does not wait long for the end of an old session, which comes later', async () => {
  await signIn('hanako');
  connect(false);
  await store.dispatch(signOutAction('me'));
  connect(true);
  // The original function is kept because the mock replaces the global one; calling that from
  // inside the mock would never end.
  const { fetch } = globalThis;
  const silent = jest.spyOn(globalThis, 'fetch').mockImplementation((address, init) => {
    return String(address).endsWith('/signOut') ? new Promise(() => undefined) : fetch(address, init);
  });
  // Goes on after the two seconds that completeSignIn allows, while the old session stays in the
  // list.
  await signIn('taro');
  expect([user().id, waiting().length]).toEqual(['person-taro', 1]);
  silent.mockRestore();
  moments();
  await store.dispatch(endLeftSessions());
  expect(waiting()).toEqual([]);
});

test('the late end of an old session does not touch the member who signed in meanwhile', async () => {
  await signIn('hanako');
  connect(false);
  await store.dispatch(signOutAction('me'));
  connect(true);
  await fail('sessions/me/signOut', { delay: 600 });
  // Left running, so that the delayed answer is still outstanding when the next member signs in.
  const ending = store.dispatch(endLeftSessions());
  moments();
  await signIn('taro');
  await ending;
  expect(user()).toMatchObject({ isLoggedIn: true, id: 'person-taro' });
  await store.dispatch(getSessionInfo());
});

test('a sign-out deletes the stored requests of the member', async () => {
  const stored = () => keyValueStore.getItem('RequestService');
  await signIn('hanako');
  // Saving happens some time after the sign-in, hence the polling. Seeing the member's data first
  // gives the later check its meaning.
  await waitFor(async () => expect(await stored()).toContain('hanako'));
  await store.dispatch(signOutAction('me'));
  await waitFor(async () => expect(await stored()).not.toContain('hanako'));
});

test('a sign-out deletes the cookies of the pages in the app', async () => {
  await signIn('hanako');
  const clear = jest.spyOn(cookies, 'clearAll');
  await store.dispatch(signOutAction('me'));
  expect(clear).toHaveBeenCalled();
});

test('a session that the platform no longer knows can be signed out', async () => {
  await signIn('hanako');
  // For isEnded, a refusal or an expired session is as good as success, so the session is not kept
  // for another try.
  await fail('sessions/me/signOut', { status: 401, body: { status: 1, message: 'UNKNOWN_SESSION' } });
  await store.dispatch(signOutAction('me'));
  expect(user().sessionId).toBeUndefined();
});

test('an answer that arrives after the sign-out changes nothing', async () => {
  await signIn('hanako');
  const answer = holdAnswer('/sessions/me/info');
  const refresh = store.dispatch(getSessionInfo());
  // The answer must have been produced before the sign-out. Otherwise the test would not cover an
  // answer that comes too late.
  await answer.isThere;
  await store.dispatch(signOutAction('me'));
  const after = user();
  answer.letGo();
  await refresh;
  // Compares identity, so even a late action that wrote equal values would fail the test.
  expect(user()).toBe(after);
});

test('a provider account is connected with an existing address once the password is known', async () => {
  const account = { userId: 'google-hanako', email: 'hanako@pelorin.example', displayName: '花子' };
  // Shaped like a JWT, with the account as JSON in the middle part; the outer parts are only
  // filler.
  const idToken = `x.${Buffer.from(JSON.stringify(account)).toString('base64url')}.x`;
  jest.spyOn(signInProviders.google, 'signIn').mockResolvedValue({ ...account, idToken, accessToken: 'access' });
  // The caught error becomes the value. Had the sign-in succeeded, the expectation below would
  // fail on its result.
  const refusal = await store.dispatch(socialAuthAction('google')).catch((error: unknown) => error);
  expect(refusal).toMatchObject({
    status: 94,
    reply: { request: { providerId: 'Google', providerEmail: account.email } },
  });
  // Tokens must not be stored.
  expect(JSON.stringify(store.getState())).not.toContain(idToken);

  const { providerId, providerEmail, providerUserId, displayName } = (
    refusal as { reply: { request: Record<string, string> } }
  ).reply.request;
  // The connect step takes the provider's account from the state, so it must be stored before
  // confirmAction runs. The tokens are not among these fields; they come from lastProviderTokens.
  store.dispatch(UserSaveUserSocialProfileAction.of({ providerId, providerEmail, providerUserId, displayName }));
  await store.dispatch(confirmAction('pelorin1', 'PASSWORD_NEED_FOR_CONFIRM_CREDENTIALS'));
  expect(user()).toMatchObject({ id: 'person-hanako', displayName: '花子', providerId: 'google' });

  const signedOut = jest.spyOn(signInProviders.google, 'signOut');
  await store.dispatch(signOutAction('me'));
  expect(signedOut).toHaveBeenCalled();
  expect(user().googleUser).toBeUndefined();
});

test('a forgotten password opens the screen about the mail; an unknown type sends nothing', async () => {
  const command = await store.dispatch(confirmAction('hanako@pelorin.example', 'EMAIL_EXISTS_WITHOUT_CREDENTIALS'));
  expect(command).toMatchObject({ payload: { name: 'Verify', params: { email: 'hanako@pelorin.example' } } });
  // Forgets the requests recorded so far, or the mail request above would be counted in the last
  // check.
  await platform.control('reset', {});
  await expect(store.dispatch(confirmAction('x', 'ANYTHING'))).rejects.toThrow('Not support CONFIRM_TYPE: (ANYTHING)');
  // The cast lets a provider that the type forbids reach the runtime check.
  await expect(store.dispatch(socialAuthAction('other' as 'line'))).rejects.toThrow('Not support provider (other)');
  expect(await platform.requests('')).toEqual([]);
});

test('only a deletion that the platform confirms signs the member out', async () => {
  await signIn('hanako');
  await fail('persons/me', { method: 'DELETE', status: 400, body: { status: 400 } });
  // A clear refusal settles the matter: the platform's own error is thrown and the member stays
  // signed in.
  await expect(store.dispatch(deleteMeAction())).rejects.toMatchObject({ kind: 'refused' });
  expect(user().isLoggedIn).toBe(true);
  moments();
  await store.dispatch(deleteMeAction());
  expect([user().isLoggedIn, user().sessionId]).toEqual([false, undefined]);
});

test('a member is signed out even if the answer to their deletion is lost', async () => {
  await signIn('hanako');
  await fail('persons/me', { method: 'DELETE', drop: true });
  // Resolves although the first answer was lost, because deleteMeAction asks again. Either a
  // confirmation or an expired session then counts as a finished deletion.
  await store.dispatch(deleteMeAction());
  expect(user().isLoggedIn).toBe(false);
});

test("the earlier app's session is exchanged once, also when the sign-in needs a second try", async () => {
  await platform.control('data', { earlierSessions: { 'old-session': 'person-taro' } });
  // Breaks the first try at the session request, so the second try starts with the same old
  // session id.
  await fail('sessions/me/info', { drop: true });
  await expect(upgradeNativeAppAction('old-session', '太郎')).rejects.toThrow('error_network_request_failed');
  // The upgrade resolves with an action and leaves the dispatch to its caller.
  store.dispatch(await upgradeNativeAppAction('old-session', '太郎'));
  expect(user()).toMatchObject({ isLoggedIn: true, id: 'person-taro', displayName: '太郎' });
  // With this mark on the phone, the upgrade answers that there is nothing to do.
  await preferences.setItem('upgraded', 'true');
  expect(await upgradeNativeAppAction('old-session')).toEqual({ type: 'NO_NEED_UPGRADE' });
});
