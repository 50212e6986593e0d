/*
 * Saves rows through `Database` and checks what its queries then return, for messages, senders,
 * coupon claims, coupon history and point history. The tests share one local database, which is
 * opened and emptied before each of them, so each builds the rows it needs. Saves and queries are
 * used without awaiting them. Several tests save twice on purpose, because what a second save
 * replaces, keeps or refuses is the behaviour under test.
 */
import type { Coupon, CouponClaimEntry } from '#/core/api/types/coupon';
import type { PointHistoryEntry } from '#/core/api/types/point';

import { Database } from './Database';
import { LocalDatabase } from './LocalDatabase';
import type { PointHistoryRow } from './records/pointHistory';

// Opening has to finish before the first save. Rows left by an earlier test would change the
// counts and orders expected below.
beforeEach(async () => {
  await LocalDatabase.open();
  LocalDatabase.removeAll();
});
// Some tests stop the clock. A stopped clock would otherwise carry over into the tests after them.
afterEach(() => jest.useRealTimers());

/**
 * Joining the ids in the order found lets one string check both the matches and their order.
 */
const ids = (rows: Iterable<{ id: string }>) => [...rows].map(({ id }) => id).join(' ');
const claim = (id: string, coupon: Partial<Coupon> = {}, accountId = '1'): CouponClaimEntry => ({
  accountId,
  coupon: { id, ...coupon },
  claimable: { redeemRequirementsSatisfied: true },
});
/**
 * A claim saved without a store shows an empty middle part, as in "1//a". Sorting keeps the
 * comparison independent of the order in which rows are returned.
 */
const stored = () =>
  Database.getCoupons()
    .map((row) => `${row.accountId}/${row.storeId}/${row.couponId}`)
    .sort();

describe('messages', () => {
  beforeEach(() => {
    const rows = [
      { id: 'old', subject: 'Campaign ÉTÉ' },
      { id: 'gone', searchContent: 'the SUMMER menu', deleted: true },
      { id: 'hidden', firstLineContent: 'Summer', deletedLocal: true },
      { id: 'read', fromName: 'midsummer', readMark: true, readMarkLocal: true },
      { id: 'last', subject: 'Winter', deletedLocal: true },
    ];
    // The index serves as the time of receipt, so rows further down the list are newer: "old" has
    // 0 and "last" has 4.
    rows.forEach((row, receivedTime) => Database.updateMessage({ ...row, receivedTime }));
  });

  // The search covers the subject, the sender's name and the content fields, and also finds
  // deleted messages. Letter case is ignored for accented letters too. An empty text matches every
  // row, while "." matches none, so it is taken literally and not as a pattern.
  test.each([
    ['summer', 'read hidden gone'],
    ['été', 'old'],
    ['', 'last read hidden gone old'],
    ['.', ''],
  ])('a search for "%s" finds "%s", newest first and in any letter case', (text, found) => {
    expect(ids(Database.searchMessage(text))).toBe(found);
  });

  test('the newest one and the unread count leave out what was deleted here or on the server', () => {
    // "last" is newer than "read" but deleted locally. Of the unread rows, only "old" is not
    // deleted in either way, hence the count of 1.
    expect([Database.getNewestMessage()?.id, Database.getUnreadMessageCount()]).toEqual(['read', 1]);
    Database.updateMessage({ id: 'old', deleted: true });
    Database.updateMessage({ id: 'read', deletedLocal: true });
    expect([Database.getNewestMessage(), Database.getUnreadMessageCount()]).toEqual([undefined, 0]);
  });
});

test('a sender that cannot be saved does not stop the others', () => {
  Database.updateSenders([{ fromId: 'a' }, { fromName: 'nobody' }, { fromId: 'b', hexColor: '#123456' }]);
  // The entry without a `fromId` is skipped, and the one after it is still saved. A sender without
  // a colour gets #aaaaaa.
  expect(LocalDatabase.rows('Sender').map(({ fromId, hexColor }) => fromId + hexColor)).toEqual([
    'a#aaaaaa',
    'b#123456',
  ]);
  // A sender without an id is refused with false instead of an exception.
  expect([Database.updateSender(), Database.updateSender({}), Database.updateSender({ fromId: 'c' })]).toEqual([
    false,
    false,
    true,
  ]);
});

describe('claims', () => {
  beforeEach(() => {
    Database.saveCoupons([
      { accountId: '1', coupons: [claim('a'), claim('b')] },
      { accountId: '2', coupons: [claim('a', {}, '2')] },
    ]);
    // This must follow the save above. A list without a store also replaces the claims of the
    // account's stores, so in the opposite order "c" would be lost.
    Database.saveCoupons([{ accountId: '1', storeId: 's', coupons: [claim('c')] }]);
  });

  // An empty list and an absent one differ: `[]` deletes the account's claims, also those of its
  // stores, while `undefined` leaves them as they are. Account 2 is untouched in each case.
  test.each([
    {
      name: 'of one store replace those of that store',
      storeId: 's',
      coupons: [claim('d')],
      left: ['1//a', '1//b', '1/s/d', '2//a'],
    },
    { name: 'of an account replace those of its stores too', coupons: [claim('d')], left: ['1//d', '2//a'] },
    { name: 'that the platform no longer lists are deleted', coupons: [], left: ['2//a'] },
    {
      name: 'stay without a list',
      coupons: undefined,
      left: ['1//a', '1//b', '1/s/c', '2//a'],
    },
  ])('$name', ({ storeId, coupons, left }) => {
    Database.saveCoupons([{ accountId: '1', storeId, coupons }]);
    expect(stored()).toEqual(left);
  });

  test('stay as they were when one of a list cannot be saved', () => {
    // The cast hides that the coupon is missing. The valid claim "d" stands before this entry, so
    // the test also shows that a failed save leaves nothing of its list behind.
    const broken = { accountId: '1', claimable: {} } as CouponClaimEntry;
    expect(() => Database.saveCoupons([{ accountId: '1', coupons: [claim('d'), broken] }])).toThrow();
    expect(stored()).toEqual(['1//a', '1//b', '1/s/c', '2//a']);
  });

  test('get increasing save dates, also across several groups', () => {
    // With the clock stopped at 5000, increasing dates cannot come from passing time.
    jest.useFakeTimers({ now: 5000, doNotFake: ['queueMicrotask'] });
    expect(Database.saveCoupons([])).toEqual({ saveDate: 5000 });
    const groups = ['1', '2'].map((accountId) => ({
      accountId,
      coupons: [claim('a', {}, accountId), claim('b', {}, accountId)],
    }));
    // Four claims take 5000 to 5003, and the returned date is the next free one, 5004. With no
    // claims it is the present time. Both groups cover whole accounts, so the rows from
    // `beforeEach` are gone.
    expect(Database.saveCoupons(groups)).toEqual({ saveDate: 5004 });
    expect(Database.getCoupons().map(({ saveDate }) => saveDate)).toEqual([5000, 5001, 5002, 5003]);
  });

  test('share the coupon that was saved last, and are returned as copies', () => {
    Database.saveCoupons([
      {
        accountId: '1',
        coupons: [claim('a', { title: 'old' }), claim('a', { title: 'new', storeIds: ['s'] })],
      },
    ]);
    // Both claims refer to coupon "a", so both show the title saved last. Lists are stored as JSON
    // text, and fields that were not sent have defaults such as '{}' or ''.
    const [first, second] = Database.getCoupons('1');
    expect([first!.coupon, second!.coupon]).toEqual([
      expect.objectContaining({ title: 'new', storeIds: '["s"]', redeemSettingsString: '{}', mediaURL: '' }),
      first!.coupon,
    ]);
    // A change to a returned row must reach neither the other row nor the stored coupon.
    first!.coupon!.title = 'changed by a screen';
    expect(second!.coupon!.title).toBe('new');
    expect(Database.getCouponById('a')!.title).toBe('new');
  });

  test('are found by account, by store, by code and by how they are bought', () => {
    const unmet = { ...claim('e'), claimable: { redeemRequirementsSatisfied: false } };
    const code = { displayUsage: 'CODE_ONLY', humanCode: 'Ab1' };
    Database.saveCoupons([
      {
        accountId: '3',
        coupons: [claim('p', { displayUsage: 'POINT_EXCHANGE' }, '3'), unmet, claim('h', code, '3')],
      },
    ]);
    // "p" is missing here because coupons bought with points have their own query,
    // `getPointExchangeCoupons`.
    expect(Database.getCoupons('3').map(({ couponId }) => couponId)).toEqual(['h']);
    expect(Database.getCoupons(undefined, 's').map(({ couponId }) => couponId)).toEqual(['c']);
    expect(Database.getPointExchangeCoupons().map(({ couponId }) => couponId)).toEqual(['p']);
    // Codes are compared with their letter case, so "ab1" does not find "Ab1".
    expect(['Ab1', 'ab1'].map((typed) => Database.getCouponsByHumanCode(typed).length)).toEqual([1, 0]);
    expect(Database.getCouponsByHumanCode('Ab1', 's').length).toBe(0);
    // True means that no claim was found. "c" belongs to store "s": an empty store id still finds
    // it, another store's id does not.
    const gone = ['', 's', 'other'].map((storeId) => Database.checkUnavailableCouponClaim('c', storeId));
    expect([...gone, Database.checkUnavailableCouponClaim('x')]).toEqual([false, false, true, true]);
  });

  // A use without a claim id counts against each claim of the coupon: k1 goes from 5 to 4, and k2
  // from 1 to 0, which removes it. A missing quantity counts as 1, so the second case leaves k1
  // with 5 - 2 - 1 = 2.
  test.each([
    { name: 'one use', uses: [{}], left: ['k1 4'] },
    { name: 'several of one claim', uses: [{ claimId: 'k1', quantity: 2 }, { claimId: 'k1' }], left: ['k1 2', 'k2 1'] },
    { name: 'the last one', uses: [{ claimId: 'k2' }], left: ['k1 5'] },
    { name: 'a use of another account', uses: [{ accountId: '1' }], left: ['k1 5', 'k2 1'] },
  ])('have fewer uses left before they are fetched anew: $name', ({ uses, left }) => {
    const held = (claimId: string, redeemsLeft: number) => {
      const { claimable, ...entry } = claim('m', {}, '4');
      return { ...entry, claimable: { ...claimable, claimId, redeemsLeft } };
    };
    Database.saveCoupons([{ accountId: '4', coupons: [held('k1', 5), held('k2', 1)] }]);
    for (const use of uses) Database.spendCoupon({ couponId: 'm', ...use });
    expect(Database.getCoupons('4').map(({ claimId, redeemsLeft }) => `${claimId} ${redeemsLeft}`)).toEqual(left);
  });
});

test('the coupon history starts with the last use or expiry and ends with rows without a date', () => {
  const used = (id: string, redeemDate?: string) => ({ coupon: { id }, redeem: { redeemDate } });
  const expired = (id: string, expirationDate?: string) => ({ coupon: { id }, expirationDate });
  const groups = [
    {
      accountId: '1',
      redeemedCoupons: [used('none'), used('same1', '2024-03-02T10:00:00'), used('last', '2024-03-03T10:00:00')],
      expiredCoupons: [expired('same2', '2024-03-02 10:00:00'), expired('first', '2024-03-01T23:59:59')],
    },
  ];
  Database.saveCouponHistory(groups);
  // "same1" and "same2" have the same time, written once with "T" and once with a space. The
  // redeemed one comes first.
  const order = ['last', 'same1', 'same2', 'first', 'none'];
  expect(Database.getCouponsHistory().map(({ couponId }) => couponId)).toEqual(order);
  expect(Database.getCouponsHistory()[3]).toMatchObject({ expired: true, expirationDate: expect.any(Date) });

  // This group lacks `expiredCoupons`, which the cast hides. The save throws, and the five earlier
  // rows stay.
  const refused = [{ accountId: '1', redeemedCoupons: [used('new')] }] as unknown as typeof groups;
  expect(() => Database.saveCouponHistory(refused)).toThrow();
  expect(Database.getCouponsHistory()).toHaveLength(5);
});

describe("the app's own record of a use", () => {
  const start = Date.parse('2024-03-02T10:00:00+09:00');
  const at = (seconds: number) => new Date(start + seconds * 1000);
  beforeEach(() => {
    jest.useFakeTimers({ now: at(60), doNotFake: ['queueMicrotask', 'performance'] });
    // Two uses of the same claim, sent 30 seconds apart. Their quantities, 3 and the default 1,
    // tell them apart in the results, where the newer one comes first.
    Database.addUse({ accountId: '1', couponId: 'a', claimId: 'k', quantity: 3, sentAt: start });
    Database.addUse({ accountId: '1', couponId: 'a', claimId: 'k', sentAt: start + 30_000 });
  });
  const save = (listed: { after: number; accountId?: string; couponId?: string; claimId?: string }[]) =>
    Database.saveCouponHistory(
      listed.map(({ after, accountId = '1', couponId = 'a', claimId }) => {
        // Gives the local time of a zone nine hours ahead, without naming the zone: one second
        // after the start becomes "2024-03-02T10:00:01".
        const redeemDate = new Date(at(after).getTime() + 9 * 3600_000).toISOString().slice(0, 19);
        const redeem = { redeemId: 'listed', redeemDate, claimId };
        return { accountId, redeemedCoupons: [{ coupon: { id: couponId }, redeem }], expiredCoupons: [] };
      }),
    );
  const own = () =>
    Database.getUses('a')
      .filter(({ isUnlisted }) => isUnlisted)
      .map(({ quantity }) => quantity);

  // One listed use replaces one own record. In the late case, the use at 31 has to take the record
  // sent at 30. If it took the one sent at 0, the use at 20 would be left with a record sent after
  // it.
  test.each([
    { name: 'stays if the list is empty', listed: [], left: [1, 3] },
    { name: 'is replaced by that of the platform', listed: [{ after: 1 }], left: [1] },
    { name: 'is replaced if the answer was late', listed: [{ after: 31, claimId: 'k' }, { after: 20 }], left: [] },
    { name: 'stays beside an earlier use', listed: [{ after: -60 }], left: [1, 3] },
    { name: 'stays beside the use of another claim', listed: [{ after: 40, claimId: 'other' }], left: [1, 3] },
    { name: 'stays beside the use of another account', listed: [{ after: 40, accountId: '2' }], left: [1, 3] },
    { name: 'stays beside the use of another coupon', listed: [{ after: 40, couponId: 'b' }], left: [1, 3] },
  ])('$name', ({ listed, left }) => {
    save(listed);
    expect(own()).toEqual(left);
    // The same list once more shows nothing new.
    save(listed);
    expect(own()).toEqual(left);
  });

  test('is not added if the platform has listed the use before its answer arrives', () => {
    save([{ after: 50, couponId: 'b' }]);
    // Sent at 45 seconds and already listed at 50, so the listed row stands for this use and no
    // second one appears.
    Database.addUse({ accountId: '1', couponId: 'b', sentAt: start + 45_000 });
    expect(Database.getUses('b')).toMatchObject([{ redeemId: 'listed' }]);
  });

  test('does not stay for ever if the platform never lists the use', () => {
    // After one minute an empty list leaves the records alone, as the first case above shows.
    // After 25 hours it removes them.
    jest.setSystemTime(at(25 * 3600));
    save([]);
    expect(own()).toEqual([]);
  });
});

test('the history changes only the coupon fields that it has, the list of claims replaces all', () => {
  const coupon = { id: 'a', title: 'full', policy: 'Once a day', storeIds: ['s'] };
  const claims = (told: Coupon) => Database.saveCoupons([{ accountId: '1', coupons: [claim('a', told)] }]);
  const told = () => {
    const { title, policy, storeIds } = Database.getCouponById('a')!;
    return [title, policy, storeIds];
  };
  claims(coupon);
  const past = { coupon: { id: 'a', title: 'short' }, redeem: {} };
  Database.saveCouponHistory([{ accountId: '1', redeemedCoupons: [past], expiredCoupons: [] }]);
  // The history sent only a title, so the policy and stores remain. The claims saved next send
  // only a title too, but there the missing fields fall back to their defaults.
  expect(told()).toEqual(['short', 'Once a day', '["s"]']);
  claims({ id: 'a', title: 'new' });
  expect(told()).toEqual(['new', '', '[]']);
});

test('a point history is written only when it differs from the stored one', () => {
  const entries: PointHistoryEntry[] = [
    { date: '2024-03-01 10:00', amount: 3, relatedRewardAccount: { customerName: 'Hanako' } },
    {
      date: '2024-03-02 10:00',
      currency: { id: 'pt', priority: 1 },
      transaction: {
        id: 't',
        store: { id: 's' },
        rewards: [{ id: 'r', amount: 5, bonusBasisLogic: { rewardMultiplier: 1.5 } }],
      },
    },
  ];
  // The entry names its store by id alone, so the name expected below must come from this row.
  LocalDatabase.save('Store', { id: 's', type: 'STORE', namePublic: 'Shibuya' });
  Database.savePointHistory('1', entries);
  Database.savePointHistory('2', entries.slice(0, 1));
  const [newest, gift] = Database.getHistoryByAccountId('1') as [PointHistoryRow, PointHistoryRow];
  expect(newest.transaction).toMatchObject({ store: { namePublic: 'Shibuya' }, rewards: [{ amount: 5 }] });
  expect(gift.relatedRewardAccount?.customerName).toBe('Hanako');

  const rows = LocalDatabase.rows('PointHistory');
  const before = rows.read();
  // The clone has equal content but is a different object, so the comparison has to go by content.
  // `toBe` then relies on `read` returning the same object as long as nothing was written.
  Database.savePointHistory('1', structuredClone(entries));
  expect(rows.read()).toBe(before);
  Database.savePointHistory('1', [{ ...entries[0]!, amount: 4 }]);
  // The changed list replaces both rows of account 1. Its new row therefore stands behind that of
  // account 2, which was not touched.
  expect(rows.map(({ accountId, amount }) => [accountId, amount])).toEqual([
    ['2', 3],
    ['1', 4],
  ]);
  // The row read earlier keeps its reward, although its entry is no longer in the history.
  expect(newest.transaction!.rewards).toHaveLength(1);
});
