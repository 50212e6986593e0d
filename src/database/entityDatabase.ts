import { createListeners } from '#/core/events/listeners';
import { AppLogger } from '#/core/log/AppLogger';
import { compareArray } from '#/core/utils/comparison';
import type { EntityChange, EntityFile } from '#/platform/entityFile.types';

import type { AnyField } from './fields';
import { moveBodies, outdatedTables } from './migration';
import { Rows, type StoredRow } from './rows';
import { type Fieldset, type LiveRow, RowStore, type Touched } from './rowStore';
import type { TableName, Tables } from './tableRows';
import { schemaVersion, tables } from './tables';

/** The accepted types of a field's value. Records of the platform can be saved as they are. */
type Given<Value> = [Value] extends [string]
  ? string
  : [Value] extends [boolean]
    ? boolean | number
    : [Value] extends [number | Date | null]
      ? Value
      : [Value] extends [(infer Element)[]]
        ? readonly RecordFor<Element>[]
        : RecordFor<NonNullable<Value>>;

/** Null counts as absent, but it clears a link or a date. Fields that the table does not have are ignored. */
export type RecordFor<Row> = { readonly [Name in keyof Row]?: Given<Row[Name]> | null };

const tableNames = Object.keys(tables) as TableName[];
const forEachTable = <Value>(valueOf: (name: TableName) => Value) =>
  Object.fromEntries(tableNames.map((name) => [name, valueOf(name)])) as Record<TableName, Value>;

/** Marks a transaction that deletes all rows. The file is then written anew, so that no deleted data stays in it. */
const WHOLE_FILE = 'whole file';

/** Milliseconds between attempts to write on a full phone. */
export const FULL_PHONE_PAUSE = 60_000;

type Condition<Name extends TableName> = (row: StoredRow<Tables[Name]>) => boolean;

interface Order<Row> {
  by: (keyof Row & string) | ((row: Row) => number);
  descending?: boolean;
}

const withLinked = (name: TableName): TableName[] => [
  name,
  ...Object.values<AnyField>(tables[name].fields).flatMap((field) => {
    if ('link' in field) return withLinked(field.link);
    return 'links' in field ? withLinked(field.links) : [];
  }),
];
/** The tables that the rows of each table show: the table itself and all that its links lead to. */
const shownTables = forEachTable(withLinked);

/**
 * Typed rows in memory, and the file that keeps them between runs. Everything after `open` is synchronous, so a
 * reducer's writes are done when it returns.
 */
export class EntityDatabase {
  readonly schemaVersion = schemaVersion;

  private rowStore = this.emptyStore();
  /**
   * The keys of the texts in the file. After the loss of the file, they stay until the next start: a full phone would
   * fetch the same texts again and again.
   */
  private texts = new Set<string>();
  private opening: Promise<void> | undefined;
  private isOpen = false;
  /** Set while the rows are in memory only, because the file could not be written. */
  private nextTry: ReturnType<typeof setTimeout> | undefined;

  private depth = 0;
  private undo: (() => void)[] = [];
  private touched: (Touched | typeof WHOLE_FILE)[] = [];

  /** How often each table has changed. */
  private readonly revisions = forEachTable(() => 0);
  private readonly listeners = createListeners();
  private notifying = false;

  constructor(private readonly file: EntityFile) {}

  /** Reads the stored rows, once. An unreadable file is set aside: the platform sends its rows again. */
  open(): Promise<void> {
    this.opening ??= this.load();
    return this.opening;
  }

  /**
   * Without a condition, all rows. Without an order, rows stand as they were first written, but after a restart the
   * changed ones come last.
   */
  rows<Name extends TableName>(
    table: Name,
    condition?: Condition<Name>,
    order?: Order<StoredRow<Tables[Name]>>,
  ): Rows<StoredRow<Tables[Name]>> {
    const query = () => {
      const all = this.rowStore.all(table) as unknown as StoredRow<Tables[Name]>[];
      const found = condition ? all.filter(condition) : all;
      if (!order) return found;
      const { by, descending } = order;
      const after = descending ? -1 : 1;
      const place = typeof by === 'function' ? by : (row: StoredRow<Tables[Name]>) => row[by];
      return found.sort((a, b) => {
        const first = place(a);
        const second = place(b);
        return first === second ? 0 : first > second ? after : -after;
      });
    };
    const revision = () => shownTables[table].reduce((sum, name) => sum + this.revisions[name], 0);
    return new Rows(query, revision, this.listeners.add);
  }

  find<Name extends TableName>(table: Name, key: string): StoredRow<Tables[Name]> | undefined {
    return this.rowStore.find(table, key) as unknown as StoredRow<Tables[Name]> | undefined;
  }

  /**
   * A transaction: if `work` throws, all its changes are undone and the error is rethrown. A nested transaction can
   * fail on its own. The file is written once, at the end of the outermost transaction. On a full phone the changes
   * stay in memory and are written later.
   */
  write<Result>(work: () => Result): Result {
    if (!this.isOpen) throw new Error('The database is written before it is open');
    const [undoFrom, touchedFrom] = [this.undo.length, this.touched.length];
    this.depth++;
    try {
      const result = work();
      if (this.depth === 1) this.commit();
      return result;
    } catch (error) {
      for (const undo of this.undo.splice(undoFrom).reverse()) undo();
      for (const each of this.touched.splice(touchedFrom)) if (each !== WHOLE_FILE) this.revisions[each.table]++;
      throw error;
    } finally {
      this.depth--;
      if (this.depth === 0) {
        this.undo = [];
        this.touched = [];
      }
    }
  }

  /**
   * Updates the row with the record's key, or adds a row. Fields that the record lacks keep their values. Linked
   * records are saved in the same way. If nothing changes, nothing is written.
   */
  save<Name extends TableName>(table: Name, record: RecordFor<Tables[Name]>): void {
    this.write(() => this.rowStore.save(table, record as Fieldset));
  }

  remove<Name extends TableName>(table: Name, condition: Condition<Name>): void {
    this.write(() => this.rowStore.remove(table, condition as unknown as (row: LiveRow) => boolean));
  }

  /** Deletes all rows and texts, and the file with everything it contains. */
  removeAll(): void {
    this.write(() => {
      this.touched.push(WHOLE_FILE);
      for (const table of tableNames) this.rowStore.remove(table);
    });
  }

  /** Replaces the rows that match the condition, unless they already hold the same values. */
  replace<Name extends TableName>(
    table: Name,
    condition: Condition<Name>,
    records: readonly RecordFor<Tables[Name]>[],
  ): void {
    this.write(() => {
      const rows = records.map((record) => this.rowStore.build(table, record as Fieldset));
      if (compareArray(rows, this.rows(table, condition).read())) return;
      this.remove(table, condition);
      for (const row of rows) this.rowStore.add(table, row);
    });
  }

  /** Whether the file has this text. Texts are too long for the memory, and not part of transactions. */
  hasText(key: string): boolean {
    return this.texts.has(key);
  }

  /** Undefined if there is none, or if it cannot be read. */
  readText(key: string): Promise<string | undefined> {
    return this.file.readText(key).catch((error: unknown) => {
      AppLogger.error('A text cannot be read', error);
      return undefined;
    });
  }

  /** An empty text deletes the stored one. */
  saveText(key: string, text: string): void {
    if (text) this.texts.add(key);
    else this.texts.delete(key);
    this.file.writeText(key, text).catch((error: unknown) => AppLogger.error('A text cannot be written', error));
  }

  private emptyStore(): RowStore {
    return new RowStore((touched, undo) => {
      this.touched.push(touched);
      this.undo.push(undo);
      this.revisions[touched.table]++;
    });
  }

  private async load(): Promise<void> {
    try {
      const content = await this.file.load();
      const { version, tables: stored, texts } = content;
      if (version > schemaVersion) throw new Error(`The file was written by the later version ${version}`);
      const outdated = outdatedTables(version).filter((table) => stored[table]);
      for (const table of outdated) delete stored[table];
      // What stays in the rows, as on a full phone, is fetched again.
      await moveBodies(this.file, content).catch((error: unknown) => AppLogger.error('Bodies cannot be moved', error));
      this.rowStore.load(stored);
      this.texts = new Set(texts);
      if (outdated.length > 0) this.append(outdated.map((table) => ({ table })));
    } catch (error) {
      AppLogger.error('The stored rows cannot be read', error);
      this.rowStore = this.emptyStore();
      await this.file.setAside().catch(() => this.goOnFromMemory());
    }
    this.isOpen = true;
    for (const table of tableNames) this.revisions[table]++;
  }

  private commit(): void {
    if (this.touched.length === 0) return;
    if (this.touched.includes(WHOLE_FILE)) {
      this.texts.clear();
      this.writeAnew();
    } else if (this.nextTry === undefined) {
      this.append(this.rowStore.fileChanges(this.touched.filter((each) => each !== WHOLE_FILE)));
    }
    this.rowStore.closeParcel();
    this.notify();
  }

  private append(changes: EntityChange[]): void {
    this.file.commit(changes, schemaVersion).catch((error: unknown) => {
      AppLogger.error('The rows cannot be written', error);
      this.goOnFromMemory();
    });
  }

  /**
   * Deletes the file: an outdated one could bring back another member's rows at the next start. Without a file, all
   * rows are fetched again.
   */
  private goOnFromMemory(): void {
    if (this.nextTry !== undefined) return;
    this.erase();
    this.nextTry = setTimeout(() => this.writeAnew(), FULL_PHONE_PAUSE);
  }

  private writeAnew(): void {
    clearTimeout(this.nextTry);
    this.nextTry = undefined;
    this.erase();
    const changes = this.rowStore.everything();
    if (changes.length > 0) this.append(changes);
  }

  private erase(): void {
    this.file.erase().catch((error: unknown) => AppLogger.error('The file of rows cannot be deleted', error));
  }

  /** Notifies once for all changes in the same turn of the event loop, and never inside the reducer that made them. */
  private notify(): void {
    if (this.notifying) return;
    this.notifying = true;
    queueMicrotask(() => {
      this.notifying = false;
      this.listeners.tell();
    });
  }
}
