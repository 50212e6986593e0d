export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

const JAPAN_OFFSET = 9 * HOUR;

/** 2027-03-05T10:20:30 in Japan's time zone, wherever this runs. */
export const japanDateTime = (at: number): string => new Date(at + JAPAN_OFFSET).toISOString().slice(0, 19);

export const japanDate = (at: number): string => japanDateTime(at).slice(0, 10);

/** 2027-03-05 10:20 */
export const japanMinute = (at: number): string => japanDateTime(at).slice(0, 16).replace('T', ' ');

/** The last second of the day that is this many days ahead. */
export function endOfJapanDay(now: number, daysAhead: number): number {
  const day = Math.floor((now + JAPAN_OFFSET) / DAY) + daysAhead;
  return (day + 1) * DAY - SECOND - JAPAN_OFFSET;
}
