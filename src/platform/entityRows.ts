import type { EntityChange, EntityRow } from './entityFile.types';

const DATE = '$date';

/** JSON has no dates, so they are written as an object with this single field. */
function markDates(this: unknown, key: string, value: unknown): unknown {
  // `value` is already the result of the date's own `toJSON`.
  const original = (this as { [field: string]: unknown })[key];
  return original instanceof Date ? { [DATE]: original.getTime() } : value;
}

function reviveDates(_key: string, value: unknown): unknown {
  if (typeof value !== 'object' || value === null || !(DATE in value)) return value;
  return new Date(value[DATE] as number);
}

/** The JSON list of [table, key, row] that the phones' SQL statement takes. */
export function serialiseRows(changes: Required<EntityChange>[]): string {
  return JSON.stringify(
    changes.map(({ table, key, row }) => [table, key, row]),
    markDates,
  );
}

export function parseRow(text: string): EntityRow {
  // A callback for each field is slow, and most rows have no date.
  return JSON.parse(text, text.includes(`"${DATE}"`) ? reviveDates : undefined) as EntityRow;
}
