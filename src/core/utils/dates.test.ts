import { R } from '#/resource/registry';

import {
  calcSecondFromCurrentInJapanTimezone,
  checkAgeInRange,
  formatDate,
  formatDateVSCurrentTime,
  formatPeriod,
  formatTimezoneOffset,
} from './dates';

beforeAll(() => R.load({ I18n: { locale: 'ja-JP', fallbacks: true } }));
beforeEach(() => jest.useFakeTimers({ now: new Date(2024, 2, 5, 10, 0) }));
afterEach(() => jest.useRealTimers());

test.each([
  [0, undefined],
  ['no date', undefined],
  [null, undefined],
  [undefined, '{y}'],
])('%j is no date', (value, pattern) => {
  expect(formatDate(value, false, pattern)).toBeNull();
});

test('a pattern distinguishes months and minutes, and a date text keeps its day in every time zone', () => {
  expect(formatDate(new Date(2024, 0, 9, 7, 5, 3), false, '{y}/{m}/{d} {h}:{mm}:{s}')).toBe('2024/01/09 07:05:03');
  expect(formatDate('2024-01-09', false, '{m}/{d}')).toBe('01/09');
});

test.each([
  ['2024-01-09', '2024-02-09', '2024/01/09～2024/02/09'],
  ['2024-01-09', null, '2024/01/09～'],
  [undefined, undefined, ''],
])('the period from %s to %s reads "%s"', (from, to, text) => {
  expect(formatPeriod(from, to)).toBe(text);
});

test('today is shown as a word, yesterday as a date', () => {
  const at = (day: number) => new Date(2024, 2, day, 9, 7).getTime() / 1000;
  expect(formatDateVSCurrentTime(at(5))).toBe(`${R.I18n.t('today')} 09:07`);
  expect(formatDateVSCurrentTime(at(4))).toBe(
    `${R.I18n.t('year_month_day', { year: '2024', month: '03', day: '04' })} 09:07`,
  );
});

test("server times are read in Japan's time zone or in the device's", () => {
  expect(formatTimezoneOffset('2024-03-05T10:20:30.123+0000', true)?.toISOString()).toBe('2024-03-05T01:20:30.000Z');
  expect(formatTimezoneOffset('2024-03-05T10:20:30')).toEqual(new Date(2024, 2, 5, 10, 20, 30));
  expect(formatTimezoneOffset([2024, 0, 9])).toEqual(new Date(2024, 0, 9));
  expect(formatTimezoneOffset('2024-03-05')?.getTime()).toBeNaN();
  expect(formatTimezoneOffset(5)).toBeNull();
});

test('a countdown to a time in Japan is right in every time zone', () => {
  jest.setSystemTime(Date.parse('2024-03-05T10:00:00+09:00'));
  const left = (text: string) => calcSecondFromCurrentInJapanTimezone(formatTimezoneOffset(text)?.getTime() ?? NaN);
  expect(left('2024-03-05T10:00:10')).toBe(10);
  jest.setSystemTime(Date.parse('2024-03-05T10:00:11.500+09:00'));
  expect(left('2024-03-05T10:00:10')).toBe(-2);
});

test.each([
  ['2020/03/05', 4, true],
  ['2020-03-06', 4, false],
  ['2020/03/06', 3, true],
  ['2024-03-06', 0, false],
  ['2020-02-30', 4, false],
  ['birthday', 0, false],
])('born %s, %i years old: %s', (birthDate, age, expected) => {
  expect(checkAgeInRange(birthDate, age, age)).toBe(expected);
});
