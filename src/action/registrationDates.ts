type DatePart = 'year' | 'month' | 'day';

/** What is kept of a date, by the field's input type. Of every other type all is kept. */
const keptParts = new Map<string | undefined, DatePart[]>([
  ['DATE_MONTH', ['month']],
  ['DATE_MONTHDAY', ['month', 'day']],
  ['DATE_FULL', ['year', 'month', 'day']],
]);

/**
 * The stored form of what the date picker wrote: "2024/5/7" gives "05" for a month, "05/07" for a birthday. A value
 * in fewer parts came from the platform and has its stored form already.
 */
export function toStoredDate(inputType: string | undefined, value: string): string {
  const kept = keptParts.get(inputType);
  const [year, month, day, ...rest] = value.split('/');
  if (!kept || !year || !month || !day || rest.length > 0) return value;
  const parts = { year, month: month.padStart(2, '0'), day: day.padStart(2, '0') };
  return kept.map((name) => parts[name]).join('/');
}
