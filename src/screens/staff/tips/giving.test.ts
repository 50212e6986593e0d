/*
 * Checks that a gift is booked once even if answers get lost, the app restarts or the giver leaves
 * the page. The tests call `give` and `openAmount` against a test platform, then compare three
 * things: the answer, the news that `look` brings up, and the number of gifts in the receiver's
 * history. They share one platform, so `before` is taken ahead of each test and `arrived` counts
 * from there.
 */
import { bookings } from '#/action/bookings';
import { bookingContract, bookingPlatform, readNews } from '#tests/unit/bookings';
import { readingTime } from '#tests/unit/platform';

import { give, openAmount } from './giving';

const platform = bookingPlatform();
const PATH = '/server/api/rewards/create';
const way = {
  accountId: 'account-hanako',
  targetAccountId: 'account-taro',
  rewardCurrencyId: 'currency-point',
  logicalId: '10002223',
  receiver: '太郎',
};
/**
 * These two play the `isThere` argument of `give`: a giver who still sees the page, and one who
 * has gone.
 */
const isHere = () => true;
const hasLeft = () => false;

interface PlatformData {
  members: { [id: string]: { accounts: { [id: string]: { id: string; history: { transactionType?: string }[] } } } };
}

/** How many gifts the friend has received. */
async function received(): Promise<number> {
  // Asks the platform for its data instead of going through the app, so the count does not rest on
  // the code under test. An account that is not found counts as 0.
  const { members } = await platform.control<PlatformData>('data');
  const accounts = Object.values(members).flatMap((member) => Object.values(member.accounts));
  const { history = [] } = accounts.find(({ id }) => id === way.targetAccountId) ?? {};
  return history.filter(({ transactionType }) => transactionType === 'RECEIVE').length;
}
let before = 0;
beforeEach(async () => {
  before = await received();
});
const arrived = async () => (await received()) - before;

/**
 * The order matters: reading time passes first, then open bookings of the giver are looked up, and
 * only then are the news read.
 */
const look = async () => {
  await readingTime();
  await bookings.look([way.accountId]);
  return readNews();
};

bookingContract(platform, 'rewards/create', () => give(way, 10, isHere), received);

test('a gift without an answer is remembered over a restart, and sending it again books no second one', async () => {
  // Four requests in a row are dropped, which is enough for `give` to end without an answer.
  await platform.control('next', { path: PATH, drop: 'request', times: 4 });
  expect(await give(way, 20, isHere)).toMatchObject({ kind: 'unknown' });
  const staff = { ...way, targetAccountId: 'staff-1', logicalId: '90000001' };
  // The receiver's account is part of the booking key, so a gift open for one receiver sets no
  // amount for another.
  expect(await openAmount(staff)).toBeUndefined();
  // `expo` defines itself on the window. That fails the second time, so the new modules get the same copy.
  const expo = jest.requireActual<object>('expo');
  // Isolated modules start with empty memory, so the 20 can only come from what was stored.
  await jest.isolateModulesAsync(async () => {
    jest.doMock('expo', () => expo);
    const restarted = jest.requireActual<typeof import('./giving')>('./giving');
    expect(await restarted.openAmount(way)).toBe(20);
  });

  // A gift of the same amount to somebody else does not answer this one.
  expect(await give(staff, 20, isHere)).toMatchObject({ kind: 'done' });
  expect(await look()).toEqual([]);

  // While 20 is open, an amount of 30 is turned down. Sending 20 again is let through and ends in
  // the news, which closes the booking with one gift in the history.
  expect(await give(way, 30, isHere)).toMatchObject({ error: { message: 'booking_open' } });
  await readingTime();
  expect(await give(way, 20, isHere)).toMatchObject({ error: { message: 'booking_in_news' } });
  expect(await readNews()).toEqual(['booked: 太郎さんへの20ポイント']);
  expect(await openAmount(way)).toBeUndefined();
  expect(await arrived()).toBe(1);
});

test('an equal gift of the same minute does not answer for a lost one', async () => {
  expect(await give(way, 30, isHere)).toMatchObject({ kind: 'done' });
  await readingTime();
  await platform.control('next', { path: PATH, drop: 'request', times: 4 });
  expect(await give(way, 30, isHere)).toMatchObject({ kind: 'unknown' });
  // `find` wants more equal moves than `earlier`. With one gift of 30 in the history and `earlier`
  // at 1, 1 > 1 is false, so the lost gift stays open.
  expect(await look()).toEqual([]);
  expect(await give(way, 30, isHere)).toMatchObject({ error: { message: 'booking_in_news' } });
  expect(await look()).toEqual(['booked: 太郎さんへの30ポイント']);
  expect(await arrived()).toBe(2);
});

test('only a giver who still sees the page is asked to wait for a slow answer', async () => {
  const wait = jest.fn();
  // `add` returns the function that removes the listener; `stop` keeps it from hearing the waits
  // of later tests.
  const stop = bookings.waits.add(wait);
  await give(way, 10, hasLeft);
  expect(wait).not.toHaveBeenCalled();
  await look();
  await give(way, 10, isHere);
  expect(wait).toHaveBeenCalledTimes(1);
  stop();
});

test('a giver who leaves the page early reads the outcome, and may give once more', async () => {
  await give(way, 10, hasLeft);
  // With nobody on the page, success is told by the news. Once read, they do not block an equal
  // gift, so two arrive.
  expect(await look()).toEqual(['booked: 太郎さんへの10ポイント']);
  expect(await give(way, 10, isHere)).toMatchObject({ kind: 'done' });
  expect(await arrived()).toBe(2);

  await readingTime();
  await platform.refuse('rewards/create');
  await give(way, 10, hasLeft);
  expect(await look()).toEqual(['refused: 太郎さんへの10ポイント']);
});
