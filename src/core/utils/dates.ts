import { format } from 'date-fns/format';
import { parseISO } from 'date-fns/parseISO';

import { R } from '#/resource/registry';

const MINUTE = 60_000;
const JAPAN_OFFSET = 9 * 60 * MINUTE;

/** What clocks and calendars in Japan show, as "2024-03-05T10:20:30". */
const inJapan = (time: number): string => new Date(time + JAPAN_OFFSET).toISOString();

/** What the phone shows, which may be abroad. */
const onPhone = (time: number): string => format(time, "yyyy-MM-dd'T'HH:mm:ss");

function write(clock: string, long: boolean, pattern?: string): string {
  const [year = '', month = '', day = '', hours = '', minutes = '', seconds = ''] = clock.split(/\D/);
  if (pattern === undefined) {
    return R.I18n.t(long ? 'year_month_day' : 'year_month_day_shorten', { year, month, day });
  }
  const places = { '{y}': year, '{m}': month, '{d}': day, '{h}': hours, '{mm}': minutes, '{s}': seconds };
  return Object.entries(places).reduce((text, [place, digits]) => text.replace(place, digits), pattern);
}

function writeMoment(clock: string, now: string): string {
  const isToday = clock.slice(0, 10) === now.slice(0, 10);
  return `${isToday ? R.I18n.t('today') : write(clock, true)} ${clock.slice(11, 16)}`;
}

/**
 * Reads a time of the platform: a text, or a list of year, month from 0, day and so on. It is Japan's time, whatever zone
 * follows. What cannot be read gives an invalid date.
 */
export function readJapanTime(value: string | readonly number[] | null | undefined): Date {
  if (value && typeof value === 'object') return new Date(Date.UTC(...(value as [number, number])) - JAPAN_OFFSET);
  // Histories also write 2024-1-5 9:30.
  const text = (value ?? '').replace(/(?<!\d)\d(?!\d)/g, '0$&');
  const [, day = '', clock = '00:00'] = /^(\d{4}-\d\d-\d\d)(?:[T ](\d\d:\d\d(?::\d\d)?))?/.exec(text) ?? [];
  return parseISO(`${day}T${clock}+09:00`);
}

/** Reads a time of the platform that may name its own zone. Without one, it is Japan's. */
export const readTime = (text: string): Date =>
  /T.*(Z|[+-]\d\d:?\d\d)$/.test(text) ? parseISO(text) : readJapanTime(text);

type Time = string | number | Date | null | undefined;

/**
 * Writes a time as it is in Japan, wherever the phone is: in the locale's short or long form, or by a pattern with {y},
 * {m}, {d}, {h}, {mm} and {s}. Null for an invalid date, and for the start of 1970, which servers send for "no date".
 */
export function formatDate(value: Time, long = false, pattern?: string): string | null {
  const time = (typeof value === 'string' ? readTime(value) : new Date(value ?? NaN)).getTime();
  return time ? write(inJapan(time), long, pattern) : null;
}

/** A period such as "2024/01/09～2024/02/09". A missing date leaves its side empty. Empty without any date. */
export function formatPeriod(from: Time, to: Time, between = '～'): string {
  const first = formatDate(from) ?? '';
  const last = formatDate(to) ?? '';
  return first || last ? `${first}${between}${last}` : '';
}

/** Today's time in Japan as "today 10:20", any other time with its full date. */
export const formatMoment = (time: number): string => writeMoment(inJapan(time), inJapan(Date.now()));

/** The same by the phone's own clock, for messages. */
export const formatDateVSCurrentTime = (seconds: number): string =>
  writeMoment(onPhone(seconds * 1000), onPhone(Date.now()));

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

// The rest is for editions, which write dates in the phone's own time zone.

/** UTC minus the device's local time, in milliseconds. Negative east of Greenwich. */
const deviceOffset = () => new Date().getTimezoneOffset() * MINUTE;

/** The `formatDate` of editions. */
export function formatPhoneDate(value: unknown, long = false, pattern?: string): string | null {
  const time = (typeof value === 'string' ? parseISO(value) : new Date(value as number | Date)).getTime();
  return time ? write(onPhone(time), long, pattern) : null;
}

/**
 * Reads a text as a time in Japan, or without `japanTime` as a time in the phone's own zone. Abroad, the second one is
 * wrong by as many hours as `calcSecondFromCurrentInJapanTimezone`, so that a countdown to it is right.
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

/**
 * Whole seconds until a time that `formatTimezoneOffset` has read. Negative if it has passed. For the times of stored
 * coupons, subtract `Date.now()` instead.
 */
export const calcSecondFromCurrentInJapanTimezone = (target: number): number =>
  Math.floor((target - Date.now() - deviceOffset() - JAPAN_OFFSET) / 1000);
