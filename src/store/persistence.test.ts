/*
 * Restarts the app on one simulated phone and checks what comes back. `start` builds a new store,
 * waits until the stored state has been read, dispatches, waits for the writes and returns the
 * state, while the storage lives on between calls. Two calls in a row are therefore two runs of
 * the app, and a test can change or block the storage between them. The credentials are stored
 * apart from the rest of the user, so either half can be missing or out of date.
 */
import type { AccountEntry } from '#/core/api/types/session';
import { LocalDatabase } from '#/database/LocalDatabase';
import type { StoreRecord } from '#/database/records/store';
import { keyValueStore } from '#/platform/keyValueStore';
import { secureStore } from '#/platform/secureStore';
import type { Environment } from '#/resource/environment';
import { everythingStored } from '#tests/unit/storage';

import type { StateAction } from './actionTypes';
import { reducers } from './rootReducer';
import type { RootState } from './slices/slices';
import { configureStore } from './store';

/** Starts the app again on the same phone. */
async function start(...actions: StateAction[]) {
  const { store, persistor } = configureStore(reducers);
  await persistor.ready;
  store.dispatch(actions);
  await persistor.flush();
  return store.getState();
}

const secret = (name: string) => `secret-${name}`;
const environment = {
  name: 'dev',
  BASE_URL: '/server',
  X_AUTH_TOKEN: secret('app'),
  X_API_KEY: secret('key'),
  APPOINTMENT_KEY: secret('booking'),
  GOOGLE_CLIENT_ID: secret('google'),
  GOOGLE_WEB_CLIENT_ID: secret('web'),
} as Environment;
const edited = { ...environment, X_API_KEY: secret('edited') };
const shop = { id: 's', type: 'STORE', brands: [{ id: 'b' }] } as StoreRecord;
const account = { account: { id: 'a' }, retailer: { id: 'r' }, customer: {} } as AccountEntry;

/**
 * The order counts: a test below takes the store list out of here as `signIn[1]`.
 */
const signIn: StateAction[] = [
  { type: 'LOAD_CONFIG', data: { baseEnvs: [environment], envs: [edited], active: 'dev' } },
  {
    type: 'FETCH_STORE_LIST',
    data: { stores: [shop], retailers: [], brands: [{ id: 'b', title: 'Brand' }] },
  },
  { type: 'LOGGED_IN', data: { id: 'p', sessionId: secret('session'), accounts: [account] } },
  { type: 'LOGGED_IN_V41', data: { jwtToken: secret('token') } },
  { type: 'PIN_GENERATED', data: { currentPIN: secret('pin'), expiredTime: 9 } },
  { type: 'UPDATE_DETAIL_RANKING', data: {} },
  { type: 'CONNECTIVITY_CHANGE', data: { isConnected: true } },
  { type: 'OPENED_FROM_TRAY', data: { openedFromTray: true, notif: { id: 'tapped' } } },
];

const credentials = ({ user, leftSessions }: RootState) => [
  user.isLoggedIn,
  user.sessionId,
  user.jwtToken,
  ...leftSessions.waiting.map(({ token }) => token),
];

beforeEach(async () => {
  // The secure store is not emptied here. A start that finds no key-value entries drops the
  // secrets of the former installation, as a test below shows.
  for (const key of await keyValueStore.keys()) await keyValueStore.removeItem(key);
  await start({ type: 'CHANGE_APP', data: { appName: '' } });
});

test('a restart restores everything except what described the last run, and only the secure store has secrets', async () => {
  const before = await start(...signIn);
  const after = await start();
  expect(after).toEqual({
    ...before,
    connection: { isConnected: false },
    navigator: expect.anything(),
    notification: { openedFromTray: false, notif: {} },
  });
  // `toEqual` does not tell an undefined property from a missing one, and JSON cannot hold
  // undefined, so the key is checked by itself.
  expect(after.user).toHaveProperty('detailRanking', undefined);
  // Brand and list must share one object again after the restart, although parsing JSON yields
  // separate copies.
  expect(after.store.brands[0]!.stores![0]).toBe(after.store.stores[0]);
  const stored = (await everythingStored()).join('\n');
  // Shows that the text holds the state at all: with nothing stored, the next check would pass
  // too.
  expect(stored).toContain('Brand');
  expect(stored).not.toContain('secret-');
});

test('a deleted secret is deleted from the secure store too', async () => {
  await start(...signIn);
  await start({ type: 'LOGGED_OUT', data: { succeed: true } });
  expect([await secureStore.getItem('root:user'), await secureStore.getItem('root:pin')]).toEqual([null, null]);
});

test('fields that a later version adds start from their defaults, and so does a slice that cannot be read', async () => {
  await start(...signIn);
  const { fields } = JSON.parse((await keyValueStore.getItem('root:user'))!);
  // Two kinds of damage follow. `root:user` lacks one field, which gets its default while `id` is
  // kept. `root:store` is JSON that breaks off, so that slice falls back as a whole without
  // affecting the user.
  delete fields.requiredRegistrationFields;
  await keyValueStore.setItem('root:user', JSON.stringify({ fields, absent: [] }));
  await keyValueStore.setItem('root:store', '{"fields":{"stores":[{"id"');
  const { user, store } = await start();
  expect([user.requiredRegistrationFields, user.id, store.stores]).toEqual([true, 'p', []]);
});

test('secrets of a deleted installation are dropped', async () => {
  await start(...signIn);
  // Only the key-value store goes with the app. The secure store stays filled, as the iOS keychain
  // does after an uninstall.
  for (const key of await keyValueStore.keys()) await keyValueStore.removeItem(key);
  expect(credentials(await start())).toEqual([false, undefined, undefined]);
  expect(await secureStore.getItem('root:user')).toBeNull();
});

// Neither half of a stored member is enough alone. Without the credentials there is no session
// left to end, so none waits. With only the credentials, their token moves to `leftSessions`, from
// where the session can still be ended. The store rows are deleted in both cases.
test.each([
  ['without the credentials, as from a backup', () => secureStore.removeItem('root:user'), []],
  [
    'without the rest, as after a start in the middle of a sign-in',
    () => keyValueStore.setItem('root:user', '?'),
    [secret('token')],
  ],
])('a member who comes back %s is signed out, with all rows', async (_case, lose, left) => {
  await start(...signIn);
  await lose();
  expect(credentials(await start())).toEqual([false, undefined, undefined, ...left]);
  expect(LocalDatabase.rows('Store')).toHaveLength(0);
});

describe('a secure store that does not answer', () => {
  const refuse = (times: number) => {
    // Taken out before the spy is set, since the mock would otherwise call itself.
    const { getItem } = secureStore;
    let refused = 0;
    return jest
      .spyOn(secureStore, 'getItem')
      .mockImplementation((key) =>
        key === 'root:user' && refused++ < times ? Promise.reject(new Error('locked')) : getItem(key),
      );
  };
  afterEach(() => jest.restoreAllMocks());

  test('for a moment does no harm', async () => {
    await start(...signIn);
    refuse(1);
    expect(credentials(await start())).toEqual([true, secret('session'), secret('token')]);
  });

  test('asks for a new sign-in, and brings the member back with a later start', async () => {
    await start(...signIn);
    const reading = refuse(Infinity);
    // Changes the user while the credentials cannot be read. Writing this state must not overwrite
    // the stored session, which the later start needs.
    const phone: StateAction = { type: 'SAVE_PUSH_TOKEN', data: { deviceToken: 'new' } };
    expect(credentials(await start(phone))).toEqual([false, undefined, undefined]);
    reading.mockRestore();
    expect(credentials(await start())).toEqual([true, secret('session'), secret('token')]);

    refuse(Infinity);
    await start({ type: 'LOGGED_IN', data: { id: 'q', sessionId: secret('next') } });
    jest.restoreAllMocks();
    // A new sign-in does replace the stored session. The token is undefined because `q` never got
    // one: that of the former member must not be attached to the new session.
    expect(credentials(await start())).toEqual([true, secret('next'), undefined]);
  });
});

describe('a full phone', () => {
  // Rejects writes to entries whose names match. With `deletes` false, removing them fails as
  // well, so old text can be neither replaced nor dropped. The secure store is not affected and
  // can still take new credentials.
  const refuse = (refused: RegExp, deletes: boolean) => {
    const { setItem, removeItem } = keyValueStore;
    const full = (name: string) => (refused.test(name) ? Promise.reject(new Error('full')) : undefined);
    jest.spyOn(keyValueStore, 'setItem').mockImplementation((name, text) => full(name) ?? setItem(name, text));
    if (!deletes) jest.spyOn(keyValueStore, 'removeItem').mockImplementation((name) => full(name) ?? removeItem(name));
  };
  const signOut: StateAction = { type: 'LOGGED_OUT', data: { succeed: true } };
  const next: StateAction[] = [
    { type: 'LOGGED_IN', data: { id: 'q', sessionId: secret('next') } },
    { type: 'LOGGED_IN_V41', data: { jwtToken: secret('token') } },
  ];
  // Puts the name into two slices, so that leftovers of either are found. This member has no
  // token: one in a result belongs to the next member.
  const former: StateAction[] = [
    { type: 'LOGGED_IN', data: { id: 'p', sessionId: secret('session'), displayName: 'Hanako' } },
    { type: 'CHANGED_RETAILER', data: { retailerSelected: 'of Hanako' } },
  ];
  afterEach(() => {
    jest.restoreAllMocks();
    jest.useRealTimers();
  });

  test('keeps nothing of a member who signs out', async () => {
    await start(...former);
    refuse(/./, true);
    await start(signOut);
    expect((await everythingStored()).join('\n')).not.toContain('Hanako');
  });

  // In the first case the former member's entries can be neither overwritten nor deleted, while
  // the secure store already has the next session. The halves do not match, so nobody is signed in
  // and the new token waits to be ended. In the second case only `root:store` is stuck: the next
  // member is signed in, without the old contents of that slice.
  test.each([
    ['the session only', /./, [false, undefined, undefined, secret('token')]],
    ['not everything', /root:store/, [true, secret('next'), secret('token')]],
  ])('that takes %s of the next member shows nothing of the former', async (_case, refused, expected) => {
    await start(...former);
    refuse(refused, false);
    await start(signOut, ...next);
    const state = await start();
    expect(credentials(state)).toEqual(expected);
    expect(JSON.stringify(state)).not.toContain('Hanako');
  });

  test('gets the whole state once it has room', async () => {
    // Short timers run by themselves: the test skips only the long pause.
    jest.useFakeTimers({ advanceTimers: true, doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
    const { store: running, persistor } = configureStore(reducers);
    await persistor.ready;
    refuse(/./, true);
    running.dispatch(former);
    await persistor.flush();
    jest.restoreAllMocks();
    // Nothing is dispatched after the phone has room again, so the expected values can only come
    // from writes that had failed and were made up for.
    await jest.advanceTimersByTimeAsync(60_000);
    await persistor.flush();
    const { user, store } = await start();
    expect([user.displayName, store.retailerSelected]).toEqual(['Hanako', 'of Hanako']);
  });
});

describe('a state that breaks the app', () => {
  /** A broken value that the platform may once have sent. */
  const odd = {} as never;
  const broken: StateAction[] = [
    ...signIn,
    { type: 'SAVE_HUMAN_CODE_COUPON', data: { humanCodeCouponIds: ['unlocked'] } },
    { type: 'REFRESH_ACCOUNT', data: { isDataRegistered: true, accounts: [account], person: odd } },
    { type: 'SAVE_CMS_CONTENT', data: { data: odd } },
    { type: 'FETCH_MESSAGES', data: { messages: [{ id: 'read' }, { id: 'new' }], lastFetchInboxTime: 9 } },
    { type: 'ACTION_ON_MESSAGE', data: { id: 'read', perform: 'READ' } },
  ];
  const startAndForget = async () => {
    const { store, persistor } = configureStore(reducers);
    await persistor.ready;
    store.dispatch(broken);
    await persistor.flush();
    return persistor.forget;
  };
  afterEach(() => jest.restoreAllMocks());

  test('is deleted, except for who is signed in and what the platform does not know yet', async () => {
    const forget = await startAndForget();
    await forget();
    const { user, cms, store, config, inbox } = await start();
    expect(user).toMatchObject({ isLoggedIn: true, id: 'p', jwtToken: secret('token'), isDataRegistered: true });
    expect([user.accounts, user.person, user.humanCodeCouponIds]).toEqual([undefined, undefined, ['unlocked']]);
    expect([cms.data, store.stores, config.envs, inbox.lastFetchInboxTime]).toEqual([[], [], [edited], 0]);
    // Only `read` is left, since its local mark differs from the platform's: true against false.
    // For `new` both are false, so nothing is lost with its row, which the next fetch brings back.
    const marked = LocalDatabase.rows('Message').map(({ id, readMarkLocal, readMark }) => [
      id,
      readMarkLocal,
      readMark,
    ]);
    expect([marked, LocalDatabase.rows('Store').length]).toEqual([[['read', true, false]], 0]);
  });

  test('is deleted on a full phone too, which then has room again', async () => {
    const forget = await startAndForget();
    const { setItem, removeItem } = keyValueStore;
    let isFull = true;
    jest
      .spyOn(keyValueStore, 'setItem')
      .mockImplementation((...entry) => (isFull ? Promise.reject(new Error('full')) : setItem(...entry)));
    jest.spyOn(keyValueStore, 'removeItem').mockImplementation((key) => {
      // The first deletion makes room. If `forget` only tried to write, the broken entries would
      // stay.
      isFull = false;
      return removeItem(key);
    });
    await forget();
    const { user, cms } = await start();
    expect([user.isLoggedIn, user.accounts, cms.data]).toEqual([true, undefined, []]);
  });
});

test('a session that still has to be ended does not delete the stored rows at each start', async () => {
  await start(...signIn);
  // The sign-out empties the tables, so the store list has to come after it to leave one row. The
  // next start finds a waiting token but must not treat it like the half-lost member above, whose
  // rows are deleted.
  await start({ type: 'LOGGED_OUT', data: { succeed: false } }, signIn[1]!);
  expect(credentials(await start())).toEqual([false, undefined, undefined, secret('token')]);
  expect(LocalDatabase.rows('Store')).toHaveLength(1);
});

test('only what has changed is written, after the dispatch', async () => {
  const write = jest.spyOn(keyValueStore, 'setItem');
  const { store, persistor } = configureStore(reducers);
  await persistor.ready;
  store.dispatch(signIn);
  await persistor.flush();
  write.mockClear();
  // `accounts` is an equal copy, not the same array, so a comparison by identity alone could cause
  // a write. The connection does change, but it is not restored after a restart and must not be
  // written either.
  const data = {
    isDataRegistered: false,
    accounts: [structuredClone(account)],
    lastCheckedInStore: undefined,
  };
  store.dispatch({ type: 'REFRESH_ACCOUNT', data });
  store.dispatch({ type: 'CONNECTIVITY_CHANGE', data: { isConnected: false } });
  await persistor.flush();
  expect(write).not.toHaveBeenCalled();
  store.dispatch([
    { type: 'FETCH_PRODUCT', data: { listProduct: [{ id: '1' }] } },
    { type: 'FETCH_PRODUCT', data: { listProduct: [{ id: '2' }] } },
  ]);
  // Writing waits until the dispatch is over, so the two changes make a single write, which holds
  // the second list.
  expect(write).not.toHaveBeenCalled();
  await persistor.flush();
  expect(write.mock.calls).toEqual([['root:product', expect.stringContaining('"2"')]]);
});
