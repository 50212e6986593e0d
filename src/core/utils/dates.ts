import { format } from 'date-fns/format';
import { isSameDay } from 'date-fns/isSameDay';
import { isValid } from 'date-fns/isValid';
import { parseISO } from 'date-fns/parseISO';

import { R } from '#/resource/registry';

const MINUTE = 60_000;
const JAPAN_OFFSET = 9 * 60 * MINUTE;

/** UTC minus the device's local time, in milliseconds. Negative east of Greenwich. */
const deviceOffset = () => new Date().getTimezoneOffset() * MINUTE;

function fieldsOf(date: Date) {
  return { year: format(date, 'y'), month: format(date, 'MM'), day: format(date, 'dd') };
}

/**
 * Formats a date in the locale's short or long form, or by a pattern with {y}, {m}, {d}, {h}, {mm} and {s}. Null
 * for an invalid date, and for the start of 1970, which servers send for "no date".
 */
export function formatDate(value: unknown, long = false, pattern?: string): string | null {
  const date = typeof value === 'string' ? parseISO(value) : new Date(value as number | Date);
  if (value === null || value === undefined || !isValid(date) || date.getTime() === 0) return null;
  const { year, month, day } = fieldsOf(date);
  if (pattern === undefined) {
    return R.I18n.t(long ? 'year_month_day' : 'year_month_day_shorten', { year, month, day });
  }
  const places = {
    '{y}': year,
    '{m}': month,
    '{d}': day,
    '{h}': format(date, 'HH'),
    '{mm}': format(date, 'mm'),
    '{s}': format(date, 'ss'),
  };
  return Object.entries(places).reduce((text, [place, digits]) => text.replace(place, digits), pattern);
}

/** A period such as "2024/01/09～2024/02/09". A missing date leaves its side empty. Empty without any date. */
export function formatPeriod(from: unknown, to: unknown, between = '～'): string {
  const first = formatDate(from) ?? '';
  const last = formatDate(to) ?? '';
  return first || last ? `${first}${between}${last}` : '';
}

/**
 * Servers send local times without a time zone. With `japanTime` the text is read as a time in Japan, otherwise as
 * a time in the device's own zone. Countdowns need the second reading: abroad, it is wrong by as many hours as
 * `asServerTime`, so that the errors cancel out. Change both only together.
 */
export function formatTimezoneOffset(value: unknown, japanTime = false): Date | null {
  if (Array.isArray(value)) {
    if (value.length === 0) return new Date(NaN);
    // Year, month from 0, day, hours, minutes, seconds, milliseconds.
    return new Date(...(value as [number, number]));
  }
  if (typeof value !== 'string') return null;
  const clock = /^(\d{4}-\d\d-\d\d)[T ](\d\d:\d\d:\d\d)/.exec(value);
  if (!clock) return new Date(NaN);
  const inUtc = Date.parse(`${clock[1]}T${clock[2]}Z`);
  return new Date(inUtc + (japanTime ? -JAPAN_OFFSET : deviceOffset()));
}

/** Today's time as "today 10:20", any other time with its full date. */
export function formatDateVSCurrentTime(seconds: number): string {
  const date = new Date(seconds * 1000);
  const label = isSameDay(date, new Date()) ? R.I18n.t('today') : R.I18n.t('year_month_day', fieldsOf(date));
  return `${label} ${format(date, 'HH:mm')}`;
}

/** A moment as `formatTimezoneOffset` reads it from a server's text, in milliseconds. */
export const asServerTime = (time: number): number => time + deviceOffset() + JAPAN_OFFSET;

/** Whole seconds until a time that `formatTimezoneOffset` has read. Negative if it has passed. */
export const calcSecondFromCurrentInJapanTimezone = (target: number, now = Date.now()): number =>
  Math.floor((target - asServerTime(now)) / 1000);

export function checkAgeInRange(birthDate: string, lowest: number, highest: number): boolean {
  const [year = NaN, month = NaN, day = NaN] = birthDate.split(/[/-]/).map((part) => parseInt(part, 10));
  const birth = new Date(year, month - 1, day);
  // `Date` turns day 31 of a shorter month into a day of the next month.
  if (birth.getMonth() !== month - 1) return false;
  const today = new Date();
  const isBeforeBirthday = today.getMonth() < month - 1 || (today.getMonth() === month - 1 && today.getDate() < day);
  // Negative if the birth date is in the future.
  const age = today.getFullYear() - year - (isBeforeBirthday ? 1 : 0);
  return lowest <= age && age <= highest;
}
