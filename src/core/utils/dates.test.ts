/*
 * Checks how times are read and written, with Jest's fake clock setting the current moment. A text
 * or list first becomes an instant, in Japan's zone, its own or the phone's, and the formatters
 * then write that instant as a clock in Japan or on the phone shows it. Dates without a pattern
 * take their form from the locale, so the registry has to be loaded before any test.
 */
import { R } from '#/resource/registry';

import {
  checkAgeInRange,
  formatDate,
  formatDateVSCurrentTime,
  formatMoment,
  formatPeriod,
  readJapanTime,
  readTime,
} from './dates';
import { Utils } from './utils';

beforeAll(() => R.load({ I18n: { locale: 'ja-JP', fallbacks: true } }));
beforeEach(() => jest.useFakeTimers({ now: new Date(2024, 2, 5, 10, 0) }));
afterEach(() => jest.useRealTimers());

test.each([
  [0, undefined],
  ['no date', undefined],
  [Number.MAX_SAFE_INTEGER, undefined],
  [null, undefined],
  [undefined, '{y}'],
])('%j is no date', (value, pattern) => {
  // 0 is a valid instant but falsy, and the largest safe integer lies beyond the range of `Date`.
  // Null becomes NaN first, since `new Date(null)` would be the start of 1970.
  expect(formatDate(value, false, pattern)).toBeNull();
});

test('a time that names its own zone is read in it, unless it is known to be Japan’s', () => {
  expect([readTime('2024-01-09T07:05:03Z'), readTime('2024-01-09T07:05:03.000+0000')]).toEqual(
    Array(2).fill(new Date('2024-01-09T07:05:03Z')),
  );
  // 14:59:59 in UTC plus nine hours is 23:59:59 in Japan, still the 31st.
  expect(formatDate('2024-12-31T14:59:59Z', false, '{d} {h}:{mm}')).toBe('31 23:59');
  expect(formatDate('2024-12-31', false, '{m}/{d}')).toBe('12/31');
});

test.each([
  ['2024-01-09T07:05:03', '2024-01-08T22:05:03Z', '2024/01/09 07:05:03'],
  ['2024-01-09T07:05:03.123+0000', '2024-01-08T22:05:03Z', '2024/01/09 07:05:03'],
  ['2024-01-09 07:05', '2024-01-08T22:05:00Z', '2024/01/09 07:05:00'],
  ['2024-1-9 7:05', '2024-01-08T22:05:00Z', '2024/01/09 07:05:00'],
  ['2024-01-09', '2024-01-08T15:00:00Z', '2024/01/09 00:00:00'],
  [[2024, 0, 9, 7, 5], '2024-01-08T22:05:00Z', '2024/01/09 07:05:00'],
])("the platform's %j is %s, which a phone abroad shows as %s", (sent, instant, shown) => {
  // The "+0000" is ignored: 07:05:03 is taken as Japan's time, which is 22:05:03 UTC on the day
  // before.
  expect(readJapanTime(sent)).toEqual(new Date(instant));
  expect(formatDate(new Date(instant), false, '{y}/{m}/{d} {h}:{mm}:{s}')).toBe(shown);
});

test.each([
  ['2024-01-09', '2024-02-09', '2024/01/09～2024/02/09'],
  ['2024-01-09', null, '2024/01/09～'],
  [undefined, undefined, ''],
])('the period from %s to %s reads "%s"', (from, to, text) => {
  expect(formatPeriod(from, to)).toBe(text);
});

test("today is shown as a word: Japan's, or the phone's own for messages", () => {
  jest.setSystemTime(new Date('2024-03-05T10:00:00+09:00'));
  const today = R.I18n.t('today');
  // The phone's values hold in a zone ten hours behind UTC. There it is 15:00 on 4 March, so 00:07
  // on the 5th in Japan reads as today, 05:07. The message variant takes seconds, hence the
  // division.
  const shown = (time: string) => [formatMoment(Date.parse(time)), formatDateVSCurrentTime(Date.parse(time) / 1000)];
  expect(shown('2024-03-05T00:07:00+09:00')).toEqual([`${today} 00:07`, `${today} 05:07`]);
  expect(shown('2024-03-04T23:07:00+09:00')).toEqual(['2024年03月04日 23:07', `${today} 04:07`]);
  expect(shown('2024-03-04T18:07:00+09:00')).toEqual(['2024年03月04日 18:07', '2024年03月03日 23:07']);
});

describe('editions', () => {
  const { calcSecondFromCurrentInJapanTimezone, formatTimezoneOffset } = Utils;

  test("read server times in Japan's time zone or in the phone's, and write them in the phone's", () => {
    expect(formatTimezoneOffset('2024-03-05T10:20:30.123+0000', true)).toEqual(new Date('2024-03-05T01:20:30Z'));
    expect(formatTimezoneOffset('2024-03-05T10:20:30')).toEqual(new Date(2024, 2, 5, 10, 20, 30));
    expect(formatTimezoneOffset([2024, 0, 9])).toEqual(new Date(2024, 0, 9));
    // A text without a clock gives an invalid date, while a value that is neither text nor list
    // gives null. Callers have to handle both.
    expect(formatTimezoneOffset('2024-03-05')?.getTime()).toBeNaN();
    expect(formatTimezoneOffset(5)).toBeNull();
    expect(Utils.formatDate(new Date(2024, 2, 5, 10, 20), false, '{d} {h}:{mm}')).toBe('05 10:20');
  });

  test('count down to a time in Japan, wherever the phone is', () => {
    jest.setSystemTime(Date.parse('2024-03-05T10:00:00+09:00'));
    // Reading adds the phone's offset and the countdown subtracts it again, so the two functions
    // only work as a pair.
    const left = (text: string) => calcSecondFromCurrentInJapanTimezone(formatTimezoneOffset(text)?.getTime() ?? NaN);
    expect(left('2024-03-05T10:00:10')).toBe(10);
    jest.setSystemTime(Date.parse('2024-03-05T10:00:11.500+09:00'));
    // 1.5 seconds past the target is rounded down to -2, not towards zero.
    expect(left('2024-03-05T10:00:10')).toBe(-2);
  });
});

test.each([
  ['2020/03/05', 4, true],
  ['2020-03-06', 4, false],
  ['2020/03/06', 3, true],
  ['2024-03-06', 0, false],
  ['2020-02-30', 4, false],
  ['birthday', 0, false],
])('born %s, %i years old: %s', (birthDate, age, expected) => {
  // Today is 5 March 2024, so a birthday on the 6th has not yet come and the age is 3. 30 February
  // becomes 1 March, and the changed month rejects it.
  expect(checkAgeInRange(birthDate, age, age)).toBe(expected);
});
