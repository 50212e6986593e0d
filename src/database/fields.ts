import type { TableName, Tables } from './tableRows';

/** A field with a plain value, such as a text or a number. */
export interface ValueField<Value> {
  /** The value in a new row if the record lacks the field. Without a fallback, the field is required. */
  fallback?: Value;
  /** Converts a value to what the row stores. Returns undefined for an invalid value, which counts as absent. */
  read(given: unknown): Value | undefined;
}

/** A field that links to a row of another table. Several rows may link to the same one. */
interface LinkField<Row> {
  link: { [Name in TableName]: Tables[Name] extends Row ? Name : never }[TableName];
}
interface LinkListField<Row> {
  links: LinkField<Row>['link'];
}

/** A field with an embedded record that belongs to this row alone. */
interface PartField<Part> {
  part: Fields<Part>;
}
interface PartListField<Part> {
  parts: Fields<Part>;
}

type FieldOf<Value> = [Value] extends [string | number | boolean | Date | null]
  ? ValueField<Value>
  : NonNullable<Value> extends (infer Element)[]
    ? LinkListField<Element> | PartListField<Element>
    : LinkField<NonNullable<Value>> | PartField<NonNullable<Value>>;

export type Fields<Row> = { [Name in keyof Row]: FieldOf<Row[Name]> };

/** A field of any row. */
export type AnyField =
  ValueField<unknown> | { link: TableName } | { links: TableName } | { part: AnyFields } | { parts: AnyFields };
export type AnyFields = { [name: string]: AnyField };

/** A row of default values. Required fields are undefined. */
export function blankOf(fields: AnyFields): { [name: string]: unknown } {
  const defaults = Object.entries(fields).map(([name, field]) => {
    if ('read' in field) return [name, field.fallback];
    return [name, 'links' in field || 'parts' in field ? [] : null];
  });
  return Object.fromEntries(defaults);
}

const readText = <Value extends string>(given: unknown): Value | undefined => {
  if (typeof given === 'string') return given as Value;
  return typeof given === 'number' ? (String(given) as Value) : undefined;
};

const readNumber = (given: unknown): number | undefined => {
  const value = typeof given === 'string' && given !== '' ? Number(given) : given;
  return typeof value === 'number' && Number.isFinite(value) ? value : undefined;
};

export const requiredText: ValueField<string> = { read: readText };

export const text = <Value extends string>(fallback = '' as Value): ValueField<Value> => ({
  fallback,
  read: readText,
});

export const decimal: ValueField<number> = { fallback: 0, read: readNumber };

export const integer: ValueField<number> = {
  fallback: 0,
  read: (given) => {
    const value = readNumber(given);
    return value === undefined ? undefined : Math.trunc(value);
  },
};

/** The platform sends some flags as the numbers 0 and 1. */
export const flag: ValueField<boolean> = {
  fallback: false,
  read: (given) => {
    if (typeof given === 'boolean') return given;
    return typeof given === 'number' ? given !== 0 : undefined;
  },
};

export const date: ValueField<Date | null> = {
  fallback: null,
  read: (given) => {
    // `instanceof Date` would fail for dates from another browser frame. Any other object gives an invalid date.
    const value = typeof given === 'object' && given !== null ? new Date(given as Date) : undefined;
    return value && !Number.isNaN(value.getTime()) ? value : null;
  },
};
