/*
 * Tests the `user` reducer directly: a case builds a state, mostly from `initial`, sends it
 * actions and compares the result. The tables cover choices with many outcomes, such as which
 * account is shown or where an address ends up. Some results also depend on values outside the
 * state, `AuthenticationHolder` and `R.Constants`. Tests that change those put the earlier values
 * back before they check anything, so a failed check does not disturb the next test.
 */
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import type { AccountEntry } from '#/core/api/types/session';
import type { DeliveryAddress } from '#/database/records/deliveryAddress';
import { R } from '#/resource/registry';

import type { StateAction } from '../actionTypes';
import { user, type UserState } from './user';

const initial = user(undefined, { type: '' });
/**
 * The retailer's id is derived from the account's, so a case can name the retailer of account 2
 * without building it.
 */
const accounts = (...ids: string[]) =>
  ids.map((id) => ({ account: { id }, retailer: { id: `retailer of ${id}` } }) as AccountEntry);
/**
 * The cast lets a case send only the fields that it is about.
 */
const refresh = (data: Partial<UserState>): StateAction => ({
  type: 'REFRESH_ACCOUNT',
  data: data as object,
});

test('the owner of a bearer token is "me" until the platform sends the inbox id', () => {
  // The token has to be in place before the sign-in, because the reducer looks for it then. With
  // it, both ids become "me", although the action brings "s" and "i".
  AuthenticationHolder.authentication = { credentials: 'token' };
  const signedIn = user(initial, { type: 'LOGGED_IN', data: { id: 'p', inboxId: 'i', sessionId: 's' } });
  AuthenticationHolder.authentication = undefined;
  expect([signedIn.sessionId, signedIn.inboxId]).toEqual(['me', 'me']);
  // The token is gone by now, yet the session id stays "me". Only the inbox id follows the person
  // that the platform sent.
  const refreshed = user(signedIn, refresh({ person: { id: 'p', inboxId: 'i' } }));
  expect([refreshed.sessionId, refreshed.inboxId]).toEqual(['me', 'i']);
});

test('a push token that arrives during the sign-in stays, and still has to be sent', () => {
  const phone = user(initial, { type: 'SAVE_PUSH_TOKEN', data: { deviceToken: 'phone' } });
  // The sign-in must not reset the token to its initial value. It must also leave it marked as not
  // registered, as the server has yet to receive it.
  const signedIn = user(phone, { type: 'LOGGED_IN', data: { id: 'p', sessionId: 's' } });
  expect([signedIn.deviceToken, signedIn.registeredTokenOnServer]).toEqual(['phone', false]);
});

describe('a session refresh', () => {
  const person = { id: 'p', inboxId: 'i' };
  const held: UserState = {
    ...initial,
    person,
    inboxId: 'i',
    accounts: accounts('1', '2'),
    currentAccountId: '2',
  };

  test('without news keeps the same state object', () => {
    // The person and the accounts are equal copies, not the same objects, so this passes only if
    // the reducer compares their contents.
    expect(user(held, refresh({ person: { ...person }, accounts: accounts('1', '2') }))).toBe(held);
  });

  test('replaces only changed values and adds new ones', () => {
    const tierMediaInfo = [{ accountId: '1' }];
    // The accounts arrive as a new but equal array, so the old array must stay. `tierMediaInfo`
    // was not held before and is taken as it came.
    const news = user(held, refresh({ accounts: accounts('1', '2'), person, tierMediaInfo }));
    expect(news.accounts).toBe(held.accounts);
    expect(news.tierMediaInfo).toBe(tierMediaInfo);
  });

  // The columns are the accounts before, the choice among them, the accounts after and the choice
  // expected then. An id that is still in the list stays, and one that is missing gives way to the
  // first account: 2 is not in 1 and 3, so 1 is shown. An empty choice among known accounts means
  // none and stays empty.
  test.each([
    ['the first', undefined, 'of another', ['1', '2'], '1'],
    ['the only one', ['1'], '1', ['3'], '3'],
    ['the choice', ['1', '2'], '2', ['1', '2', '3'], '2'],
    ['none where the member has none', ['1', '2'], '', ['1', '2', '3'], ''],
    ['the first in place of one that has ended', ['1', '2'], '2', ['1', '3'], '1'],
  ])('shows %s: of %j it was %j, of %j it is %j', (_case, before, chosen, after, shown) => {
    const state = { ...initial, accounts: before && accounts(...before), currentAccountId: chosen };
    expect(user(state, refresh({ accounts: accounts(...after) })).currentAccountId).toBe(shown);
  });
});

// An empty retailer selects the first account. A retailer for which the member has no account
// selects none, shown as an empty id.
test.each([
  ['retailer of 2', '2'],
  ['', '1'],
  ['another', ''],
])('the account for the retailer "%s" is "%s"', (retailerSelected, shown) => {
  const state = { ...initial, accounts: accounts('1', '2') };
  expect(user(state, { type: 'CHANGED_RETAILER', data: { retailerSelected } }).currentAccountId).toBe(shown);
});

// Favourite "b" belongs to account 9. It is dropped when account 1 is the only known one, but kept
// while the accounts are undefined, since nothing can be ruled out then.
test.each([
  ['of known accounts', accounts('1'), ['a']],
  ['of any while none are known', undefined, ['a', 'b']],
])('favourites %s are taken', (_case, known, ids) => {
  const favoriteStores = [
    { id: 'a', accountId: '1' },
    { id: 'b', accountId: '9' },
  ];
  const state = user({ ...initial, accounts: known }, { type: 'FETCH_FAVORITE_STORE', data: { favoriteStores } });
  expect(state.favoriteStores.map(({ id }) => id)).toEqual(ids);
});

test('a favourite appears once, in its latest version', () => {
  const add = (state: UserState, title: string) =>
    user(state, { type: 'ADD_FAVORITE_STORE', data: { favoriteStores: [{ id: 'a', accountId: '1', title }] } });
  expect(add(add(initial, 'old'), 'new').favoriteStores).toEqual([{ id: 'a', accountId: '1', title: 'new' }]);
});

test('the coupon badge adds up the counts of all accounts', () => {
  // The stored counts come in two forms, a single number and a pair. The single 2 must be read as
  // the pair 2 and 0.
  const state: UserState = {
    ...initial,
    couponSummaryByAccount: [
      ['1', 2],
      ['2', [1, 5]],
    ],
  };
  const incoming = [
    { accountId: '3', number: 1, numberOfUnreadExchangeCoupon: 0 },
    { accountId: '2', number: 0, numberOfUnreadExchangeCoupon: 4 },
  ];
  const summary = (couponSummaryByAccount?: typeof incoming) =>
    user(state, { type: 'FETCH_COUPON_SUMMARY', data: { couponSummaryByAccount } });
  // A summary without data still converts the stored counts. The badge adds up the first number of
  // each pair, 2 + 1 = 3, and leaves out the 5 exchange coupons.
  expect(summary()).toMatchObject({
    numOfUnopenedCoupon: 3,
    couponSummaryByAccount: [
      ['1', [2, 0]],
      ['2', [1, 5]],
    ],
  });
  // Account 2 is replaced where it stands and account 3 goes to the end, although they arrive in
  // the other order. The badge is now 2 + 0 + 1 = 3.
  expect(summary(incoming)).toMatchObject({
    numOfUnopenedCoupon: 3,
    couponSummaryByAccount: [
      ['1', [2, 0]],
      ['2', [0, 4]],
      ['3', [1, 0]],
    ],
  });
});

// Entries without a currency and tier movements show in every row; the constants decide only about
// reward movements that have one. Index 1 picks the second currency, and
// `showCurrencyInPointHistory` shows both.
test.each([
  [{ shouldUseOnlyFirstPriorityCurrency: true }, ['rank', 'plain', 'first']],
  [{ enableSecondRewardBalance: true, rewardBalanceCurrencyIndex: 1 }, ['rank', 'plain', 'second']],
  [{ enableSecondRewardBalance: true, showCurrencyInPointHistory: true }, ['rank', 'plain', 'first', 'second']],
  [{}, ['rank', 'plain', 'first', 'second']],
])('with %j the point history shows %j', (constants, shown) => {
  const kept = { ...R.Constants };
  // The reducer reads the constants while it handles the action, so they are changed before the
  // call and written back after it.
  Object.assign(R.Constants, constants);
  const movement = { date: '', type: 'REWARD_MOVEMENT' };
  const pointHistory = [
    { date: '', type: 'TIER_MOVEMENT', comments: 'rank', currency: { id: '9', priority: 9 } },
    { ...movement, comments: 'plain' },
    { ...movement, comments: 'first', currency: { id: '1', priority: 1 } },
    { ...movement, comments: 'second', currency: { id: '2', priority: 2 } },
  ];
  const state = user(initial, { type: 'FETCH_HISTORY', data: { accountId: 'a', pointHistory } });
  Object.assign(R.Constants, kept);
  expect(state.pointHistory?.map(({ comments }) => comments)).toEqual(shown);
});

describe('delivery addresses', () => {
  // `addressKeyCode` tells whether two entries are the same place; `key` may differ between them.
  // Without a `remoteId`, the entry is one that the server does not know.
  const place = (key: string, addressKeyCode: string, more: Partial<DeliveryAddress> = {}): DeliveryAddress => ({
    key,
    addressKeyCode,
    selected: false,
    ...more,
  });
  const stores = [{ id: 1, storeId: 's' }];
  const held = [place('home', 'H', { selected: true, remoteId: 1, stores }), place('work', 'W', { remoteId: 2 })];
  // "here" is selected but has no `remoteId`, so only its selection keeps it in the list. Once
  // another place is chosen, it goes.
  const local = [place('here', 'L', { selected: true }), ...held.map((each) => ({ ...each, selected: false }))];
  const save = (address: DeliveryAddress): StateAction => ({ type: 'SAVE_DELIVERY_ADDRESS', data: address });
  const remote = (...deliveryAddresses: DeliveryAddress[]): StateAction => ({
    type: 'SAVE_REMOTE_DELIVERY_ADDRESSES',
    data: { deliveryAddresses },
  });
  // Removing the selected address does not delete it: "homeH*+" becomes "homeH*", still selected
  // but without its `remoteId`. Any other address leaves the list.
  const remove = (key: string): StateAction => ({ type: 'DELETE_DELIVERY_ADDRESS', data: { key } });

  // Expected: the key and place of each address, * if it is selected, + if the server knows it.
  test.each<[string, DeliveryAddress[], StateAction, string]>([
    ['a new place comes first', held, save(place('new', 'N', { selected: true })), 'newN* homeH+ workW+'],
    ['a known one is selected under the new key', held, save(place('new', 'W')), 'homeH+ newW*+'],
    ['a place that only this phone knows goes with the next choice', local, save(place('new', 'W')), 'homeH+ newW*+'],
    ['the server knows the choice', held, remote(place('x', 'W'), place('y', 'H', { remoteId: 1 })), 'xW homeH*+'],
    ['the server has lost the choice', held, remote(place('x', 'W')), 'homeH* xW'],
    ['the server brings the first', [], remote(place('x', 'W'), place('y', 'H')), 'xW* yH'],
    ['the selected one stays on this phone', held, remove('home'), 'homeH* workW+'],
    ['another is gone', held, remove('work'), 'homeH*+'],
    ['an unknown key changes nothing', held, remove('gone'), 'homeH*+ workW+'],
  ])('%s', (_case, deliveryAddresses, action, expected) => {
    // In the row where "new" is saved for place W, the entry takes the new key but keeps the
    // `remoteId` of "work", hence "newW*+". When the server sends H as "y", the selected entry
    // keeps its own key "home".
    const list = user({ ...initial, deliveryAddresses }, action).deliveryAddresses;
    const shown = list.map(
      ({ key, addressKeyCode, selected, remoteId }) =>
        `${key}${addressKeyCode}${selected ? '*' : ''}${remoteId === undefined ? '' : '+'}`,
    );
    expect(shown.join(' ')).toBe(expected);
    // `toBe` checks that place H still has the very same `stores` array, also after the server has
    // sent H without one. Only the case that starts from an empty list has none to keep.
    expect(list.find(({ addressKeyCode }) => addressKeyCode === 'H')?.stores).toBe(
      deliveryAddresses.length > 0 ? stores : undefined,
    );
  });
});

test('coin totals are whole numbers and are deleted at the sign-out; a Google profile has no tokens', () => {
  // The amount arrives as text and is stored as a number; the total that is missing here becomes
  // 0, not NaN.
  const charged = user(initial, {
    type: 'FETCH_CHARGE_INFO',
    data: { remainingTransactionsPaymentAmount: '1200' },
  });
  const totals = (state: UserState) => [
    state.remainingTransactionsPaymentAmount,
    state.accumulatedTransactionsPaymentAmount,
  ];
  expect(totals(charged)).toEqual([1200, 0]);
  expect(totals(user(charged, { type: 'LOGGED_OUT', data: {} }))).toEqual([0, 0]);
  // The `idToken` must not reach the state; only the fields of the profile do.
  const googleUser = { userId: 'g', email: 'e', idToken: 'secret' };
  const { googleUser: kept } = user(initial, { type: 'SAVE_GOOGLE_USER', data: { googleUser } });
  expect(kept).toEqual({ userId: 'g', email: 'e' });
});
