/*
 * Books visits, gifts and points through the app's store on a simulated platform, spoils the
 * answers, and checks that nothing is booked twice. The usual path is to set a fault with `fail`
 * or `lose`, press and expect `booking_unknown`, then press again and expect `booking_in_news`,
 * because the app has found the first booking. Results are read from the platform's data, not from
 * the app's state. Bookings of earlier tests can still be there, so totals are compared with the
 * points or the history length noted at the start.
 */
import { ApiService } from '#/core/api/ApiService';
import type { PointHistoryEntry } from '#/core/api/types/point';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { noteServerTime } from '#/core/serverClock';
import { R } from '#/resource/registry';
import { entryOf } from '#/store/selectors/membership';
import { store } from '#/store/store';
import { bookingPlatform, readNews, putInFront } from '#tests/unit/bookings';
import { moments, readingTime } from '#tests/unit/platform';
import { everythingStored } from '#tests/unit/storage';

import { bookings } from '../bookings';
import { checkIn, createQRTransaction, type QRTransactionOptions } from './qrTransaction';

interface PlatformData {
  members: { [id: string]: { accounts: { [id: string]: Account } } };
  storeKeys: { [code: string]: { storeId: string; kind: string; used?: boolean } };
}
interface Account {
  history: PointHistoryEntry[];
  balances: { [currencyId: string]: { redeemable: number } };
}

const platform = bookingPlatform();
const accountId = 'account-hanako';
const scan = (code: string, options: QRTransactionOptions = {}) => store.dispatch(createQRTransaction(code, options));
const fail = (path: string, fault: object) =>
  platform.control('next', { path: `/server/api/${path}/create`, ...fault });
const data = () => platform.control<PlatformData>('data');
const account = async () => (await data()).members['person-hanako']!.accounts[accountId]!;
/**
 * Takes the first currency of the account, so the account needs at least one balance.
 */
const points = async () => Object.values((await account()).balances)[0]!.redeemable;
/** The stores visited since the test began, in order. */
async function visited(begin: number): Promise<(string | undefined)[]> {
  const { history } = await account();
  // The newest entries come first. With 3 entries at the start and 5 now, the slice keeps the
  // first 2, and `reverse` below puts them in the order of the visits.
  const visits = history.slice(0, history.length - begin).filter(({ transaction }) => transaction?.rewards);
  return visits.map(({ transaction }) => transaction?.store?.id).reverse();
}

/** Acts like a member who presses again until they know that it is booked. */
async function insist(press: () => Promise<unknown>): Promise<void> {
  for (let tries = 1; tries < 9; tries++) {
    const isDone = await press().then(
      () => true,
      () => false,
    );
    // A rejected press can still have brought the news that the visit is booked. Another press
    // after that would be a new booking.
    if (isDone || (await readNews()).length > 0) return;
  }
  // Eight presses without success or news end here, so a booking that stays unknown fails the test
  // instead of looping forever.
  throw new Error('It never works');
}

/**
 * In these cases the booking is made, but the app cannot tell from what it gets: an error status,
 * JSON that is cut off, or nothing.
 */
const faults: { [name: string]: object } = {
  'HTTP 500': { works: true, status: 500, body: { status: 500, errorMsg: 'UNSPECIFIED_ERROR' }, times: 3 },
  'half an answer': { works: true, body: '{"status":', times: 5 },
  'no answer': { drop: true, times: 5 },
};
const gift = { mode: 'REDEEM', giftId: 'gift-drink', rewardAmount: 50, rewardCurrencyId: 'currency-point' };

// The number is the change in points from one booking: a link with multiplier 2 gives 2 × 10 = 20.
// The path must be the one that the press uses, or the fault never strikes. A gift goes to
// `transactions` although it takes points, while a link that takes points goes to `rewards`.
describe.each<[string, string, number, () => Promise<unknown>]>([
  ['a scanned visit', 'transactions', 10, () => scan('PLRSHOP001')],
  ['a visit by number', 'transactions', 10, () => store.dispatch(checkIn('1001'))],
  ['a link that gives points', 'transactions', 20, () => scan('PLRSHOP001', { mode: 'TRANSACTION', multiplier: '2' })],
  ['a link that takes points', 'rewards', -30, () => scan('PLRSHOP001', { mode: 'REVOKE', multiplier: 30 })],
  ['a gift', 'transactions', -50, () => scan('PLRSHOP001', gift)],
])('%s', (_name, path, change, press) => {
  test.each(Object.entries(faults))('is booked once when the platform books it and gives %s', async (_fault, fault) => {
    const before = await points();
    await fail(path, fault);
    await insist(press);
    expect((await points()) - before).toBe(change);
    await readingTime();
    // The lost booking is settled by now, so this press must count as a new one. For a scanned
    // visit the total goes from 10 to 20.
    await press();
    expect((await points()) - before).toBe(2 * change);
  });
});

/**
 * The platform still makes the booking and only its answer is lost. Points taken by a link need
 * the path `rewards`.
 */
const lose = (path = 'transactions') => fail(path, { drop: true, times: 4 });

test('while a visit is open, its store’s next code and number mean the same visit, those of other stores do not', async () => {
  const { length } = (await account()).history;
  const visit = { mode: 'TRANSACTION', multiplier: 1 };
  await lose();
  await expect(scan('PLRTILL001', visit)).rejects.toThrow('booking_unknown');
  await readingTime();
  // Open visits are told apart by their store. If this one were taken for the lost visit at
  // store-001, store-002 would be missing from the list.
  await scan('PLRTILL002', visit);
  expect(await visited(length)).toEqual(['store-001', 'store-002']);

  const { storeKeys } = await data();
  // Picks another unused till code of the same store. The lost visit must be recognised by its
  // store, since the code has changed.
  const [next] = Object.entries(storeKeys).find(
    ([, key]) => key.storeId === 'store-001' && key.kind === 'till' && !key.used,
  )!;
  await readingTime();
  await expect(scan(next, visit)).rejects.toThrow('booking_in_news');
  expect(await readNews()).toEqual(['booked: 焼肉 ペロリン 新宿東口店へのご来店']);
  await lose();
  await expect(scan('PLRSHOP001')).rejects.toThrow('booking_unknown');
  await readingTime();
  await expect(store.dispatch(checkIn('1001'))).rejects.toThrow('booking_in_news');
  expect(await readNews()).toHaveLength(1);
  // Four attempts concern store-001, but they are two visits, each pressed twice.
  expect(await visited(length)).toEqual(['store-001', 'store-002', 'store-001']);
});

describe('a visit whose store the platform cannot name', () => {
  const search = (fault: object) => platform.control('next', { path: '/server/api/stores/search', ...fault });

  test('is booked, and once though the platform can name it later', async () => {
    const { length } = (await account()).history;
    // Here the platform answers, but refuses to name the store. The visit is booked all the same.
    await search({ status: 400, body: { status: 20, errorMsg: 'UNKNOWN' } });
    await scan('PLRSHOP003');
    await readingTime();
    // Now the lookup itself fails, so the digest of the code stands for the store in the open
    // booking.
    await search({ status: 500, times: 9 });
    await lose();
    await expect(scan('PLRSHOP002')).rejects.toThrow('booking_unknown');
    expect((await everythingStored()).join('\n')).not.toContain('PLRSHOP002');
    // Ends the fault. A failed lookup is not remembered by `storeOfCode`, so the next scan asks
    // again and learns the store. It must still find the visit that was noted without it.
    await search({ times: 0 });
    await readingTime();
    await expect(scan('PLRSHOP002')).rejects.toThrow('booking_in_news');
    expect(await readNews()).toHaveLength(1);
    expect(await visited(length)).toEqual(['store-003', 'store-002']);
  });

  test('waits three seconds for the name', async () => {
    const { length } = (await account()).history;
    // This promise never settles, so only the time limit can let the visit go on.
    jest.spyOn(ApiService, 'searchStore').mockReturnValue(new Promise(() => undefined));
    jest.useFakeTimers({ now: Date.now() });
    // Not awaited yet, because the visit cannot finish before the timers below are advanced.
    const visit = scan('PLRSHOP005');
    await jest.advanceTimersByTimeAsync(3000);
    moments();
    await visit;
    expect(await visited(length)).toEqual(['store-005']);
  });

  test('is booked once though the app was ended, and could name the store before', async () => {
    const { length } = (await account()).history;
    await lose();
    await expect(scan('PLRTILL003')).rejects.toThrow('booking_unknown');
    // From here on the store cannot be looked up, so the restarted app has to recognise the visit
    // without its name.
    await search({ status: 500, times: 9 });
    const { origin } = new URL(ConfigLoader.activeEnv()!.BASE_URL);
    // `expo` defines itself on the window. That fails the second time, so the new modules get the same copy.
    const expo = jest.requireActual<object>('expo');
    // Fresh modules act as the restarted app: the remembered stores in memory are gone, and only
    // what was saved remains.
    await jest.isolateModulesAsync(async () => {
      jest.doMock('expo', () => expo);
      const { persistor, store: state } = jest.requireActual<typeof import('#/store/store')>('#/store/store');
      const app = jest.requireActual<typeof import('./qrTransaction')>('./qrTransaction');
      const phone = jest.requireActual<typeof import('#tests/unit/platform')>('#tests/unit/platform');
      // The saved state must be back before the member signs in and scans.
      await persistor.ready;
      phone.connectTo(origin);
      await phone.signIn('hanako');
      await expect(state.dispatch(app.createQRTransaction('PLRTILL003', {}))).rejects.toThrow('booking_in_news');
    });
    expect(await visited(length)).toEqual(['store-003']);
    // The modules of the ended app stay loaded, and would tell the next tests of this visit.
    await bookings.look([accountId]);
    await readNews();
  });
});

test('in a chain of several retailers, a visit counts at the retailer of its store, scanned or typed', async () => {
  const { retailers, stores } = await platform.control<{ [table: string]: { [id: string]: object } }>('data');
  await platform.control('data', {
    retailers: { hanare: { ...Object.values(retailers!)[0], id: 'hanare' } },
    stores: { kamakura: { ...Object.values(stores!)[0], id: 'kamakura', retailerId: 'hanare' } },
    platform: { visitsPerDay: 9 },
    storeKeys: { HANARE: { storeId: 'kamakura', kind: 'poster' }, 99001: { storeId: 'kamakura', kind: 'poster' } },
  });
  const { length } = (await account()).history;
  const chain = jest.replaceProperty(R.Constants, 'multiRetailer', true);
  for (const visit of [() => scan('HANARE'), () => store.dispatch(checkIn('99001'))]) {
    // Selects the other retailer before each visit, so that `hanare` below can only come from the
    // visit itself.
    store.dispatch({ type: 'CHANGED_RETAILER', data: { retailerSelected: 'retailer-pelorin' } });
    await visit();
    expect(entryOf(store.getState())?.retailer.id).toBe('hanare');
    await readingTime();
  }
  chain.restore();
  // The visits went to an account at `hanare`, so the history of this one has not grown.
  expect((await account()).history).toHaveLength(length);
});

test('who has left the camera before the answer hears where the visit was booked', async () => {
  putInFront('camera');
  // Not awaited, so that the member can leave the camera while the answer is still on its way.
  const answer = scan('PLRSHOP001');
  putInFront('home');
  await answer;
  expect(await readNews()).toEqual(['booked: 焼肉 ペロリン 新宿東口店へのご来店']);
});

test('a gift with a new price waits for the open booking, and used codes never take points twice', async () => {
  const before = await points();
  await lose();
  await expect(scan('PLRTILL001', gift)).rejects.toThrow('booking_unknown');
  await readingTime();
  // The price is not part of what identifies a gift. At 60 points it therefore meets the open
  // booking of 50 and has to wait, instead of being booked beside it.
  await expect(scan('PLRSHOP001', { ...gift, rewardAmount: 60 })).rejects.toThrow('booking_open');
  await readingTime();
  await lose('rewards');
  const revoke = { mode: 'REVOKE', multiplier: 30 };
  await expect(scan('PLRTILL002', revoke)).rejects.toThrow('booking_unknown');
  // The platform now counts the code as used, and the second press must still find the first
  // booking.
  await platform.control('data', { storeKeys: { PLRTILL002: { used: true } } });
  await readingTime();
  await expect(scan('PLRTILL002', revoke)).rejects.toThrow('booking_in_news');
  await expect(scan('PLRSHOP001', gift)).rejects.toThrow('booking_in_news');
  expect(await readNews()).toHaveLength(2);
  // 50 for the gift and 30 for the link, each taken once.
  expect((await points()) - before).toBe(-80);
});

test('the point history settles open bookings, but a payment at the till does not count', async () => {
  const look = () => bookings.look([accountId]);
  // Here the request is lost, not the answer, so the platform books nothing.
  await fail('transactions', { drop: 'request', times: 4 });
  // The tests before have visited the other stores in this minute.
  await expect(scan('PLRSHOP004')).rejects.toThrow('booking_unknown');
  await platform.control('data', {
    pins: { 1234: { personId: 'person-hanako', createdAt: 0, expiresAt: Date.now() + 60_000 } },
  });
  // The payment adds an entry at the same store while the visit is open. `visits.find` leaves out
  // transactions with a payment amount, so it must not pass for the visit.
  await platform.control('till', { pin: '1234', storeId: 'store-004', paid: 3000 });
  await look();
  expect(await readNews()).toEqual([]);

  await readingTime();
  await lose();
  await expect(scan('PLRSHOP004')).rejects.toThrow('booking_unknown');
  await lose();
  await expect(scan('PLRSHOP002', gift)).rejects.toThrow('booking_unknown');
  // Settles both bookings from the history alone, without another press.
  await look();
  expect(await readNews()).toEqual([
    'booked: 焼肉 ペロリン 渋谷道玄坂店へのご来店',
    'booked: 焼肉 ペロリン 新宿西口店での50ポイント',
  ]);
});

// The first form drops leading zeros, as in 2024-01-05 09:30 to 2024-1-5 9:30, and can still be
// read. The other two give no time, so `movesSince` throws and the booking stays open without any
// news.
test.each<[string, (date: string) => string, string[]]>([
  ['2024-1-5 9:30', (date) => date.replace(/\b0/g, ''), ['booked: 炭火 ペロリン 歌舞伎町店での50ポイント']],
  ['2024-01-05', (date) => date.slice(0, 10), []],
  ['a date that nobody can read', () => '昨日 9:30', []],
])('an hour after a lost answer, a history with %s never says that no points were used', async (_date, write, news) => {
  await lose();
  await expect(scan('PLRSHOP003', gift)).rejects.toThrow('booking_unknown');
  // Taken before the spy is set, or the mock would call itself.
  const { fetchHistory } = ApiService;
  jest.spyOn(ApiService, 'fetchHistory').mockImplementation(async (...account) => {
    const { histories = [], ...reply } = await fetchHistory(...account);
    // The clock is moved on by 61 minutes below, so the server's time has to follow it.
    noteServerTime(new Date().toUTCString());
    return { ...reply, histories: histories.map((entry) => ({ ...entry, date: write(entry.date) })) };
  });
  moments(61 * 60_000);
  await bookings.look([accountId]);
  expect(await readNews()).toEqual(news);
});
