/*
 * Derives a smaller text table from a shallow copy, leaving the argument intact.
 */
import type { LocaleKey, LocaleTable } from '#/resource/locales/locales';

export function without(table: LocaleTable, keys: readonly LocaleKey[]): LocaleTable {
  const copy = { ...table };
  for (const key of keys) delete copy[key];
  return copy;
}
