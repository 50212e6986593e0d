import type { TableName, Tables } from './tableRows';

/** A field that holds a value of its own. */
export interface ValueField<Value> {
  /** What a new row gets when its record lacks the field; without one the record must bring it. */
  fallback?: Value;
  /** The value as the row keeps it; undefined when this is none, which counts as absent. */
  read(given: unknown): Value | undefined;
}

/** A field that leads to rows with a key of their own, which others may share. */
interface LinkField<Row> {
  link: { [Name in TableName]: Tables[Name] extends Row ? Name : never }[TableName];
}
interface LinkListField<Row> {
  links: LinkField<Row>['link'];
}

/** A field that holds records which belong to this row alone. */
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

/** One field of whatever row. */
export type AnyField =
  ValueField<unknown> | { link: TableName } | { links: TableName } | { part: AnyFields } | { parts: AnyFields };
export type AnyFields = { [name: string]: AnyField };

/** A row with every default; undefined stands where the record must bring the value. */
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
    // What is no date gives an invalid one; a date's own class differs between browser frames.
    const value = typeof given === 'object' && given !== null ? new Date(given as Date) : undefined;
    return value && !Number.isNaN(value.getTime()) ? value : null;
  },
};
