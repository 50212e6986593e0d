type Fields = { [name: string]: unknown };

function isObject(value: unknown): value is Fields {
  return typeof value === 'object' && value !== null;
}

function isDeleted(value: Fields): boolean {
  return typeof value.isValid === 'function' && !value.isValid();
}

/**
 * Whether two values are equal, at any depth in spite of the name. `ignored` names fields of the top level only. A
 * deleted database row equals only itself.
 */
export function shallowEqual(a: unknown, b: unknown, ignored: readonly string[] = []): boolean {
  if (a === b) return true;
  if (!isObject(a) || !isObject(b)) return false;
  if (a instanceof Date || b instanceof Date) {
    return a instanceof Date && b instanceof Date && a.getTime() === b.getTime();
  }
  if (isDeleted(a) || isDeleted(b)) return false;
  const names = Object.keys(a);
  if (names.length !== Object.keys(b).length) return false;
  return names.every((name) => ignored.includes(name) || (Object.hasOwn(b, name) && shallowEqual(a[name], b[name])));
}

/** Two absent lists are equal, an absent and an empty one are not. Without `deep` only lengths count. */
export function compareArray(a: unknown, b: unknown, deep = true): boolean {
  if ((a === undefined || a === null) && (b === undefined || b === null)) return true;
  if (!Array.isArray(a) || !Array.isArray(b) || a.length !== b.length) return false;
  return !deep || a.every((element, index) => shallowEqual(element, b[index]));
}

/** Whether `b` has every field of `a` with an equal value; an absent or null side counts as equal. */
export function compare2Object(a: unknown, b: unknown): boolean {
  if (!a || !b || !isObject(a)) return true;
  const other = b as Fields;
  return Object.keys(a).every((name) => {
    if (!Object.hasOwn(other, name)) return false;
    const value = a[name];
    return typeof value === 'object' ? compare2Object(value, other[name]) : value === other[name];
  });
}

/** The result of `diff` if nothing differs. */
export const NOT_DIFF = -1;

/** Index of the first account that is missing in the second list or differs there. */
export function diff<Account extends { accountId?: unknown }>(
  accounts: readonly Account[],
  others: readonly Account[],
): number {
  return accounts.findIndex((account) => {
    const other = others.find((candidate) => candidate.accountId === account.accountId);
    return other === undefined || !shallowEqual(account, other);
  });
}
