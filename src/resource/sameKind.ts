type Table = Record<string, unknown>;

export const isTable = (value: unknown): value is Table => typeof value === 'object' && value !== null;

const isNothing = (value: unknown) => value === undefined || value === null;

/** Sizes are points or shares of what is around them. */
const isSize = (value: unknown) => typeof value === 'number' || (typeof value === 'string' && /^[\d.]+%$/.test(value));

/** In a sample, a place that takes things of several kinds. */
export class OneOf {
  readonly kinds: readonly unknown[];

  constructor(...kinds: unknown[]) {
    this.kinds = kinds;
  }
}

/**
 * Whether a value from outside can stand where `present` stands: a text for a text, a list for a list of the like, and
 * so on inwards. Where nothing stands yet, anything can.
 */
export function isSameKind(value: unknown, present: unknown): boolean {
  if (isNothing(present)) return true;
  if (present instanceof OneOf) return present.kinds.some((kind) => isSameKind(value, kind));
  if (Array.isArray(present)) {
    if (!Array.isArray(value)) return false;
    return present.length === 0 || value.every((item) => present.some((one) => isSameKind(item, one)));
  }
  if (isTable(present)) {
    // Nothing else than a plain table can come from outside: patterns and the like cannot be replaced.
    if (!isTable(value) || Object.getPrototypeOf(value) !== Object.getPrototypeOf(present)) return false;
    return Object.entries(value).every(([key, entry]) => entry === undefined || isSameKind(entry, present[key]));
  }
  return typeof value === typeof present || (isSize(value) && isSize(present));
}
