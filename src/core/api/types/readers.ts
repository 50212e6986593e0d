/**
 * Reads a value of a reply as the expected type. Returns undefined if it has another type. `odd` gets the names of
 * invalid fields, never their values. Records and lists are corrected in place, since no other code has the reply
 * yet.
 */
export type Reader<Value> = (value: unknown, odd: (field: string) => void) => Value | undefined;

/** Takes the type from its reader, so that both always match: `export type Area = Typed<typeof area>`. */
export type Typed<AnyReader extends Reader<unknown>> = Exclude<ReturnType<AnyReader>, undefined>;

interface Needed {
  isNeeded: true;
}
export type Fields = { [name: string]: Reader<unknown> & Partial<Needed> };
type NeededName<Known extends Fields> = {
  [Name in keyof Known]: Known[Name] extends Needed ? Name : never;
}[keyof Known];
type Values<Known extends Fields> = { [Name in keyof Known]?: Typed<Known[Name]> } & {
  [Name in NeededName<Known>]: Typed<Known[Name]>;
};
/** With `infer`, the compiler's messages show the finished record type in place of its construction. */
export type RecordOf<Known extends Fields> =
  Values<Known> extends infer Value ? { [Name in keyof Value]: Value[Name] } : never;

interface Scalars {
  string: string;
  number: number;
  boolean: boolean;
}

export const anything = (value: unknown): unknown => value;

/** Accepts values of these types only and converts nothing. */
export const only =
  <Kind extends keyof Scalars>(...kinds: Kind[]) =>
  (value: unknown): Scalars[Kind] | undefined =>
    kinds.some((kind) => typeof value === kind) ? (value as Scalars[Kind]) : undefined;

/** A number is not accepted as a date: its unit is unknown. */
export const dateText = only('string');

export const text = (value: unknown): string | undefined => {
  if (typeof value === 'string') return value;
  return typeof value === 'number' ? String(value) : undefined;
};

/** A text with some known values. The platform may send others. */
export const word = <Known extends string>() => text as Reader<Known | (string & {})>;

/** A text that holds JSON. If the platform sends the JSON value itself, this turns it into text. */
export const jsonText = (value: unknown): string => (typeof value === 'string' ? value : JSON.stringify(value));

export const number = (value: unknown): number | undefined => {
  if (typeof value === 'number') return value;
  return typeof value === 'string' && /^-?\d+(\.\d+)?$/.test(value) ? Number(value) : undefined;
};

export const flag = (value: unknown): boolean | undefined => {
  if (value === true || value === 1 || value === 'true') return true;
  return value === false || value === 0 || value === 'false' ? false : undefined;
};

export const either =
  <First, Second>(first: Reader<First>, second: Reader<Second>): Reader<First | Second> =>
  (value, odd) =>
    first(value, odd) ?? second(value, odd);

/**
 * Leaves out invalid entries. If no valid entry is left, the whole list is invalid: an empty list would wrongly
 * tell the member "no coupons".
 */
export const listOf =
  <Entry>(entry: Reader<Entry>): Reader<Entry[]> =>
  (value, odd) => {
    if (!Array.isArray(value)) return undefined;
    let kept = 0;
    for (const item of value) {
      const typed = entry(item, odd);
      if (typed !== item) odd('*');
      if (typed !== undefined) value[kept++] = typed;
    }
    const isList = kept > 0 || value.length === 0;
    value.length = kept;
    return isList ? value : undefined;
  };

/** A required field: without it, the whole record is invalid. */
export const needed = <Value>(read: Reader<Value>): Reader<Value> & Needed =>
  Object.assign<Reader<Value>, Needed>((value, odd) => read(value, odd), { isNeeded: true });

/** Leaves out invalid fields and nulls. Fields without a reader stay as they are. */
export function record<Known extends Fields>(known: Known): Reader<RecordOf<Known>> {
  // Computed at the first reply and not here, because all records are created while the app starts.
  let neededNames: string[] | undefined;
  return (value, odd) => {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) return undefined;
    neededNames ??= Object.keys(known).filter((name) => known[name]?.isNeeded);
    const fields = value as { [name: string]: unknown };
    for (const name in fields) {
      const found = fields[name];
      const read = Object.hasOwn(known, name) ? known[name]! : anything;
      const typed = found === null ? undefined : read(found, (part) => odd(`${name}.${part}`));
      if (typed === found) continue;
      if (found !== null) odd(name);
      if (typed === undefined) delete fields[name];
      else fields[name] = typed;
    }
    const missing = neededNames.filter((name) => fields[name] === undefined);
    for (const name of missing) odd(name);
    return missing.length === 0 ? (fields as RecordOf<Known>) : undefined;
  };
}
