/*
 * Runs the coupon actions through the app's store and database against a test platform whose data
 * and next answers each test can set. A typical test prepares an answer, dispatches a fetch, then
 * reads the database, the `user` slice or the mapped coupons. Badge and product mapping change
 * only after the fetch has resolved, so the tests poll for them with `waitFor`.
 */
import { waitFor } from '@testing-library/react';

import { Database } from '#/database/Database';
import { R } from '#/resource/registry';
import { ConnectivityChangeAction } from '#/store/actionTypes';
import { store } from '#/store/store';
import { moments, freshPlatform } from '#tests/unit/platform';

import { getAllFavouriteStore } from '../stores/favouriteStores';
import {
  fetchAllCoupons,
  fetchCouponSummary,
  fetchCouponsHistory,
  saveHumanCodeCoupon,
  useCouponV4,
} from './couponActions';
import { mapToCouponInfos, validateHumanCode } from './couponInfos';

const platform = freshPlatform('hanako');
/**
 * A function, because each dispatch may replace the slice and a kept reference would go stale.
 */
const user = () => store.getState().user;
const ids = () => Database.getCoupons().map(({ couponId }) => couponId);

test('the badge tells of new coupons until the member has seen the list', async () => {
  await store.dispatch(fetchCouponSummary());
  // Without this check, the 0 at the end could simply be the initial value.
  expect(user().numOfUnopenedCoupon).toBe(1);
  await store.dispatch(fetchAllCoupons());
  await waitFor(() => expect(user().numOfUnopenedCoupon).toBe(0));
});

test('a redeemed coupon leaves the list and enters the history', async () => {
  // Chaining `ids` reads the database at the moment the action resolves, before later work can
  // hide a late write.
  const fetched = store.dispatch(fetchAllCoupons()).then(ids);
  // The coupons are stored when the action resolves. Badge and products follow later.
  expect(await fetched).toContain('coupon-welcome');
  await waitFor(() => expect(user().couponProductMapping).toHaveProperty('coupon-tongs'));
  expect(user().couponProductMapping['coupon-tongs']?.id).toBe('product-tongs');

  await store.dispatch(useCouponV4('coupon-welcome', undefined, 'store-001'));
  await store.dispatch(fetchAllCoupons());
  await store.dispatch(fetchCouponsHistory());
  expect(ids()).not.toContain('coupon-welcome');
  // Taking the first row also checks that the newest use leads the history.
  const [last] = mapToCouponInfos(Database.getCouponsHistory());
  // An account that is not found gives an empty retailer name, so matching one character proves
  // that the lookup worked.
  expect(last).toMatchObject({
    couponId: 'coupon-welcome',
    expired: false,
    retailerName: expect.stringMatching(/./),
  });
  moments();
  // The coupon is used up, so the platform refuses with status 13, which `redemptionFailureKey`
  // turns into `coupon_cannot_be_used`.
  await expect(store.dispatch(useCouponV4('coupon-welcome'))).rejects.toMatchObject({ status: 13 });
});

test.each<[string, string, () => Promise<unknown>]>([
  ['the coupons', 'coupons/eligible/mine', () => store.dispatch(fetchAllCoupons())],
  ['the history', 'coupons/expired/mine', () => store.dispatch(fetchCouponsHistory())],
])('after a refusal the stored data stays: %s', async (_case, path, fetchAgain) => {
  // Both lists are filled first, so that a refusal has something to destroy.
  await store.dispatch(fetchAllCoupons());
  await store.dispatch(fetchCouponsHistory());
  // The save dates belong to the comparison: a refused fetch must not make old data look fresh.
  const stored = () => [ids(), Database.getCouponsHistory(), user().couponSaveDate, user().couponHistorySaveDate];
  const before = stored();
  await platform.control('next', {
    path: `/server/api/${path}`,
    status: 500,
    body: { status: 500, errorMsg: 'BROKEN' },
  });
  await expect(fetchAgain()).rejects.toMatchObject({ errorMsg: 'BROKEN' });
  expect(stored()).toEqual(before);
});

test('a product stays known if the next search for it is refused', async () => {
  await store.dispatch(fetchAllCoupons());
  await waitFor(() => expect(user().couponProductMapping).toHaveProperty('coupon-tongs'));
  const known = user().couponProductMapping;
  await platform.control('next', { path: '/server/api/shopping/products/search', body: { status: 7 } });
  await store.dispatch(fetchAllCoupons());
  // A new object shows that the second search has been handled. Comparing at once would pass
  // trivially, since the mapping would still be the old object.
  await waitFor(() => expect(user().couponProductMapping).not.toBe(known));
  expect(user().couponProductMapping).toEqual(known);
});

// A missing or null `data` in a successful answer means an empty list and clears the coupons. Text
// in place of the list, a bare message or an HTTP error leaves them alone, even when the body of a
// 500 claims status 0.
test.each([
  ['none', [], { body: { status: 0, data: null } }],
  ['none', [], { body: {} }],
  ['those that were there', ['coupon-welcome'], { body: { status: 0, data: 'none' } }],
  ['those that were there', ['coupon-welcome'], { body: { message: 'Closed for maintenance' } }],
  ['those that were there', ['coupon-welcome'], { status: 404, body: {} }],
  ['those that were there', ['coupon-welcome'], { status: 500, body: { status: 0 } }],
])('an answer without a list leaves %s: %j %j', async (_case, left, fault) => {
  await store.dispatch(fetchAllCoupons());
  await platform.control('next', { path: '/server/api/coupons/eligible/mine', ...fault });
  // Some of these answers make the action reject. Only what remains stored matters here.
  await store.dispatch(fetchAllCoupons()).catch(() => undefined);
  // `arrayContaining([])` would match any list, so the empty case needs an exact comparison.
  expect(ids()).toEqual(left.length > 0 ? expect.arrayContaining(left) : []);
});

test.each([undefined, ''])('if the platform names no account (%j), it is the requested one', async (accountId) => {
  const entry = { accountId, coupon: { id: 'bare' }, claimable: { redeemRequirementsSatisfied: true } };
  await platform.control('next', { path: '/server/api/coupons/eligible/mine', body: { data: [entry] } });
  await store.dispatch(fetchAllCoupons());
  // `toMatchObject` also compares the length of arrays, so exactly one row may be stored.
  expect(Database.getCoupons()).toMatchObject([{ couponId: 'bare', accountId: 'account-hanako' }]);
});

test('an edition with coupons by store fetches only those of favourites', async () => {
  R.Constants.fetchCouponByStore = true;
  // Without a store to ask for, the action rejects before it sends anything, which the empty
  // request list confirms.
  await expect(store.dispatch(fetchAllCoupons())).rejects.toThrow('ignore fetchAllCoupons');
  expect(await platform.requests('/eligible/mine')).toEqual([]);

  // The favourites have to be loaded first, because `filterOnStoreId` yields a target only for a
  // store among them: store-004 is one, store-002 is not.
  await store.dispatch(getAllFavouriteStore(true));
  const targets = async (options: Parameters<typeof fetchAllCoupons>[0]) =>
    (await store.dispatch(fetchAllCoupons(options))).data.data?.map(({ accountId, storeId }) => [accountId, storeId]);
  expect(await targets({ filterOnStoreId: 'store-004' })).toEqual([['account-hanako', 'store-004']]);
  expect(await targets({ filterOnStoreId: 'store-002' })).toEqual([]);
  // An explicit target wins over the filter and need not be a favourite.
  const given = { accountId: 'account-hanako', storeId: 'store-002' };
  expect(await targets({ filterOnStoreId: 'store-004', fetchCouponByStore: given })).toEqual([
    ['account-hanako', 'store-002'],
  ]);
  // Asking for all accounts drops the store from the given target, so the entry names the account
  // alone.
  expect(await targets({ fetchCouponByStore: given, fetchCouponAllAccount: true })).toEqual([
    ['account-hanako', undefined],
  ]);
});

test('a phone abroad shows the days and times of coupons as they are in Japan', () => {
  const coupon = { id: 'tea' };
  // These texts carry no offset and mean Japanese time. Read as UTC, the last second of 31
  // December would be 08:59 on 1 January in Japan, and the period would end a day late.
  const period = { claimDate: '2024-01-05T00:00:00', expirationDate: '2024-12-31T23:59:59' };
  const claimable = { ...period, redeemRequirementsSatisfied: true };
  Database.saveCoupons([{ accountId: '1', coupons: [{ accountId: '1', coupon, claimable }] }]);
  // Ten minutes past midnight catches the opposite slip: shown in UTC, this use would fall on 4
  // March at 15:10.
  const redeemedCoupons = [{ coupon, redeem: { redeemDate: '2024-03-05T00:10:00' } }];
  const expiredCoupons = [{ coupon, expirationDate: '2024-02-29T23:59:59' }];
  Database.saveCouponHistory([{ accountId: '1', redeemedCoupons, expiredCoupons }]);
  // One claim, one redeemed row and one expired row take the three branches of `timeTextOf`:
  // period, day with time, and last day.
  const rows = [...Database.getCoupons('1'), ...Database.getCouponsHistory()];
  expect(mapToCouponInfos(rows).map(({ timeStrings }) => timeStrings)).toEqual([
    '2024年01月05日〜2024年12月31日',
    '2024年03月05日 00:10',
    '2024年02月29日',
  ]);
});

test('a coupon shows its period and the stores that accept it', async () => {
  await store.dispatch(fetchAllCoupons());
  const [row] = Database.getCoupons();
  // Overlays single fields on a row that was really stored, so each case varies only what it
  // names.
  const show = (fields: object) => mapToCouponInfos([{ ...row!, ...fields }])[0];
  const expirationDate = new Date('2024-12-31T23:59:59+09:00');
  expect(show({ claimDate: null, expirationDate })?.timeStrings).toBe('〜2024年12月31日');
  expect(show({ claimDate: null, expirationDate: null })?.timeStrings).toBe(R.I18n.t('indefinite_period'));

  // The ids are stored as JSON text. "gone" matches no known store and must vanish without
  // disturbing the order of the others.
  const coupon = { ...row!.coupon!, storeIds: '["store-002","gone","store-001"]' };
  const stores = (fields: object) => show({ coupon, ...fields })?.coupon.storeInfos.map(({ id }) => id);
  expect(stores({})).toEqual(['store-002', 'store-001']);
  expect(stores({ distributionStoreId: 'store-004' })).toEqual(['store-004']);
  expect(mapToCouponInfos([row!], [coupon.redeemStrategy])).toEqual([]);
});

test('a typed code unlocks its coupon', async () => {
  await platform.control('data', {
    members: {
      'person-hanako': {
        accounts: {
          'account-hanako': {
            claims: { secret: { id: 'secret', couponId: 'coupon-horumon', usesLeft: 1, timesUsed: 0 } },
          },
        },
      },
    },
  });
  await store.dispatch(fetchAllCoupons());
  const answer = (code: string) => {
    // Calls of both callbacks end up in one flat list, so a wrong or additional callback shows up
    // as well. Two levels are removed: the call and, for `success`, the array of ids.
    const [success, failed] = [jest.fn(), jest.fn()];
    validateHumanCode({ code, success, failed });
    return [...success.mock.calls, ...failed.mock.calls].flat(2);
  };
  // The set removes repeats, since several claims of one coupon each yield its id.
  expect([...new Set(answer('PERORIN29'))]).toEqual(['coupon-horumon']);
  expect(answer('perorin')).toEqual(['code_invalid']);
  store.dispatch(ConnectivityChangeAction.of({ isConnected: false }));
  // The code is empty as well, which pins down that the connection is checked first.
  expect(answer('')).toEqual(['error_no_internet_connection']);
  // The next check needs the connection again, or it would fail before it searches `data`.
  store.dispatch(ConnectivityChangeAction.of({ isConnected: true }));

  const ofOrder = ['one', 'two'].map((id) => ({
    coupon: { id, displayUsage: 'CODE_ONLY', humanCode: id },
    claimable: {},
  }));
  const success = jest.fn();
  validateHumanCode({ code: 'one', data: ofOrder as never, success });
  // One call with one argument, an array holding one id. The second entry has another code and
  // stays out.
  expect(success.mock.calls).toEqual([[['one']]]);

  store.dispatch(saveHumanCodeCoupon(['a', 'c']));
  store.dispatch(saveHumanCodeCoupon(['b', 'a']));
  // The latest codes come first and a repeated id is kept once: a, c followed by b, a gives b, a,
  // c.
  expect(user().humanCodeCouponIds).toEqual(['b', 'a', 'c']);
});
