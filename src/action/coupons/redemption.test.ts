/*
 * Checks that a coupon is used exactly as often as the member means, even when requests or answers
 * get lost, come late or are refused. Presses go through `redeemCoupon`, faults are queued on the
 * platform beforehand, and `booked` counts on the platform's side what really happened. An outcome
 * that a press could not learn surfaces later through `bookings` as news, so many tests compare
 * three things: the answer to the press, the platform's count and the news.
 */
import { Database } from '#/database/Database';
import { keyValueStore } from '#/platform/keyValueStore';
import { R } from '#/resource/registry';
import { store } from '#/store/store';
import { bookingContract, bookingPlatform, readNews, putInFront } from '#tests/unit/bookings';
import { holdAnswer, moments, readingTime, signIn } from '#tests/unit/platform';

import { bookings } from '../bookings';
import { fetchAllCoupons } from './couponActions';
import { type CouponUse, redeemCoupon, redemptionFailureKey, refetchCoupons, settledUses } from './redemption';

const platform = bookingPlatform();
const beer: CouponUse = { couponId: 'coupon-beer' };
const redeem = (use = beer) => store.dispatch(redeemCoupon(use));
/**
 * `drop: true` loses the answer after the platform has booked, while `drop: 'request'` loses the
 * request, so nothing is booked. Four such faults in a row leave a press with an unknown outcome.
 */
const fail = (fault: object) => platform.control('next', { path: '/server/api/coupons/redeem', ...fault });

let start = 0;
beforeEach(() => {
  // Uses that the platform's data already holds, such as one from three days ago, must not count.
  // The second of slack keeps a use made right at the start of the test.
  start = Date.now() - 1000;
});

interface PlatformData {
  members: { [id: string]: { accounts: { [id: string]: { couponUses: { couponId: string; at: number }[] } } } };
}

/** How often the platform has booked the coupon today. */
async function booked(couponId = 'coupon-beer'): Promise<number> {
  const { members } = await platform.control<PlatformData>('data');
  // Flattens the uses of all members and accounts, so a use booked on the wrong account would be
  // counted too.
  const uses = Object.values(members).flatMap(({ accounts }) => Object.values(accounts).flatMap((a) => a.couponUses));
  return uses.filter((use) => use.couponId === couponId && use.at > start).length;
}

/**
 * The HTTP status is 400 in both cases. The status in the body is the platform's own code, and 13
 * and 400 lead to the same text.
 */
const error = (status: number, errorMsg: string) => ({ status: 400, body: { status, errorMsg } });

const press = async () => {
  const redemption = await redeem();
  // The shared contract expects `done`, which `redeemCoupon` renames to `used`, so the name is
  // changed back here.
  return redemption.kind === 'used' ? { kind: 'done' } : redemption;
};
bookingContract(platform, 'coupons/redeem', press, booked);

test.each([
  ['it cannot be used', error(13, 'any'), 'coupon_cannot_be_used'],
  ['the request is no use', error(400, 'any'), 'coupon_cannot_be_used'],
  ['turned away at the door', { status: 503 }, 'SERVICE_TEMPORARILY_UNAVAILABLE'],
  ['no answer, ever', { drop: true, times: 99 }, 'booking_unknown'],
])('%s: the member reads what became of the use', async (_case, fault, text) => {
  await fail(fault);
  const redemption = await redeem();
  // A successful use has no `error`, so the expression becomes false and the comparison fails.
  expect('error' in redemption && redemptionFailureKey(redemption)).toBe(text);
});

test('after a lost answer the next press repeats the same use, and the member chooses whether to use another', async () => {
  await store.dispatch(refetchCoupons());
  // Otherwise, they would tell the outcome.
  await platform.control('next', { path: '/server/api/coupons/redeemed/mine', status: 500, times: 99 });
  // The platform books the beer here, but no answer arrives.
  await fail({ drop: true, times: 4 });
  expect(await redeem()).toMatchObject({ kind: 'unknown' });
  await readingTime();
  const told = { kind: 'refused', error: { message: 'booking_in_news' } };
  // This press repeats the open request, so the count stays at 1. It is told `booking_in_news`
  // instead of success, because the news reports the earlier use and the member may not want a
  // second one.
  expect(await redeem({ ...beer, title: 'a beer', storeId: 'store-001' })).toMatchObject(told);
  expect(await booked()).toBe(1);
  const news = await bookings.news(['account-hanako']);
  expect(news?.note.state).toBe('booked');
  await bookings.read(news!);
  await readingTime();
  // Only this explicit choice makes a new use, which raises the count from 1 to 2.
  expect(await news!.again!()).toMatchObject({ kind: 'done' });
  expect(await booked()).toBe(2);
  // The platform's history keeps failing, so both rows are the app's own records, written when the
  // bookings became known.
  expect(Database.getUses('coupon-beer').filter(({ isUnlisted }) => isUnlisted)).toHaveLength(2);
  // The page is gone, so this one is news as well.
  expect(await readNews()).toHaveLength(1);
  // With the news read, nothing is open any more and a press is an ordinary new use, the third.
  expect(await redeem()).toMatchObject({ kind: 'used' });
  expect(await booked()).toBe(3);
});

test('while three uses at once are open, the member cannot use one, which would be told as three', async () => {
  const pair = { couponId: 'coupon-pair', title: 'a drink' };
  await fail({ drop: 'request', times: 4 });
  expect(await redeem({ ...pair, quantity: 3 })).toMatchObject({ kind: 'unknown' });
  await readingTime();
  // A different quantity must not join the open request: the member would ask for one drink and be
  // told of three.
  expect(await redeem({ ...pair, quantity: 1 })).toMatchObject({ error: { message: 'booking_open' } });
  expect(await booked('coupon-pair')).toBe(0);
  await readingTime();
  // The same quantity repeats the open request, which now gets through. The news carries "3回分"
  // because `redeemCoupon` adds the number to the title when it exceeds 1.
  await redeem({ ...pair, quantity: 3 });
  expect(await readNews()).toEqual(['booked: a drink 3回分']);
});

test('of two claims of one coupon, the chosen one is used', async () => {
  const claims = { other: { id: 'other', couponId: 'coupon-beer', usesLeft: 1, timesUsed: 0 } };
  const account = { accounts: { 'account-hanako': { claims } } };
  await platform.control('data', { members: { 'person-hanako': account } });
  expect(await redeem({ ...beer, claimId: 'other' })).toMatchObject({ kind: 'used' });
  const { members } = await platform.control<{
    members: { [id: string]: { accounts: { [id: string]: { claims: typeof claims } } } };
  }>('data');
  // The chosen claim had one use left, so 0 proves that `claimId` reached the platform.
  expect(members['person-hanako']!.accounts['account-hanako']!.claims.other.usesLeft).toBe(0);
});

test('two presses are one use, of which nothing is left to tell after a restart', async () => {
  // Both presses start before either has an answer. They share one booking, so both succeed while
  // the platform counts one use.
  expect(await Promise.all([redeem(), redeem()])).toMatchObject([{ kind: 'used' }, { kind: 'used' }]);
  expect(await booked()).toBe(1);
  await readingTime();
  // The persisted list is empty, so a restart finds no booking to report.
  expect(await keyValueStore.getItem('Bookings')).toBe('[]');
});

test('who has left the page before the answer hears from news what became of the use, and only from them', async () => {
  const leave = async () => {
    // The page must be in front before the call, because `redeemCoupon` starts watching it when it
    // is called. Moving to another page before awaiting the answer is what makes the member
    // absent.
    putInFront('coupon');
    const answer = redeem({ ...beer, title: 'a beer' });
    putInFront('home');
    return answer;
  };
  expect(await leave()).toMatchObject({ kind: 'used' });
  expect(await readNews()).toEqual(['booked: a beer']);
  await fail(error(13, 'any'));
  const answer = await leave();
  expect('error' in answer && R.I18n.t(redemptionFailureKey(answer))).toBe('');
  expect(await readNews()).toEqual(['refused: a beer']);
});

test('the outcome of a use is looked up without using anything', async () => {
  const told: unknown[] = [];
  const stop = settledUses.add((couponId) => void told.push(couponId));
  // Looks for outcomes in the refreshed lists and sends no redeem request.
  const settle = () => bookings.look(['account-hanako']);
  const hearTime = () => store.dispatch(refetchCoupons());
  // The coupon was also used three days ago.
  await hearTime();
  await fail({ drop: 'request', times: 4 });
  expect(await redeem()).toMatchObject({ kind: 'unknown' });
  await settle();
  // The use from three days ago is older than this request, so it must not pass for its outcome.
  expect(told).toEqual([]);
  // The coupon lists leave out coupons that are bought with points.
  await hearTime();
  // This time the platform has booked, so the lookup finds the use in the history. Looking twice
  // must still notify only once.
  await fail({ drop: true, times: 4 });
  await redeem({ couponId: 'coupon-exchange-bill' });
  await settle();
  await settle();
  expect(told).toEqual(['coupon-exchange-bill']);
  // The lost beer request was not sent again by any of the lookups.
  expect(await booked()).toBe(0);

  // Nobody can tell whether the first press or this one has booked the beer.
  expect(await readNews()).toHaveLength(1);
  expect(await redeem()).toMatchObject({ error: { message: 'booking_in_news' } });
  expect(await booked()).toBe(1);
  expect(await readNews()).toHaveLength(1);
  stop();
});

test('a use stands in the history before the platform lists it, and does not settle the next wish', async () => {
  const bill = { couponId: 'coupon-bill' };
  await store.dispatch(refetchCoupons());
  // The platform answers properly but never lists a use, so the row expected below can only be the
  // app's own record, and it has to survive the refetch.
  await platform.control('next', { path: '/server/api/coupons/redeemed/mine', body: { data: [] }, times: 99 });
  expect(await redeem(bill)).toMatchObject({ kind: 'used' });
  await store.dispatch(refetchCoupons());
  const record = { isUnlisted: true, quantity: 1, coupon: { title: 'お会計から500円引き' } };
  expect(Database.getCouponsHistory().filter(({ expired }) => !expired)).toMatchObject([record]);

  await readingTime();
  await fail({ drop: 'request', times: 4 });
  expect(await redeem(bill)).toMatchObject({ kind: 'unknown' });
  // The lookup skips unlisted rows. Otherwise the app's record of the first use could settle this
  // second one, which never reached the platform, as booked.
  await bookings.look(['account-hanako']);
  expect(await readNews()).toEqual([]);
});

test('coupons that were asked for before a use, and come after it, do not offer it again', async () => {
  const coupons = holdAnswer('/coupons/eligible/mine');
  const late = store.dispatch(fetchAllCoupons());
  // The list now exists on the platform's side and still offers the coupon, but the app has not
  // received it.
  await coupons.isThere;
  expect(await redeem({ couponId: 'coupon-welcome' })).toMatchObject({ kind: 'used' });
  coupons.letGo();
  await late;
  // The outdated list arrives after the use and must not make the coupon claimable again.
  expect(Database.checkUnavailableCouponClaim('coupon-welcome')).toBe(true);
});

test('a use from one account keeps those of the other in the history', async () => {
  const { members } = await platform.control<PlatformData>('data');
  const first = members['person-hanako']!.accounts['account-hanako']!;
  const second = { ...first, id: 'account-second' };
  await platform.control('data', { members: { 'person-hanako': { accounts: { 'account-second': second } } } });
  moments();
  // The history is fetched only for accounts in the app's state, so the member signs in again to
  // bring in the second one.
  await signIn('hanako');
  const accounts = () => [...new Set(Database.getCouponsHistory().map(({ accountId }) => accountId))].sort();
  // Each fetch replaces the whole stored history. Returning to the first account at the end shows
  // that the second one's rows are fetched again and not lost.
  for (const accountId of ['account-hanako', 'account-second', 'account-hanako']) {
    expect(await redeem({ ...beer, accountId })).toMatchObject({ kind: 'used' });
    await store.dispatch(refetchCoupons({ accountId }));
    moments();
  }
  expect(accounts()).toEqual(['account-hanako', 'account-second']);
});

test('while the use of one claim is open, another claim of the coupon is a use of its own', async () => {
  await fail({ drop: 'request', times: 4 });
  expect(await redeem({ ...beer, claimId: 'first' })).toMatchObject({ kind: 'unknown' });
  await readingTime();
  // Open uses are told apart by account, coupon and claim. This press names no claim, so it
  // neither repeats the open request nor is blocked by it.
  expect(await redeem(beer)).toMatchObject({ kind: 'used' });
});
