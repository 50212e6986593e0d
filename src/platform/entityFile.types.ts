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

/**
 * The file behind the local database. Rows live in memory; this only loads them once and takes
 * what each finished transaction changed. `commit` is whole or not at all, also when the app is killed.
 */
export interface EntityFile {
  load(): Promise<EntityFileContent>;
  /** Phones write before returning; the browser writes in order behind the call. */
  commit(changes: EntityChange[], version: number): void;
  /** Resolves when everything committed so far has been written; rejects when a write failed. */
  flush(): Promise<void>;
  /** Puts an unreadable file aside under another name and starts an empty one. */
  setAside(): Promise<void>;
}

export type OpenEntityFile = (name: string) => EntityFile;
