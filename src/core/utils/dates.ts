import { format } from 'date-fns/format';
import { isSameDay } from 'date-fns/isSameDay';
import { isValid } from 'date-fns/isValid';
import { parseISO } from 'date-fns/parseISO';

import { R } from '#/resource/registry';

const MINUTE = 60_000;
const JAPAN_OFFSET = 9 * 60 * MINUTE;

/** Milliseconds that the device's clock shows less than UTC; below 0 east of Greenwich. */
const deviceOffset = () => new Date().getTimezoneOffset() * MINUTE;

function fieldsOf(date: Date) {
  return { year: format(date, 'y'), month: format(date, 'MM'), day: format(date, 'dd') };
}

/**
 * The date as the locale writes it, in the shorter or the long form, or as a pattern with the places {y}, {m},
 * {d}, {h}, {mm} and {s} says. Null for what is no date, and for the epoch, which servers send for none.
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

/** From one day to the other; a missing one leaves its side empty. Nothing for a period without any. */
export function formatPeriod(from: unknown, to: unknown, between = '～'): string {
  const first = formatDate(from) ?? '';
  const last = formatDate(to) ?? '';
  return first || last ? `${first}${between}${last}` : '';
}

/**
 * Servers send wall-clock times without a zone. With `japanTime` the text is read as a time in Japan, else as
 * one of the device's own clock. Countdowns need the second reading: it and
 * `calcSecondFromCurrentInJapanTimezone` are off by the same hours abroad, and must only change together.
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

/** Today's time as "today 10:20", an earlier one with its full date. */
export function formatDateVSCurrentTime(seconds: number): string {
  const date = new Date(seconds * 1000);
  const label = isSameDay(date, new Date()) ? R.I18n.t('today') : R.I18n.t('year_month_day', fieldsOf(date));
  return `${label} ${format(date, 'HH:mm')}`;
}

/** Whole seconds until a time that `formatTimezoneOffset` read; below 0 when it has passed. */
export function calcSecondFromCurrentInJapanTimezone(target: number, now = Date.now()): number {
  const japanClockNow = now + deviceOffset() + JAPAN_OFFSET;
  return Math.floor((target - japanClockNow) / 1000);
}

export function checkAgeInRange(birthDate: string, lowest: number, highest: number): boolean {
  const [year = NaN, month = NaN, day = NaN] = birthDate.split(/[/-]/).map((part) => parseInt(part, 10));
  const birth = new Date(year, month - 1, day);
  // Day 31 of a shorter month would roll over into the next.
  if (birth.getMonth() !== month - 1) return false;
  const today = new Date();
  const isBeforeBirthday = today.getMonth() < month - 1 || (today.getMonth() === month - 1 && today.getDate() < day);
  // Below 0 until a child that is still to come is born.
  const age = today.getFullYear() - year - (isBeforeBirthday ? 1 : 0);
  return lowest <= age && age <= highest;
}
