import type { EntityChange, EntityFile, EntityFileContent, EntityRow } from '#/platform/entityFile.types';

import { EntityDatabase } from './entityDatabase';

interface Stored {
  version: number;
  /**
   * Table name, then the key of a stored entry. One entry can hold several rows of the table in
   * its own rows list.
   */
  tables: { [table: string]: Map<string, EntityRow> };
  texts: Map<string, string>;
}

/** Keeps what was committed, as a file does when the app is killed. */
function fileWith(tables: { [table: string]: { [key: string]: EntityRow } } = {}, version = 15) {
  const stored: Stored = { version, tables: {}, texts: new Map() };
  for (const [table, rows] of Object.entries(tables)) stored.tables[table] = new Map(Object.entries(rows));
  const commit = jest.fn(async (changes: EntityChange[], written: number) => {
    stored.version = written;
    // The clone cuts the link to the objects in memory. Without it, a later change to a row would
    // reach the stored data without a commit.
    for (const { table, key, row } of structuredClone(changes)) {
      const rows = (stored.tables[table] ??= new Map());
      // A change without a key empties the table, one with a key and a row stores that entry, and
      // one with a key alone deletes it. The order of the changes matters, since an entry set
      // before the clearing would be lost.
      if (key === undefined) rows.clear();
      else if (row) rows.set(key, row);
      else rows.delete(key);
    }
  });
  const load = jest.fn(async (): Promise<EntityFileContent> => {
    const lists = Object.entries(stored.tables).map(([table, rows]) => [
      table,
      structuredClone([...rows].map(([key, row]) => ({ key, row }))),
    ]);
    // Of the texts, only the keys are loaded. A body has to be fetched through readText.
    return { version: stored.version, tables: Object.fromEntries(lists), texts: [...stored.texts.keys()] };
  });
  const readText = jest.fn(async (key: string) => stored.texts.get(key));
  const writeText = jest.fn(async (key: string, text: string) => {
    // An empty text deletes the stored one, so its key is missing from the next load.
    if (text) stored.texts.set(key, text);
    else stored.texts.delete(key);
  });
  const erase = jest.fn(async () => {
    stored.tables = {};
    stored.texts.clear();
  });
  // Empties the stored data just as erase does, but has its own call count, so a test can tell
  // that the file was put aside.
  const setAside = jest.fn(erase);
  return { stored, load, commit, readText, writeText, erase, setAside } satisfies EntityFile & { stored: Stored };
}

/**
 * Calling this again with the same file plays the next start: the new database knows only what was
 * committed.
 */
async function opened(file: EntityFile): Promise<EntityDatabase> {
  const database = new EntityDatabase(file);
  await database.open();
  return database;
}

const subjects = (database: EntityDatabase) => database.rows('Message').map(({ id, subject }) => `${id} ${subject}`);

const fail = () => {
  throw new Error('refused');
};

test('a row that was changed and then deleted does not come back with the next start', async () => {
  const file = fileWith();
  const database = await opened(file);
  // Row a is created, changed and then deleted, so neither its first nor its second state may
  // survive in the file.
  for (const [id, subject] of [
    ['a', 'old'],
    ['b', 'old'],
    ['a', 'new'],
  ] as const)
    database.save('Message', { id, subject });
  database.remove('Message', ({ id }) => id === 'a');
  expect(subjects(await opened(file))).toEqual(['b old']);
});

describe('a transaction', () => {
  const cases: {
    name: string;
    work: (database: EntityDatabase) => void;
    refused?: boolean;
    /**
     * The rows expected in memory right after the work, and again after a new start.
     */
    leaves: string[];
  }[] = [
    {
      name: 'that throws takes back changes, new rows and deletions',
      // Mixes changes before and after the database is emptied. The rollback has to restore the
      // old values and the old order, and drop d and e.
      work: (database) => {
        database.save('Message', { id: 'a', subject: 'changed' });
        database.remove('Message', ({ id }) => id === 'b');
        database.save('Message', { id: 'b', subject: 'other' });
        database.save('Message', { id: 'd' });
        database.removeAll();
        database.save('Message', { id: 'e' });
        fail();
      },
      refused: true,
      leaves: ['a old', 'b old', 'c old'],
    },
    {
      name: 'keeps its other changes when one inside it fails',
      work: (database) => {
        database.save('Message', { id: 'a', subject: 'changed' });
        // The error is caught inside the outer transaction. Only the inner steps are undone, so a
        // goes back to changed, not to old, and the outer work continues.
        expect(() =>
          database.write(() => {
            database.removeAll();
            database.save('Message', { id: 'a', subject: 'lost' });
            fail();
          }),
        ).toThrow('refused');
        database.remove('Message', ({ id }) => id === 'b');
      },
      leaves: ['a changed', 'c old'],
    },
    {
      name: 'that empties the database keeps what it adds afterwards',
      work: (database) => {
        database.save('Message', { id: 'a', subject: 'changed' });
        database.removeAll();
        // The old c is already gone at this point, so this creates a new row instead of changing
        // the old one.
        database.save('Message', { id: 'c', subject: 'new' });
      },
      leaves: ['c new'],
    },
  ];
  test.each(cases)('$name', async ({ work, refused, leaves }) => {
    const message = (id: string) => ({ id, subject: 'old' });
    // One stored entry holds all three messages, so a change to one of them concerns an entry that
    // the others share.
    const file = fileWith({ Message: { 1: { rows: ['a', 'b', 'c'].map(message) } } });
    const database = await opened(file);
    const row = database.find('Message', 'b')!;

    const attempt = () => database.write(() => work(database));
    if (refused) expect(attempt).toThrow('refused');
    else attempt();

    expect(subjects(database)).toEqual(leaves);
    // The row object was fetched before the work. It is valid again after a rollback, even though
    // b was deleted and saved anew in between, and invalid once its deletion stands.
    expect(row.isValid()).toBe(leaves.includes('b old'));
    // A deleted row can still be read, and shows its last values.
    expect(row.subject).toBe('old');
    // Sorted, so this checks which rows the file holds and not their order.
    expect(subjects(await opened(file)).sort()).toEqual(leaves);
  });

  test('with one record that lacks a required field saves nothing at all', async () => {
    const database = await opened(fileWith());
    database.save('Transaction', { id: 't', amount: 1 });
    // The second claim lacks its accountId. The first one is complete, yet it and its coupon c
    // must vanish too.
    const coupons = [{ accountId: '1', coupon: { id: 'c' } }, { coupon: { id: 'd' } }];
    const saveAll = () => coupons.forEach((claim) => database.save('CouponClaims', claim));
    expect(() => database.write(saveAll)).toThrow('accountId');
    // A single save is all or nothing as well: the second reward has no id, so the amount stays 1
    // and the reward r is not kept.
    expect(() => database.save('Transaction', { id: 't', amount: 2, rewards: [{ id: 'r' }, {}] })).toThrow('id');
    expect(database.find('Transaction', 't')).toMatchObject({ amount: 1, rewards: [] });
    const left = (['CouponClaims', 'Coupon', 'Reward'] as const).map((table) => database.rows(table).length);
    expect(left).toEqual([0, 0, 0]);
  });
});

test('a later run finds rows with their links, dates and order, and adds to them', async () => {
  const file = fileWith();
  const first = await opened(file);
  const category = { id: 'cafe', priority: 2 };
  const expirationDate = new Date(2024, 2, 31);
  first.write(() => {
    // Saved before s1, so the order after a restart shows the order of insertion and not that of
    // the ids.
    first.save('Store', {
      id: 's2',
      brands: [{ id: 'b', title: 'Brand' }],
      area: { id: 'x' },
      categories: [category],
    });
    // Both stores link to the same category row. The name given here therefore shows up in s2 too,
    // while the priority 2 from the first save stays.
    first.save('Store', { id: 's1', categories: [{ ...category, name: 'Cafe' }] });
    first.save('CouponClaims', { accountId: '1', coupon: { id: 'c', title: 'Tea' }, expirationDate });
    first.save('CouponClaims', { accountId: '2', coupon: { id: 'c', title: 'Cake' } });
  });
  first.remove('CouponClaims', ({ accountId }) => accountId === '2');

  const second = await opened(file);
  expect(second.rows('Store').map(({ id }) => id)).toEqual(['s2', 's1']);
  expect(second.find('Store', 's2')).toMatchObject({
    brands: [{ id: 'b', title: 'Brand', logoURL: '' }],
    area: { id: 'x', name: '' },
    categories: [{ id: 'cafe', name: 'Cafe', priority: 2 }],
  });
  // The title of coupon c goes from Tea to Cake to Pie. Claim 1 shows Pie as well, because claims
  // refer to one shared coupon row.
  second.save('CouponClaims', { accountId: '3', coupon: { id: 'c', title: 'Pie' } });
  expect((await opened(file)).rows('CouponClaims').read()).toMatchObject([
    { accountId: '1', expirationDate, coupon: { title: 'Pie' } },
    { accountId: '3', expirationDate: null, coupon: { title: 'Pie' } },
  ]);
});

test('a save changes the fields that the record has, and writes nothing that is stored already', async () => {
  const file = fileWith();
  const database = await opened(file);
  const store = {
    id: 's',
    phone: '1',
    area: { id: 'a' },
    brands: [{ id: 'b' }],
    categories: [{ id: 'c' }],
    unknown: 1,
  };
  database.save('Store', store);
  // A null does not overwrite the stored phone, and fields that this record lacks, such as the
  // area, stay as they are.
  database.save('Store', { id: 's', address: 'Tokyo', phone: null });
  expect(database.find('Store', 's')).toMatchObject({
    phone: '1',
    address: 'Tokyo',
    area: { id: 'a', name: '' },
  });

  file.commit.mockClear();
  // This record has no address, so Tokyo stays and nothing differs from the stored row. The field
  // named unknown does not count as a change either.
  database.save('Store', store);
  database.replace('Store', () => false, []);
  expect(file.commit).not.toHaveBeenCalled();
});

describe('a phone without room', () => {
  const MINUTE = 60_000;
  // Microtasks stay real, so work that hangs on promises proceeds without moving the clock. Only
  // the waiting time between attempts is simulated.
  beforeEach(() => jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick'] }));
  afterEach(() => jest.useRealTimers());

  async function full() {
    const file = fileWith({ Message: { 1: { rows: [{ id: 'a', subject: 'old' }] } } });
    const write = file.commit.getMockImplementation()!;
    const database = await opened(file);
    file.commit.mockRejectedValue(new Error('full'));
    // Reads the file through a second database with the working commit. Its calls bypass the mock,
    // so they do not disturb the count of attempts.
    const stored = async () => subjects(await opened({ ...file, commit: write }));
    return { file, database, stored, findRoom: () => file.commit.mockImplementation(write) };
  }

  test('keeps every change in memory, and writes all rows once there is room', async () => {
    const { file, database, stored, findRoom } = await full();
    database.save('Message', { id: 'b', subject: 'new' });
    await jest.advanceTimersByTimeAsync(MINUTE / 2);
    database.save('Message', { id: 'a', subject: 'changed' });
    // After the failed write the file is empty and does not even hold the old row a. Memory is
    // then the one place with the rows.
    expect([subjects(database), await stored()]).toEqual([['a changed', 'b new'], []]);
    await jest.advanceTimersByTimeAsync(MINUTE);
    // Two attempts after 90 seconds and two saves: a save made while a retry is pending does not
    // start an attempt of its own.
    expect([file.commit.mock.calls.length, await stored()]).toEqual([2, []]);

    findRoom();
    await jest.advanceTimersByTimeAsync(MINUTE);
    // The file was empty, so the retry has to write all rows and not just the latest change.
    expect(await stored()).toEqual(['a changed', 'b new']);
    database.save('Message', { id: 'c', subject: 'last' });
    // No time passes here: after the recovery, a save reaches the file at once again.
    expect(await stored()).toEqual(['a changed', 'b new', 'c last']);
  });

  test('deletes a member who signs out, and saves the next one as soon as there is room', async () => {
    const { database, stored, findRoom } = await full();
    database.removeAll();
    // The stored rows are gone although commit still fails, so signing out does not depend on room
    // for a write.
    expect([subjects(database), await stored()]).toEqual([[], []]);
    database.save('Message', { id: 'b', subject: 'of the next one' });
    expect([subjects(database), await stored()]).toEqual([['b of the next one'], []]);
    findRoom();
    await jest.advanceTimersByTimeAsync(MINUTE);
    expect(await stored()).toEqual(['b of the next one']);
  });
});

test('texts are deleted together with all rows', async () => {
  const file = fileWith();
  const database = await opened(file);
  database.saveText('a', '<p>a</p>');
  const deleteAll = () => database.removeAll();
  // The rollback must cover texts too. The body is still readable after the failed transaction and
  // disappears only with the next call.
  expect(() => database.write(() => [deleteAll(), fail()])).toThrow('refused');
  expect([database.hasText('a'), await database.readText('a')]).toEqual([true, '<p>a</p>']);
  deleteAll();
  expect([database.hasText('a'), await database.readText('a')]).toEqual([false, undefined]);
});

describe('an older file, with the bodies of messages in their rows,', () => {
  const olderFile = () =>
    fileWith({
      Message: {
        1: {
          rows: [
            { id: 'a', subject: 'old', mailContent: '<p>a</p>' },
            { id: 'b', subject: 'old', mailContent: '<p>b</p>' },
          ],
        },
        2: { rows: [{ id: 'c', subject: 'old' }] },
        3: { rows: [{ id: 'd', subject: 'old', mailContent: '<p>d</p>' }] },
      },
    });
  async function expectAllMoved(file: ReturnType<typeof fileWith>) {
    const database = await opened(file);
    expect(subjects(database)).toEqual(['a old', 'b old', 'c old', 'd old']);
    expect(['a', 'b', 'c', 'd'].filter((id) => database.hasText(id))).toEqual(['a', 'b', 'd']);
    expect(Object.fromEntries(file.stored.texts)).toEqual({ a: '<p>a</p>', b: '<p>b</p>', d: '<p>d</p>' });
    // The bodies must be gone from the rows, not merely copied to the texts.
    expect(JSON.stringify([...file.stored.tables['Message']!])).not.toContain('<p>');
  }

  test.each([0, 1, 2, 3, 4, 5])('keeps them all if the app is killed after %d writes', async (writes) => {
    const file = olderFile();
    // One budget for both kinds of write, so the cut can fall between storing a body and rewriting
    // the rows it came from.
    let left = writes;
    const untilKilled =
      <Values extends unknown[]>(write: (...values: Values) => Promise<void>) =>
      (...values: Values) =>
        left-- > 0 ? write(...values) : new Promise<void>(() => undefined);
    const { writeText, commit } = file;
    // Not awaited, because this start may never finish.
    void opened({ ...file, writeText: untilKilled(writeText), commit: untilKilled(commit) });
    await new Promise((resolve) => setImmediate(resolve));
    // Proves that the budget was used up. The case with 5 passes only if the move takes at least
    // five writes.
    expect(left).toBeLessThanOrEqual(0);
    await expectAllMoved(file);
  });

  test('opens on a full phone too, and gives them to a later start', async () => {
    const file = olderFile();
    // Only writing texts fails. The app still starts with its four messages, and the bodies stay
    // in the rows of the file, where the next start finds them.
    const full = await opened({ ...file, writeText: () => Promise.reject(new Error('full')) });
    expect([subjects(full).length, full.hasText('a')]).toEqual([4, false]);
    await expectAllMoved(file);
  });
});

test('a query result is live, and its listeners are called once per turn', async () => {
  const database = await opened(fileWith());
  const unread = database.rows('Message', (row) => !row.readMark, { by: 'receivedTime', descending: true });
  const heard = jest.fn();
  const stop = unread.subscribe(heard);
  // Read before the saves and checked after them: a list that was handed out is not changed, and a
  // new read gives a new list.
  const before = unread.read();
  for (const receivedTime of [1, 3, 2]) database.save('Message', { id: `${receivedTime}`, receivedTime });
  expect(before).toEqual([]);
  expect(unread.map(({ id }) => id)).toEqual(['3', '2', '1']);
  // Without a change in between, both reads return the same array, so callers can compare by
  // identity.
  expect(unread.read()).toBe(unread.read());
  expect(heard).not.toHaveBeenCalled();
  // One microtask is enough for the listeners to run. The three saves before it add up to one
  // call.
  await Promise.resolve();
  expect(heard).toHaveBeenCalledTimes(1);
  stop();
  database.removeAll();
  await Promise.resolve();
  // The query stays live without a listener: its length follows the deletion, while the count of
  // calls stays 1.
  expect([heard.mock.calls.length, unread.length]).toEqual([1, 0]);
});

test('a query returns a new list only when one of its rows has changed', async () => {
  const database = await opened(fileWith());
  database.save('CouponClaims', { accountId: '1', coupon: { id: 'c', title: 'Tea' } });
  const claims = database.rows('CouponClaims');
  const before = claims.read();
  const isSameAfter = (change: () => void) => {
    change();
    return claims.read() === before;
  };
  expect(isSameAfter(() => database.save('Message', { id: 'm' }))).toBe(true);
  // The claim itself is not written here. Its linked coupon is, and that counts as a change of the
  // claim.
  expect(isSameAfter(() => database.save('Coupon', { id: 'c', title: 'Cake' }))).toBe(false);
});

describe('a file', () => {
  const rows = {
    Coupon: { 1: { rows: [{ id: 'c' }] } },
    CouponClaims: { 1: { rows: [{ accountId: '1', coupon: 'c' }] } },
    CouponHistory: { 1: { rows: [{ accountId: '1', coupon: 'c' }] } },
    Message: { 1: { rows: [{ id: 'm', subject: 'kept', formerField: true }] } },
  };
  const counts = (database: EntityDatabase) =>
    (['Coupon', 'CouponClaims', 'CouponHistory', 'Message'] as const).map((table) => database.rows(table).length);

  test.each([
    { version: 13, hours: 9, left: [0, 0, 0, 1] },
    { version: 14, hours: 1, left: [0, 0, 0, 1] },
    { version: 14, hours: 9, left: [1, 1, 1, 1] },
    { version: 15, hours: 1, left: [1, 1, 1, 1] },
  ])('of version $version opens with the rows that version 15 can use, at UTC+$hours', async (stored) => {
    const { version, hours, left } = stored;
    // The offset is negative east of Greenwich, so UTC+9 is -540 minutes.
    jest.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(-60 * hours);
    const file = fileWith(rows, version);
    expect(counts(await opened(file))).toEqual(left);
    // The second start reads what the first one left, so the conversion must not lose more rows
    // when the file is opened again.
    const database = await opened(file);
    expect(counts(database)).toEqual(left);
    // Fields missing in the file get their blank value, and fields that the table no longer has
    // are left out.
    expect(database.find('Message', 'm')).toMatchObject({ subject: 'kept', readMarkLocal: false });
    expect(database.find('Message', 'm')).not.toHaveProperty('formerField');
  });

  test.each([
    {
      name: 'that cannot be read',
      file: () => ({ ...fileWith(), load: () => Promise.reject(new Error('damaged')) }),
    },
    { name: 'with damaged rows', file: () => fileWith({ ...rows, CouponClaims: { 1: { rows: 'lost' } } }) },
    { name: 'of a later version', file: () => fileWith(rows, 16) },
  ])('$name is put aside, and the app starts without rows', async ({ file }) => {
    const unreadable = file();
    const database = await opened(unreadable);
    expect(unreadable.setAside).toHaveBeenCalledTimes(1);
    database.save('Message', { id: 'new' });
    expect(counts(database)).toEqual([0, 0, 0, 1]);
    // The tables of the old file must not return with the next save: only the newly written one
    // exists.
    expect(Object.keys(unreadable.stored.tables)).toEqual(['Message']);
  });
});
