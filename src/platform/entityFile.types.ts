export type EntityRow = { [field: string]: unknown };

/** One step of a transaction. Without `row` it deletes the row, and without `key` it empties the table. */
export interface EntityChange {
  table: string;
  key?: string;
  row?: EntityRow;
}

export interface EntityFileContent {
  /** The schema version that wrote the file. 0 for a new file. */
  version: number;
  /** Rows by table, in the order in which they were first written. */
  tables: { [table: string]: { key: string; row: EntityRow }[] };
  /** The keys of the stored texts. */
  texts: string[];
}

/**
 * The file behind the local database. The rows are kept in memory: this loads them once and saves changes. Long texts
 * stay in the file and are read one by one.
 */
export interface EntityFile {
  load(): Promise<EntityFileContent>;
  /**
   * Writes a transaction completely or not at all, even if the app is killed. On phones it is written when the call
   * returns. Browsers write it soon after, in the order of the calls. Rejects if it could not be written.
   */
  commit(changes: EntityChange[], version: number): Promise<void>;
  /** Undefined if there is no text with this key. */
  readText(key: string): Promise<string | undefined>;
  /** Stores a text, in the order of the calls. An empty one deletes the stored one. Rejects if it could not be written. */
  writeText(key: string, text: string): Promise<void>;
  /**
   * Deletes everything that was written before this call or set aside. It works even if the storage is full. Later
   * commits go to the empty file.
   */
  erase(): Promise<void>;
  /** Keeps an unreadable file under another name and starts an empty one. */
  setAside(): Promise<void>;
}

export type OpenEntityFile = (name: string) => EntityFile;
