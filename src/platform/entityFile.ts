import { File } from 'expo-file-system';
import { defaultDatabaseDirectory, openDatabaseSync, type SQLiteDatabase } from 'expo-sqlite';

import type { EntityChange, EntityFile, EntityFileContent } from './entityFile.types';
import { parseRow, serialiseRows } from './entityRows';

const SCHEMA = `
  PRAGMA journal_mode = WAL;
  PRAGMA synchronous = NORMAL;
  CREATE TABLE IF NOT EXISTS rows (
    position INTEGER PRIMARY KEY,
    entity TEXT NOT NULL,
    id TEXT NOT NULL,
    content TEXT NOT NULL,
    UNIQUE (entity, id)
  );
  CREATE TABLE IF NOT EXISTS texts (id TEXT PRIMARY KEY, content TEXT NOT NULL);
`;
/** Writes thousands of rows in one call, from a JSON list of [table, key, row]. An updated row keeps its position. */
const WRITE_ROWS = `
  INSERT INTO rows (entity, id, content)
  SELECT json_extract(value, '$[0]'), json_extract(value, '$[1]'), json_extract(value, '$[2]')
  FROM json_each(?) WHERE true
  ON CONFLICT (entity, id) DO UPDATE SET content = excluded.content
`;

function write(database: SQLiteDatabase, changes: EntityChange[]): void {
  let waiting: Required<EntityChange>[] = [];
  const writeWaiting = () => {
    if (waiting.length > 0) database.runSync(WRITE_ROWS, serialiseRows(waiting));
    waiting = [];
  };
  for (const { table, key, row } of changes) {
    if (key !== undefined && row !== undefined) {
      waiting.push({ table, key, row });
      continue;
    }
    writeWaiting();
    if (key === undefined) database.runSync('DELETE FROM rows WHERE entity = ?', table);
    else database.runSync('DELETE FROM rows WHERE entity = ? AND id = ?', table, key);
  }
  writeWaiting();
}

/**
 * The database file and its two journal files. The database file goes first: if the app is killed halfway, the
 * journal files alone are useless, but a database file alone could still be read.
 */
const ENDINGS = ['', '-wal', '-shm'];

const fileAt = (name: string) => new File(`file://${defaultDatabaseDirectory}/${name}`);

function deleteFiles(name: string): void {
  for (const ending of ENDINGS) {
    const file = fileAt(name + ending);
    if (file.exists) file.delete();
  }
}

export function openEntityFile(name: string): EntityFile {
  const fileName = `${name}.db`;
  const asideName = `${name}.aside.db`;
  let database: SQLiteDatabase | undefined;

  function open(): SQLiteDatabase {
    if (!database) {
      database = openDatabaseSync(fileName);
      database.execSync(SCHEMA);
    }
    return database;
  }

  function close(): void {
    try {
      database?.closeSync();
    } catch {
      // A damaged file may fail to close. It is deleted or renamed anyway.
    }
    database = undefined;
  }

  return {
    async load() {
      const opened = open();
      const stored = opened.getAllSync<{ entity: string; id: string; content: string }>(
        'SELECT entity, id, content FROM rows ORDER BY position',
      );
      const tables: EntityFileContent['tables'] = {};
      for (const { entity, id, content } of stored) {
        (tables[entity] ??= []).push({ key: id, row: parseRow(content) });
      }
      const about = opened.getFirstSync<{ user_version: number }>('PRAGMA user_version');
      const texts = opened.getAllSync<{ id: string }>('SELECT id FROM texts').map(({ id }) => id);
      return { version: about?.user_version ?? 0, tables, texts };
    },
    async commit(changes, version) {
      const opened = open();
      opened.withTransactionSync(() => {
        write(opened, changes);
        // A pragma takes no parameters. `Math.trunc` makes sure that only a whole number gets into the statement.
        opened.execSync(`PRAGMA user_version = ${Math.trunc(version)}`);
      });
    },
    async readText(key) {
      return open().getFirstSync<{ content: string }>('SELECT content FROM texts WHERE id = ?', key)?.content;
    },
    async writeText(key, text) {
      if (text) open().runSync('INSERT OR REPLACE INTO texts (id, content) VALUES (?, ?)', key, text);
      else open().runSync('DELETE FROM texts WHERE id = ?', key);
    },
    // Deletes whole files, because deleted rows would stay readable in the file and its journal. Deleting rows also
    // fails if the phone's storage is full.
    async erase() {
      close();
      deleteFiles(fileName);
      deleteFiles(asideName);
    },
    async setAside() {
      close();
      deleteFiles(asideName);
      for (const ending of ENDINGS) {
        const file = fileAt(fileName + ending);
        if (file.exists) file.moveSync(fileAt(asideName + ending));
      }
      open();
    },
  };
}
