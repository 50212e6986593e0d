type Table = Record<string, unknown>;

export const isTable = (value: unknown): value is Table => typeof value === 'object' && value !== null;

const isNothing = (value: unknown) => value === undefined || value === null;

/** A size is a number of points or a percentage. */
const isSize = (value: unknown) => typeof value === 'number' || (typeof value === 'string' && /^[\d.]+%$/.test(value));

/** In a sample: a place that accepts several kinds. */
export class OneOf {
  readonly kinds: readonly unknown[];

  constructor(...kinds: unknown[]) {
    this.kinds = kinds;
  }
}

/**
 * Whether a value from outside can replace `present`. A text can replace a text, a list can replace a list with the
 * same kind of items, and so on at every level. If `present` is empty, it accepts everything.
 */
export function isSameKind(value: unknown, present: unknown): boolean {
  if (isNothing(present)) return true;
  if (present instanceof OneOf) return present.kinds.some((kind) => isSameKind(value, kind));
  if (Array.isArray(present)) {
    if (!Array.isArray(value)) return false;
    return present.length === 0 || value.every((item) => present.some((one) => isSameKind(item, one)));
  }
  if (isTable(present)) {
    // Values from outside are plain tables, so they cannot replace regular expressions and the like.
    if (!isTable(value) || Object.getPrototypeOf(value) !== Object.getPrototypeOf(present)) return false;
    return Object.entries(value).every(([key, entry]) => entry === undefined || isSameKind(entry, present[key]));
  }
  return typeof value === typeof present || (isSize(value) && isSize(present));
}
