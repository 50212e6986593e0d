import { shallowEqual } from '#/core/utils/comparison';
import type { EntityChange, EntityFileContent } from '#/platform/entityFile.types';

import { type AnyField, type AnyFields, blankOf } from './fields';
import type { TableName } from './tableRows';
import { blankRows, tables } from './tables';

export type Fieldset = { [name: string]: unknown };
export type LiveRow = Fieldset & { isValid(): boolean };

interface Held {
  key: string | undefined;
  fields: Map<string, AnyField>;
  required: string[];
  linked: Map<string, TableName>;
  /** By key. In a table without a key, each row is its own map key. */
  rows: Map<unknown, LiveRow>;
}

/**
 * The file stores rows in parcels. With one entry per row, thousands of entries would be slow to read. With one large
 * entry, each change of a single row would be slow to write. Each added or changed row goes into the parcel of its
 * transaction, until that holds this many characters.
 */
const PARCEL_SIZE = 50_000;

const deletedRows = new WeakSet<object>();
const rowMethods = {
  isValid(this: object): boolean {
    return !deletedRows.has(this);
  },
};

const isRecord = (value: unknown): value is Fieldset => typeof value === 'object' && value !== null;

function readPart(fields: AnyFields, given: Fieldset): Fieldset {
  const part = blankOf(fields);
  for (const [name, field] of Object.entries(fields)) {
    if ('read' in field) part[name] = field.read(given[name]) ?? part[name];
  }
  return part;
}

const sizeOf = (row: LiveRow): number =>
  Object.values(row).reduce<number>((size, value) => size + (typeof value === 'string' ? value.length : 1), 0);

/** The part of the file that a change affects: some parcels of a table, or the whole table if it was emptied. */
export interface Touched {
  table: TableName;
  parcels: readonly number[] | 'all';
}

/** The rows in memory. Each change reports what it touched and how to undo it. */
export class RowStore {
  private readonly held = new Map<TableName, Held>();
  private readonly parcelOf = new WeakMap<LiveRow, number>();
  private parcel = 0;
  private room = PARCEL_SIZE;

  constructor(private readonly changed: (touched: Touched, undo: () => void) => void) {
    for (const [name, { key, fields }] of Object.entries(tables)) {
      const byName = new Map<string, AnyField>(Object.entries(fields));
      const linked = new Map<string, TableName>();
      for (const [field, kind] of byName) {
        if ('link' in kind) linked.set(field, kind.link);
        if ('links' in kind) linked.set(field, kind.links);
      }
      const blank = blankRows[name as TableName] as unknown as Fieldset;
      const required = Object.keys(blank).filter((field) => blank[field] === undefined);
      this.held.set(name as TableName, { key, fields: byName, required, linked, rows: new Map() });
    }
  }

  all(table: TableName): LiveRow[] {
    return [...this.tableOf(table).rows.values()];
  }

  find(table: TableName, key: string): LiveRow | undefined {
    return this.tableOf(table).rows.get(key);
  }

  /** Updates the row with the record's key, or adds a row. */
  save(table: TableName, record: Fieldset): LiveRow {
    const { key, fields } = this.tableOf(table);
    const known = key === undefined ? undefined : this.find(table, String(record[key] ?? ''));
    if (!known) return this.add(table, this.build(table, record));
    const changes: Fieldset = {};
    for (const name in record) {
      const value = this.read(fields.get(name), record[name]);
      if (value !== undefined && !shallowEqual(value, known[name])) changes[name] = value;
    }
    if (Object.keys(changes).length > 0) {
      const before = { ...known };
      Object.assign(known, changes);
      this.pack(table, known, () => Object.assign(known, before));
    }
    return known;
  }

  /** Builds a row without adding it to its table. Records in its links are saved in their tables, though. */
  build(table: TableName, record: Fieldset): LiveRow {
    // Rows that are copies of the same object are fast to read and to copy.
    const row: Fieldset = { ...blankRows[table] };
    const { fields, required } = this.tableOf(table);
    for (const name in record) {
      const value = this.read(fields.get(name), record[name]);
      if (value !== undefined) row[name] = value;
    }
    const missing = required.find((name) => row[name] === undefined);
    if (missing !== undefined) throw new Error(`A record for ${table} lacks its ${missing}`);
    return Object.setPrototypeOf(row, rowMethods) as LiveRow;
  }

  add(table: TableName, row: LiveRow): LiveRow {
    const { key, rows } = this.tableOf(table);
    const place = key === undefined ? row : row[key];
    rows.set(place, row);
    this.pack(table, row, () => rows.delete(place));
    return row;
  }

  /** Without a condition, deletes all rows. */
  remove(table: TableName, condition?: (row: LiveRow) => boolean): void {
    const held = this.tableOf(table);
    const before = held.rows;
    const gone = condition ? this.all(table).filter(condition) : this.all(table);
    if (gone.length === 0) return;
    for (const row of gone) deletedRows.add(row);
    held.rows = new Map([...before].filter(([, row]) => row.isValid()));
    const parcels = held.rows.size === 0 ? 'all' : gone.map((row) => this.parcelOf.get(row)!);
    this.changed({ table, parcels }, () => {
      held.rows = before;
      for (const row of gone) deletedRows.delete(row);
    });
  }

  load(content: EntityFileContent['tables']): void {
    for (const [table, { key: keyField, rows }] of this.held) {
      for (const { key: parcel, row: kept } of content[table] ?? []) {
        for (const stored of kept.rows as Fieldset[]) {
          const row = this.build(table, stored);
          rows.set(keyField === undefined ? row : row[keyField], row);
          this.parcelOf.set(row, Number(parcel));
        }
        this.parcel = Math.max(this.parcel, Number(parcel) + 1);
      }
    }
  }

  /** All rows, for an empty file. */
  everything(): EntityChange[] {
    return this.fileChanges(
      [...this.held.keys()].map((table) => ({ table, parcels: this.all(table).map((row) => this.parcelOf.get(row)!) })),
    );
  }

  /** The changes that a finished transaction makes to the file. */
  fileChanges(touched: readonly Touched[]): EntityChange[] {
    const parcelsOf = new Map<TableName, Map<number, Fieldset[]>>();
    const emptied = new Set<TableName>();
    for (const { table, parcels } of touched) {
      if (!parcelsOf.has(table)) parcelsOf.set(table, new Map());
      if (parcels === 'all') emptied.add(table);
      else for (const parcel of parcels) parcelsOf.get(table)!.set(parcel, []);
    }
    return [...parcelsOf].flatMap(([table, parcels]): EntityChange[] => {
      const held = this.tableOf(table);
      for (const row of held.rows.values()) {
        parcels.get(this.parcelOf.get(row)!)?.push(this.fileForm(table, held, row));
      }
      const entries = [...parcels].map(([parcel, rows]) => ({
        table,
        key: String(parcel),
        row: rows.length > 0 ? { rows } : undefined,
      }));
      return emptied.has(table) ? [{ table }, ...entries.filter(({ row }) => row)] : entries;
    });
  }

  /** Later changes go into a new parcel, so that the rows of this transaction need not be written again. */
  closeParcel(): void {
    this.parcel++;
    this.room = PARCEL_SIZE;
  }

  private pack(table: TableName, row: LiveRow, undo: () => void): void {
    const former = this.parcelOf.get(row);
    if (this.room <= 0) this.closeParcel();
    this.room -= sizeOf(row);
    this.parcelOf.set(row, this.parcel);
    const parcels = former === undefined ? [this.parcel] : [former, this.parcel];
    this.changed({ table, parcels }, () => {
      undo();
      if (former !== undefined) this.parcelOf.set(row, former);
    });
  }

  /** The row as the file stores it: without default values, and with keys instead of linked rows. */
  private fileForm(table: TableName, { fields, linked }: Held, row: LiveRow): Fieldset {
    const blank = blankRows[table] as unknown as Fieldset;
    const form: Fieldset = {};
    for (const name of fields.keys()) {
      const value = row[name];
      if (value === blank[name]) continue;
      const target = linked.get(name);
      if (target === undefined) form[name] = value;
      else {
        const { key } = this.tableOf(target);
        const keyOf = (link: unknown) => (link as Fieldset)[key!];
        form[name] = Array.isArray(value) ? value.map(keyOf) : keyOf(value);
      }
    }
    return form;
  }

  /** Undefined if the record has no usable value for the field, or the table has no such field. */
  private read(field: AnyField | undefined, given: unknown): unknown {
    if (field === undefined || given === undefined) return undefined;
    if ('read' in field) return field.read(given);
    if ('links' in field) {
      return Array.isArray(given) ? given.flatMap((each) => this.readLink(field.links, each) ?? []) : undefined;
    }
    if ('parts' in field) {
      return Array.isArray(given) ? given.filter(isRecord).map((part) => readPart(field.parts, part)) : undefined;
    }
    if ('link' in field) return this.readLink(field.link, given);
    return isRecord(given) ? readPart(field.part, given) : null;
  }

  /** A linked record is saved in its own table. A text is the key of an existing row. */
  private readLink(table: TableName, given: unknown): LiveRow | null {
    if (isRecord(given)) return this.save(table, given);
    return (typeof given === 'string' && this.find(table, given)) || null;
  }

  private tableOf(table: TableName): Held {
    return this.held.get(table)!;
  }
}
