import type { LocaleKey, LocaleTable } from '#/resource/locales/locales';

/** A copy of the table that lacks the given keys. */
export function without(table: LocaleTable, keys: readonly LocaleKey[]): LocaleTable {
  const copy = { ...table };
  for (const key of keys) delete copy[key];
  return copy;
}
