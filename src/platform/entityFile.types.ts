export type EntityRow = { [field: string]: unknown };

/** One step of a transaction: `row` absent deletes the row, `key` absent empties the table. */
export interface EntityChange {
  table: string;
  key?: string;
  row?: EntityRow;
}

export interface EntityFileContent {
  /** Schema version that wrote the file; 0 when the file is new. */
  version: number;
  /** Rows by table, in the order in which they were first written. */
  tables: { [table: string]: { key: string; row: EntityRow }[] };
}

/** The file behind the local database. Rows live in memory; this only loads them once and takes what changed. */
export interface EntityFile {
  load(): Promise<EntityFileContent>;
  /**
   * Writes a transaction, whole or not at all, also when the app is killed. Phones have written it when the call
   * returns, the browser writes in order behind it. Rejects when it could not be written.
   */
  commit(changes: EntityChange[], version: number): Promise<void>;
  /**
   * Deletes everything that was ever written, and what was put aside. It needs no free space, and holds before any
   * later commit.
   */
  erase(): Promise<void>;
  /** Puts an unreadable file aside under another name and starts an empty one. */
  setAside(): Promise<void>;
}

export type OpenEntityFile = (name: string) => EntityFile;
