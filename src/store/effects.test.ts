/*
 * Checks the root reducer together with the effects that it runs: actions are folded over a state,
 * and the result is compared with the rows, the badge and the credentials outside it. No store or
 * middleware takes part. The effects write their rows before the reducer returns, so the tests
 * read `LocalDatabase` without waiting. The tables are emptied before each test, while a state is
 * a plain value from which several branches can start.
 */
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import type { CouponClaimEntry } from '#/core/api/types/coupon';
import { Database } from '#/database/Database';
import { LocalDatabase } from '#/database/LocalDatabase';
import { localNotifications } from '#/platform/localNotifications';

import type { StateAction } from './actionTypes';
import { reducers } from './rootReducer';
import type { RootState, SliceKey } from './slices/slices';

/**
 * `GO_BACKGROUND` has no entry in `effects`, so it can be reduced here, before `beforeEach` has
 * opened the database.
 */
const initial = reducers(undefined, { type: 'GO_BACKGROUND' });
const after = (state: RootState, ...actions: StateAction[]) => actions.reduce<RootState>(reducers, state);

beforeEach(async () => {
  await LocalDatabase.open();
  LocalDatabase.removeAll();
});

const everyday: StateAction[] = [
  { type: 'CONNECTIVITY_CHANGE', data: { isConnected: true } },
  { type: 'UPDATE_ENVS', data: { envs: [{ name: 'mine' } as never] } },
  { type: 'FETCH_MESSAGES', data: { lastFetchInboxTime: 5, messages: [{ id: 'm' }] } },
  { type: 'LOGGED_IN', data: { id: 'p', sessionId: 's', deviceToken: 'phone', inboxId: 'i' } },
  { type: 'FETCH_STORE_LIST', data: { stores: [{ id: 's' } as never], retailers: [] } },
  { type: 'CHANGED_RETAILER', data: { retailerSelected: 'r' } },
  { type: 'PIN_GENERATED', data: { currentPIN: '123' } },
  { type: 'OPENED_FROM_TRAY', data: { openedFromTray: true, notif: {} } },
  { type: 'SET_MAIN_NAVIGATOR', data: { hideTopView: jest.fn() } },
  { type: 'FETCH_COUNT_DOWN_TIME', data: { countDownTime: 60 } },
  { type: 'FETCH_STORE_SUBSCRIPTION_SETTING', data: { listStoreEnable: ['s'] } },
  { type: 'SAVE_CMS_CONTENT', data: { data: [{ id: 'c' }] } },
  { type: 'FETCH_PRODUCT', data: { listProduct: [{ id: 'p' }] } },
  { type: 'UPDATE_STAFFS', data: { storeId: 's', staffs: [] } },
  {
    type: 'FETCH_SHOPPING_STORE_TAKEOUT_SCHEDULE',
    data: { takeoutSchedules: [{ type: 'TAKE_OUT', data: [{ storeId: 's', lastOrderDate: 'yesterday' }] }] },
  },
];

test('a sign-out deletes everything of the member and keeps what belongs to the phone', async () => {
  const used = after(initial, ...everyday);
  AuthenticationHolder.authentication = { credentials: 'token' };
  await localNotifications.setBadge(3);
  await localNotifications.show({ title: '', body: 'for the member' });
  const left = after(used, { type: 'LOGGED_OUT', data: { succeed: true } });
  // Compares by identity: a slice counts as kept only if the sign-out left the very same object. A
  // slice that was rebuilt with some of its old values, such as `store`, is missing here and is
  // checked by its fields below.
  const same = (Object.keys(left) as SliceKey[]).filter((key) => left[key] === used[key]);
  expect(same).toEqual(['connection', 'config', 'leftSessions', 'navigator', 'cms', 'product', 'storeWistel']);
  expect(left).toMatchObject({
    inbox: { lastFetchInboxTime: 0, numOfUnreadMessages: 0 },
    user: { isLoggedIn: false, accounts: undefined, deviceToken: 'phone' },
    store: { stores: [{ id: 's' }], retailerSelected: '' },
    subscription: { countDownTime: 60, listStoreSubscriptionEnable: [] },
    shopping: { takeoutSchedules: [{ type: 'TAKE_OUT', data: [{ storeId: 's' }] }] },
    photoGallery: { staffsMapping: {} },
  });
  expect(left.shopping.takeoutSchedules[0]!.data[0]).not.toHaveProperty('lastOrderDate');
  // The store list stays in the state while its rows are gone: `LOGGED_OUT` empties all tables,
  // and the next list saves the stores again.
  expect([LocalDatabase.rows('Message').length, LocalDatabase.rows('Store').length]).toEqual([0, 0]);
  expect([AuthenticationHolder.authentication, await localNotifications.getBadge()]).toEqual([undefined, 0]);

  // Starts from `used` again, not from `left`. An app change goes further than a sign-out: it also
  // resets the stores, the CMS content and the products, and sets the countdown to 0, but it keeps
  // the gallery.
  const other = after(used, { type: 'CHANGE_APP', data: { appName: 'other' } });
  expect(other).toEqual({
    ...initial,
    connection: used.connection,
    config: { ...initial.config, appName: 'other' },
    navigator: used.navigator,
    subscription: { ...initial.subscription, countDownTime: 0 },
    photoGallery: used.photoGallery,
  });
});

test('a session that still has to be ended survives the sign-out and the next sign-in', () => {
  const signIn = (jwtToken: string): StateAction[] => [
    { type: 'LOGGED_IN', data: { id: jwtToken, sessionId: 's' } },
    { type: 'LOGGED_IN_V41', data: { jwtToken } },
  ];
  const tokens = ({ leftSessions, user }: RootState) => [
    user.jwtToken,
    ...leftSessions.waiting.map(({ token }) => token),
  ];
  // Without `succeed`, the effect adds the session to the waiting ones. It takes it from the state
  // before the action, as `user` has lost its session in the state after it.
  const left = after(initial, ...signIn('first'), { type: 'LOGGED_OUT', data: {} });
  expect(left.user.sessionId).toBeUndefined();
  const next = after(left, ...signIn('second'));
  expect(tokens(next)).toEqual(['second', 'first']);
  expect(tokens(after(next, { type: 'LOGGED_OUT', data: { succeed: true } }))).toEqual([undefined, 'first']);
  expect(tokens(after(next, { type: 'LOGGED_OUT', data: {} }))).toEqual([undefined, 'first', 'second']);
});

test('retailers and check-ins of new accounts are saved at once, also for a returning member', () => {
  const accounts = [{ account: { id: 'a' }, retailer: { id: 'r' }, customer: {}, checkedInStore: { id: 's' } }];
  const signIn: StateAction = { type: 'LOGGED_IN', data: { id: 'p', sessionId: 's', accounts } };
  const rows = () => LocalDatabase.rows('Store').map(({ id, type, retailerId }) => `${id} ${type} ${retailerId}`);
  const signedIn = after(initial, signIn);
  expect([rows(), signedIn.storeWistel.data.length]).toEqual([['r RETAILER ', 's STORE r'], 1]);
  // The second sign-in carries the same `accounts` array as the first. `followAccounts` skips an
  // array that the state already holds, so the rows come back only because the sign-out cleared
  // `user.accounts` in between.
  after(signedIn, { type: 'LOGGED_OUT', data: { succeed: true } }, signIn);
  expect(rows()).toHaveLength(2);
});

describe('coupons', () => {
  const claims = (...ids: string[]): StateAction => ({
    type: 'FETCH_COUPONS',
    data: {
      data: [{ accountId: 'a', coupons: ids.map((id) => ({ accountId: 'a', coupon: { id }, claimable: {} })) }],
    },
  });

  test('the state tells when coupons and their history were saved', () => {
    // Stops the clock at 1000, which makes the save dates exact: 1003 for a list of three coupons
    // and 1000 for an empty history.
    jest.useFakeTimers({ now: 1000, doNotFake: ['queueMicrotask'] });
    const { user } = after(initial, claims('1', '2', '3'), { type: 'FETCH_COUPONS_HISTORY', data: { data: [] } });
    jest.useRealTimers();
    expect([user.couponSaveDate, user.couponHistorySaveDate]).toEqual([1003, 1000]);
  });

  test('the coupons of an account and their part of the badge leave with it', () => {
    const accounts = (...ids: string[]) =>
      ids.map((id) => ({ account: { id }, retailer: { id: `retailer of ${id}` }, customer: {} }));
    const news = (accountId: string, number: number) => ({ accountId, number, numberOfUnreadExchangeCoupon: 0 });
    // Signs in with accounts a and b, saves one coupon of a, sets the badge to 2 + 1 = 3 and
    // refreshes with the accounts in `ids`. An account missing there has ended: without b, the
    // coupon stays and the badge drops to 2; without a, the coupon row goes and 1 is left.
    const left = (...ids: string[]) => {
      const signIn: StateAction = {
        type: 'LOGGED_IN',
        data: { id: 'p', sessionId: 's', accounts: accounts('a', 'b') },
      };
      const couponSummaryByAccount = [news('a', 2), news('b', 1)];
      const badge: StateAction = { type: 'FETCH_COUPON_SUMMARY', data: { couponSummaryByAccount } };
      const refresh: StateAction = { type: 'REFRESH_ACCOUNT', data: { accounts: accounts(...ids) } };
      const { user } = after(initial, signIn, claims('1'), badge, refresh);
      return [LocalDatabase.rows('CouponClaims').length, user.numOfUnopenedCoupon];
    };
    expect([left('a', 'b'), left('a'), left('b')]).toEqual([
      [1, 3],
      [1, 2],
      [0, 1],
    ]);
  });

  test('coupons that cannot be saved change neither rows nor state', () => {
    const saved = after(initial, claims('1'));
    const broken = claims('2');
    // This entry has neither an account nor a coupon, so it cannot be saved. It stands after the
    // valid coupon 2, which must not stay behind as a row either.
    (broken.data as { data: { coupons: Partial<CouponClaimEntry>[] }[] }).data[0]!.coupons.push({
      claimable: {},
    });
    expect(() => reducers(saved, broken)).toThrow();
    expect(LocalDatabase.rows('CouponClaims').map(({ couponId }) => couponId)).toEqual(['1']);
  });
});

test('if a point history cannot be saved, the fetch fails', () => {
  const history = (transaction: object): StateAction => ({
    type: 'FETCH_HISTORY',
    data: { accountId: 'a', pointHistory: [{ date: '2027-01-01 10:00', transaction } as never] },
  });
  const saved = after(initial, history({ id: 't' }));
  // `savePointHistory` is not wrapped in `attempt`, so its error leaves the reducer and no new
  // state is returned. The transaction without an id must not have replaced the saved one.
  expect(() => reducers(saved, history({ amount: 5 }))).toThrow();
  expect(Database.getHistoryByAccountId('a')).toMatchObject([{ transaction: { id: 't' } }]);
});

describe('messages', () => {
  const headers = (time: number | undefined, ...messages: { id: string; readMark?: boolean }[]): StateAction => ({
    type: 'FETCH_MESSAGES',
    data: { lastFetchInboxTime: time, messages },
  });
  const read = (id: string): StateAction => ({ type: 'ACTION_ON_MESSAGE', data: { id, perform: 'READ' } });

  // Each case starts at time 10 with one unread message, and the numbers are the expected fetch
  // time and unread count. A list is taken only if its time is greater: 20 passes, 10 does not.
  // Both times lie far before the clock, so the rules for lists dated ahead play no part.
  test.each<[string, StateAction, number, number]>([
    ['a newer list is saved', headers(20, { id: 'new' }), 20, 2],
    ['a list of the same time is not', headers(10, { id: 'new' }), 10, 1],
    ['nor is one without a time', headers(undefined, { id: 'new' }), 10, 1],
    ['an empty list changes nothing', headers(undefined), 10, 1],
    ['what was read here stays read', headers(20, { id: 'read' }), 20, 1],
    ['what was deleted here stays deleted', headers(20, { id: 'deleted' }), 20, 1],
    ['what was read elsewhere is read', headers(20, { id: 'unread', readMark: true }), 20, 0],
    ['a message that is not there cannot be read', read('gone'), 10, 1],
    ['all are read at once', { type: 'ACTION_ON_ALL_MESSAGES', data: {} }, 10, 0],
  ])('%s', (_case, action, lastFetchInboxTime, numOfUnreadMessages) => {
    const held = after(initial, headers(10, { id: 'read' }, { id: 'unread' }, { id: 'deleted' }), read('read'), {
      type: 'ACTION_ON_MESSAGE',
      data: { id: 'deleted', perform: 'DELETE' },
    });
    expect(after(held, action).inbox).toEqual({ lastFetchInboxTime, numOfUnreadMessages });
  });

  test('after a failure the next fetch asks for the same messages again', () => {
    // Only the first save fails, which is that of `lost`; `saved` goes through to the real method.
    // One failure is enough to keep the fetch time at 0, so the same list with time 10 still
    // counts as newer and is taken again.
    const save = jest.spyOn(Database, 'updateMessage').mockReturnValueOnce(false);
    const state = after(initial, headers(10, { id: 'lost' }, { id: 'saved' }));
    save.mockRestore();
    expect(state.inbox).toEqual({ lastFetchInboxTime: 0, numOfUnreadMessages: 1 });
    expect(after(state, headers(10, { id: 'lost' }, { id: 'saved' })).inbox.numOfUnreadMessages).toBe(2);
  });
});
