/**
 * Reads a value of a reply as its type; undefined says that it is of another. Odd fields are told by name, never with
 * their values. Records and lists are put right where they stand, since nobody else has the reply yet.
 */
export type Reader<Value> = (value: unknown, odd: (field: string) => void) => Value | undefined;

/** A type and its check are one text: `export type Area = Typed<typeof area>`. */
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
/** Written so that the compiler shows the record itself, not how it is made. */
export type RecordOf<Known extends Fields> =
  Values<Known> extends infer Value ? { [Name in keyof Value]: Value[Name] } : never;

interface Scalars {
  string: string;
  number: number;
  boolean: boolean;
}

export const anything = (value: unknown): unknown => value;

/** Exactly one of these types. */
export const only =
  <Kind extends keyof Scalars>(...kinds: Kind[]) =>
  (value: unknown): Scalars[Kind] | undefined =>
    kinds.some((kind) => typeof value === kind) ? (value as Scalars[Kind]) : undefined;

/** A number is none: nobody could tell what it counts. */
export const dateText = only('string');

export const text = (value: unknown): string | undefined => {
  if (typeof value === 'string') return value;
  return typeof value === 'number' ? String(value) : undefined;
};

/** A text of which the app knows some; the platform may send others. */
export const word = <Known extends string>() => text as Reader<Known | (string & {})>;

/** A text that holds JSON; the JSON itself says the same. */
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

/** Odd entries fall out. A list that has no other is none, since "no coupons" would be untrue. */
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

/** A field without which its record is none. */
export const needed = <Value>(read: Reader<Value>): Reader<Value> & Needed =>
  Object.assign<Reader<Value>, Needed>((value, odd) => read(value, odd), { isNeeded: true });

/** Odd fields are left out, as is what the platform writes as null. Fields that have no reader stay as they are. */
export function record<Known extends Fields>(known: Known): Reader<RecordOf<Known>> {
  // Found at the first reply, since all records are made while the app starts.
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
