import { openDB, type DBSchema, type IDBPDatabase } from 'idb';

import type { EntityChange, EntityFile, EntityFileContent, EntityRow } from './entityFile.types';

interface Commit {
  changes: EntityChange[];
  version: number;
}
/**
 * One record a transaction, read back in order: IndexedDB takes and gives one large record several times
 * faster than the thousand small ones in it.
 */
interface EntityDatabase extends DBSchema {
  commits: { key: number; value: Commit };
}

/** With more commits than this, a start writes what they come to as one. */
const COMMITS_KEPT = 50;

/**
 * A database cannot be renamed, so each carries a number, and the highest is the file in use. The one before
 * it, if any, is what was put aside last.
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
  openDB<EntityDatabase>(`${name}.${generation}`, 1, {
    upgrade(created) {
      created.createObjectStore('commits', { autoIncrement: true });
    },
  });

function contentOf(commits: Commit[]): EntityFileContent {
  // A map keeps the place of a key that is written again, and gives a deleted one a new place at the end.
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

  /** The browser runs transactions in the order in which they are made, each whole or not at all. */
  async function write(commit: Commit | undefined, replacing: boolean): Promise<void> {
    if (!database) throw new Error('The entity file takes changes once it has been loaded');
    const transaction = database.transaction('commits', 'readwrite');
    // A request that fails takes the transaction with it, which tells.
    if (replacing) transaction.store.clear().catch(() => undefined);
    // Copies the rows at once: the caller may change them afterwards.
    if (commit) transaction.store.add(commit).catch(() => undefined);
    // Without waiting for further requests, so that a page which closes now still leaves the whole change.
    transaction.commit();
    await transaction.done;
  }

  /** Deletes what was put aside, and gives the number of the file in use. */
  async function leaveNewest(): Promise<number> {
    const present = await generations(databaseName);
    for (const older of present.slice(0, -1)) indexedDB.deleteDatabase(`${databaseName}.${older}`);
    return present.at(-1) ?? 0;
  }

  return {
    async load() {
      database ??= await openGeneration(databaseName, (await generations(databaseName)).at(-1) ?? 1);
      const commits = await database.getAll('commits');
      const content = contentOf(commits);
      if (commits.length > COMMITS_KEPT) {
        const changes = Object.entries(content.tables).flatMap(([table, rows]) =>
          rows.map((row) => ({ table, ...row })),
        );
        // On a full phone they stay as they are.
        write({ changes, version: content.version }, true).catch(() => undefined);
      }
      return content;
    },
    commit: (changes, version) => write({ changes, version }, false),
    async erase() {
      await Promise.all([write(undefined, true), leaveNewest()]);
    },
    async setAside() {
      database?.close();
      database = await openGeneration(databaseName, (await leaveNewest()) + 1);
    },
  };
}
