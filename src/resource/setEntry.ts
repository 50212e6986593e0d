type Table = Record<string, unknown>;

/** Names through which a path would reach what all objects share. */
const UNSAFE = new Set(['__proto__', 'prototype', 'constructor']);

const isTable = (value: unknown): value is Table => typeof value === 'object' && value !== null;

/**
 * Stores a value at a path of keys and list places, 'Enums.MENU[0][1]'; steps that are missing are made.
 * The path must begin with one of the tables and name an entry of it. Any other changes nothing, and neither
 * does one that meets an operation: data from outside cannot take its place.
 */
export function setEntry(tables: Readonly<Table>, path: string, value: unknown): void {
  const steps = path.match(/\[\d+\]|[^.[\]]+/g) ?? [];
  const keys = steps.map((step) => step.replace(/^\[|\]$/g, ''));
  const [first = '', ...inner] = keys;
  const last = inner.pop();
  if (!Object.hasOwn(tables, first) || last === undefined || keys.some((key) => UNSAFE.has(key))) return;

  let table = tables[first];
  for (const [i, key] of inner.entries()) {
    if (!isTable(table)) return;
    const next = table[key];
    if (typeof next === 'function') return;
    if (!isTable(next)) table[key] = steps[i + 2]?.startsWith('[') ? [] : {};
    table = table[key];
  }
  if (isTable(table) && typeof table[last] !== 'function') table[last] = value;
}
