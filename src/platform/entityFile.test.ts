/*
 * Checks which rows, texts and version a file keeps, mostly by opening it again under the same
 * name, as a later start of the app would. Each test uses a file name of its own, so none finds
 * the rows of another. Where a commit is not awaited, the calls after it must still take effect in
 * their order.
 */
import { openDB } from 'idb';

import { everythingStored } from '#tests/unit/storage';

import { openEntityFile } from './entityFile';

/**
 * Opens the file anew and reduces each table to its keys, as in `Store: b a c`, so that a
 * comparison also covers their order.
 */
const rowsOf = async (name: string) => {
  const { version, tables } = await openEntityFile(name).load();
  const describe = (rows: { key: string }[]) => rows.map((row) => row.key).join(' ');
  return { version, texts: Object.entries(tables).map(([table, rows]) => `${table}: ${describe(rows)}`) };
};

test('a later start finds the committed rows, in the order in which they were first written', async () => {
  const file = openEntityFile('order');
  expect(await file.load()).toEqual({ version: 0, tables: {}, texts: [] });
  const changing = { name: 'old', at: new Date(5) };
  void file.commit(
    [
      { table: 'Store', key: 'b', row: changing },
      { table: 'Store', key: 'a', row: { name: 'a' } },
      { table: 'Sto', key: 're', row: {} },
      { table: 'Coupon', key: '1', row: {} },
    ],
    13,
  );
  changing.name = 'changed after its transaction';
  await file.commit(
    [
      { table: 'Store', key: 'c', row: { name: 'c' } },
      { table: 'Store', key: 'b', row: { name: 'new', at: new Date(7) } },
      { table: 'Coupon', key: '1' },
    ],
    14,
  );
  // `b` keeps its first place although it was written again, and `Coupon` is gone with its only
  // row. Table `Sto` with key `re` would look like `Store` if names and keys were simply joined,
  // so the two must stay apart.
  expect(await rowsOf('order')).toEqual({ version: 14, texts: ['Store: b a c', 'Sto: re'] });

  // A change without a key empties its table. The changes of a commit apply in order, so the `a`
  // written after it remains.
  await file.commit([{ table: 'Store' }, { table: 'Store', key: 'a', row: { name: 'again' } }], 14);
  expect(await openEntityFile('order').load()).toEqual({
    version: 14,
    tables: { Sto: [{ key: 're', row: {} }], Store: [{ key: 'a', row: { name: 'again' } }] },
    texts: [],
  });
});

test('texts stay in the file until they are asked for', async () => {
  const file = openEntityFile('texts');
  await file.load();
  for (const text of ['old', 'new']) await file.writeText('a', text);
  await file.writeText('b', 'deleted');
  // Writing an empty text removes the entry, so below `b` is neither listed nor readable.
  await file.writeText('b', '');
  const later = openEntityFile('texts');
  // Loading lists only the keys of the texts; their content comes from `readText`.
  expect(await later.load()).toEqual({ version: 0, tables: {}, texts: ['a'] });
  expect([await later.readText('a'), await later.readText('b')]).toEqual(['new', undefined]);
});

test('a file from before there were texts keeps its rows', async () => {
  // Builds a database that has rows but no place for texts, under the name that the file `older`
  // opens.
  const older = await openDB('entities-older.1', 1, {
    upgrade: (created) => void created.createObjectStore('commits', { autoIncrement: true }),
  });
  await older.add('commits', { changes: [{ table: 'Store', key: 'a', row: {} }], version: 14 });
  // IndexedDB does not let another connection upgrade a database while this one is open.
  older.close();
  expect(await rowsOf('older')).toEqual({ version: 14, texts: ['Store: a'] });
});

test('a transaction that cannot be written completely changes nothing', async () => {
  const file = openEntityFile('whole');
  await file.load();
  void file.commit([{ table: 'Store', key: 'a', row: {} }], 14);
  // IndexedDB cannot clone a function, so this row makes its commit fail.
  const unwritable = { table: 'Store', key: 'b', row: { call: () => undefined } };
  // The first change of this commit empties the table. Neither that nor version 15 may remain,
  // while the commits before and after it must.
  await expect(file.commit([{ table: 'Store' }, unwritable], 15)).rejects.toThrow();
  await file.commit([{ table: 'Store', key: 'd', row: {} }], 14);
  expect(await rowsOf('whole')).toEqual({ version: 14, texts: ['Store: a d'] });
});

test('merging many transactions does not change the content of a file', async () => {
  const file = openEntityFile('merged');
  await file.load();
  await file.writeText('kept', '<p></p>');
  for (let version = 1; version <= 60; version += 1) {
    // The keys run from 0 to 6, and each commit deletes `3` last, so six rows remain. Version 10,
    // for example, writes `3` and deletes it in the same commit.
    const written = { table: 'Store', key: String(version % 7), row: { version } };
    await file.commit([written, { table: 'Store', key: '3' }], version);
  }
  const merging = openEntityFile('merged');
  const before = await merging.load();
  // Runs on a file that has just loaded the 60 earlier commits. Afterwards only the new row and
  // the version may differ.
  await merging.commit([{ table: 'Store', key: 'last', row: {} }], 61);
  const after = await openEntityFile('merged').load();
  expect(before.tables['Store']).toHaveLength(6);
  expect(after).toEqual({
    version: 61,
    tables: { Store: [...before.tables['Store']!, { key: 'last', row: {} }] },
    texts: ['kept'],
  });
});

test('setting a file aside starts an empty one, also for later starts', async () => {
  const file = openEntityFile('aside');
  await file.load();
  for (const key of ['a', 'b', 'c']) {
    await file.commit([{ table: 'Store', key, row: {} }], 14);
    await file.setAside();
  }
  expect(await openEntityFile('aside').load()).toEqual({ version: 0, tables: {}, texts: [] });
  const kept = (await indexedDB.databases()).filter(({ name }) => name?.startsWith('entities-aside.'));
  // After three rounds only two databases with this prefix are left, so files set aside do not
  // pile up.
  expect(kept).toHaveLength(2);
});

test('an erased file keeps nothing that was written or set aside, and accepts new rows', async () => {
  const file = openEntityFile('erased');
  await file.load();
  const write = (name: string) => file.commit([{ table: 'Message', key: '1', row: { name } }], 14);
  await write('former, aside');
  await file.writeText('1', 'former, text');
  await file.setAside();
  // These writes are still under way when the file is erased. What was requested before `erase`
  // must vanish, and `next`, requested after it, must survive.
  void write('former, first');
  void write('former, second');
  void file.writeText('1', 'former, last');
  const erasing = file.erase();
  void write('next');
  await erasing;
  // Searches everything in storage, because loading the file would not show what remains in one
  // that was set aside.
  const stored = (await everythingStored()).join('\n');
  expect(stored).toContain('next');
  expect(stored).not.toContain('former');
  expect(await rowsOf('erased')).toEqual({ version: 14, texts: ['Message: 1'] });
});
