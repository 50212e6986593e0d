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
`;
/**
 * Takes a JSON list of [table, key, row]: thousands of rows in one call. An updated row keeps its position.
 */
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

export function openEntityFile(name: string): EntityFile {
  const fileName = `${name}.db`;
  let database: SQLiteDatabase | undefined;

  function open(): SQLiteDatabase {
    if (!database) {
      database = openDatabaseSync(fileName);
      database.execSync(SCHEMA);
    }
    return database;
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
      return { version: about?.user_version ?? 0, tables };
    },
    commit(changes, version) {
      const opened = open();
      opened.withTransactionSync(() => {
        write(opened, changes);
        // A pragma takes no parameters; the value can only be a whole number.
        opened.execSync(`PRAGMA user_version = ${Math.trunc(version)}`);
      });
    },
    // Each commit has been written when it returns.
    flush: async () => undefined,
    async setAside() {
      try {
        database?.closeSync();
      } catch {
        // A damaged file may refuse to close in order; what counts is that it gets out of the way.
      }
      database = undefined;
      for (const ending of ['', '-wal', '-shm']) {
        const file = new File(`file://${defaultDatabaseDirectory}/${fileName}${ending}`);
        const aside = new File(`file://${defaultDatabaseDirectory}/${name}.aside.db${ending}`);
        if (aside.exists) aside.delete();
        if (file.exists) file.moveSync(aside);
      }
      open();
    },
  };
}
