import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

type DatePart = 'year' | 'month' | 'day';

/** The date picker's value. It has all three parts, even if the field asks for fewer. */
export type PickedDate = Record<DatePart, number>;

const allParts: DatePart[] = ['year', 'month', 'day'];

/** The parts of a date that the platform stores, by the field's input type. */
const keptParts = new Map<string | undefined, DatePart[]>([
  ['DATE_YEARMONTH', ['year', 'month']],
  ['DATE_MONTH', ['month']],
  ['DATE_MONTHDAY', ['month', 'day']],
  ['DATE_FULL', allParts],
]);

const patterns: Record<DatePart, RegExp> = {
  year: /^\d{4}$/,
  month: /^(0?[1-9]|1[0-2])$/,
  day: /^(0?[1-9]|[12]\d|3[01])$/,
};

/** Where the date picker opens if the field has no date. */
const startDate: PickedDate = { year: 1990, month: 1, day: 1 };

/** The date wheels that a field of this type needs. */
export const datePartsOf = (inputType: string | undefined): readonly DatePart[] => keptParts.get(inputType) ?? [];

/**
 * Reads both forms of a date. Three parts come from the picker, or from a stored full date, which looks the same. Fewer
 * parts are what the platform stores for this type. Returns undefined if the value is not a date.
 */
function readParts(inputType: string | undefined, value: string): Partial<Record<DatePart, string>> | undefined {
  const texts = value.split('/');
  const names = texts.length === allParts.length ? allParts : datePartsOf(inputType);
  if (names.length !== texts.length) return undefined;
  const parts: Partial<Record<DatePart, string>> = {};
  for (const [index, name] of names.entries()) {
    const text = texts[index] ?? '';
    if (!patterns[name].test(text)) return undefined;
    parts[name] = text.padStart(2, '0');
  }
  return parts;
}

/**
 * The form that is sent to the platform: "2024/5/7" becomes "05" for a month and "05/07" for a birthday. Stored dates
 * stay as they are.
 */
export function toStoredDate(inputType: string | undefined, value: string): string {
  const kept = datePartsOf(inputType);
  const parts = readParts(inputType, value);
  return parts && kept.length > 0 ? kept.map((name) => parts[name]).join('/') : value;
}

/** The text for a date in either form, such as 1985年03月09日. While it is edited, a month alone is only a number. */
export function toShownDate(inputType: string | undefined, value: string, isEdited = false): string {
  const kept = datePartsOf(inputType);
  const parts = readParts(inputType, value);
  if (!parts || kept.length === 0) return value;
  if (inputType === 'DATE_MONTH') return isEdited ? (parts.month ?? '') : monthName(Number(parts.month));
  return kept.map((name) => `${parts[name]}${R.I18n.t(name)}`).join('');
}

export const monthName = (month: number): string => R.I18n.t(`m${month}` as LocaleKey);

/** The picker's value for a date in either form. */
export function toPickedDate(inputType: string | undefined, value = ''): PickedDate {
  const parts = readParts(inputType, value);
  const read = (name: DatePart) => Number(parts?.[name] ?? startDate[name]);
  // A leap day that is stored without a year needs a leap year.
  const year = value === '02/29' ? 1988 : read('year');
  return { year, month: read('month'), day: read('day') };
}

/** The text of the picker's value. The form keeps it until it is sent. */
export function fromPickedDate(inputType: string | undefined, { year, month, day }: PickedDate): string {
  return inputType === 'DATE_YEARMONTH' ? `${year}/${String(month).padStart(2, '0')}` : `${year}/${month}/${day}`;
}
