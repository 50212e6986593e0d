import { openDB, type DBSchema, type IDBPDatabase } from 'idb';

import type { EntityChange, EntityFile, EntityFileContent, EntityRow } from './entityFile.types';

interface Commit {
  changes: EntityChange[];
  version: number;
}
/**
 * One record per transaction, read back in order. IndexedDB writes and reads one large record several times faster
 * than a thousand small ones.
 */
interface EntityDatabase extends DBSchema {
  commits: { key: number; value: Commit };
  texts: { key: string; value: string };
}

/** If there are more commits than this, the app's start merges them into one. */
const COMMITS_KEPT = 50;

/**
 * A database cannot be renamed in browsers, so each one has a number. The highest number is the file in use. The
 * one before it, if there is one, was set aside last.
 */
async function generations(name: string): Promise<number[]> {
  const databases = await indexedDB.databases();
  return databases
    .map((database) => database.name ?? '')
    .filter((other) => other.startsWith(`${name}.`))
    .map((other) => Number(other.slice(name.length + 1)))
    .sort((one, other) => one - other);
}

const openGeneration = (name: string, generation: number) =>
  openDB<EntityDatabase>(`${name}.${generation}`, 2, {
    upgrade(created, version) {
      if (version < 1) created.createObjectStore('commits', { autoIncrement: true });
      created.createObjectStore('texts');
    },
  });

function contentOf(commits: Commit[]): Omit<EntityFileContent, 'texts'> {
  // A map keeps the position of a key that is written again. A key that was deleted in between moves to the end.
  const tables = new Map<string, Map<string, EntityRow>>();
  for (const { table, key, row } of commits.flatMap(({ changes }) => changes)) {
    const rows = tables.get(table) ?? new Map<string, EntityRow>();
    tables.set(table, rows);
    if (key === undefined) rows.clear();
    else if (row === undefined) rows.delete(key);
    else rows.set(key, row);
  }
  return {
    version: commits.at(-1)?.version ?? 0,
    tables: Object.fromEntries(
      [...tables]
        .filter(([, rows]) => rows.size > 0)
        .map(([table, rows]) => [table, Array.from(rows, ([key, row]) => ({ key, row }))]),
    ),
  };
}

export function openEntityFile(name: string): EntityFile {
  const databaseName = `entities-${name}`;
  let database: IDBPDatabase<EntityDatabase> | undefined;

  const opened = (): IDBPDatabase<EntityDatabase> => {
    if (!database) throw new Error('The entity file takes changes once it has been loaded');
    return database;
  };

  /** The browser runs transactions in the order in which they are created, each completely or not at all. */
  async function write(commit: Commit | undefined, emptied: ('commits' | 'texts')[] = []): Promise<void> {
    const transaction = opened().transaction(['commits', 'texts'], 'readwrite');
    // A failed request also fails the transaction, and `transaction.done` reports that.
    for (const store of emptied)
      transaction
        .objectStore(store)
        .clear()
        .catch(() => undefined);
    // This copies the rows at once, so the caller may change them afterwards.
    if (commit)
      transaction
        .objectStore('commits')
        .add(commit)
        .catch(() => undefined);
    // Commits without waiting for further requests, so that the whole change is saved even if the page closes now.
    transaction.commit();
    await transaction.done;
  }

  /** Deletes the files that were set aside, and returns the number of the file in use. */
  async function leaveNewest(): Promise<number> {
    const present = await generations(databaseName);
    for (const older of present.slice(0, -1)) indexedDB.deleteDatabase(`${databaseName}.${older}`);
    return present.at(-1) ?? 0;
  }

  return {
    async load() {
      database ??= await openGeneration(databaseName, (await generations(databaseName)).at(-1) ?? 1);
      const commits = await database.getAll('commits');
      const content = { ...contentOf(commits), texts: await database.getAllKeys('texts') };
      if (commits.length > COMMITS_KEPT) {
        const changes = Object.entries(content.tables).flatMap(([table, rows]) =>
          rows.map((row) => ({ table, ...row })),
        );
        // If the storage is full, the commits stay as they are.
        write({ changes, version: content.version }, ['commits']).catch(() => undefined);
      }
      return content;
    },
    commit: (changes, version) => write({ changes, version }),
    readText: async (key) => opened().get('texts', key),
    async writeText(key, text) {
      if (text) await opened().put('texts', text, key);
      else await opened().delete('texts', key);
    },
    async erase() {
      await Promise.all([write(undefined, ['commits', 'texts']), leaveNewest()]);
    },
    async setAside() {
      database?.close();
      database = await openGeneration(databaseName, (await leaveNewest()) + 1);
    },
  };
}
