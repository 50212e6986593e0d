import type { EntityChange, EntityRow } from './entityFile.types';

const DATE = '$date';

/** JSON has no dates: they are written as a record with one field of this name. */
function markDates(this: unknown, key: string, value: unknown): unknown {
  // `value` is already what the date's own `toJSON` made of it.
  const original = (this as { [field: string]: unknown })[key];
  return original instanceof Date ? { [DATE]: original.getTime() } : value;
}

function reviveDates(_key: string, value: unknown): unknown {
  if (typeof value !== 'object' || value === null || !(DATE in value)) return value;
  return new Date(value[DATE] as number);
}

/** The JSON list of [table, key, row] that the file's statement for rows takes. */
export function serialiseRows(changes: Required<EntityChange>[]): string {
  return JSON.stringify(
    changes.map(({ table, key, row }) => [table, key, row]),
    markDates,
  );
}

export function parseRow(text: string): EntityRow {
  // Calling back for each field is slow, and most rows have no date.
  return JSON.parse(text, text.includes(`"${DATE}"`) ? reviveDates : undefined) as EntityRow;
}
