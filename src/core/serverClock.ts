/**
 * The platform's time. Whatever a member shows at the till must not depend on the phone's clock, which can be set at
 * will: from one answer of the platform to the next, time is what has passed.
 */
let heard: { time: number; steady: number; phone: number } | undefined;

/** In milliseconds; the phone's own time until the platform has answered. */
export function serverNow(): number {
  if (!heard) return Date.now();
  // A sleeping phone may stop the steady clock. The other one can be set back, never to gain time.
  return heard.time + Math.max(performance.now() - heard.steady, Date.now() - heard.phone);
}

/** By how much the phone's two clocks may differ on what has passed, in milliseconds. */
export const CLOCK_ERROR = 2000;

/** The same, for what no guess may decide: nothing while the platform has not answered since a clock was set. */
export function certainServerNow(): number | undefined {
  if (!heard) return undefined;
  const difference = performance.now() - heard.steady - (Date.now() - heard.phone);
  return Math.abs(difference) < CLOCK_ERROR ? serverNow() : undefined;
}

/** Answers may be on their way for so long. */
const LONGEST_WAY = 30_000;

/** Takes the `Date` of an answer. */
export function noteServerTime(date: string | null | undefined): void {
  const time = Date.parse(date ?? '');
  if (Number.isNaN(time)) return;
  const behind = (certainServerNow() ?? time) - time;
  // A slow answer tells an earlier time than is known: time would run backwards.
  if (behind > 0 && behind < LONGEST_WAY) return;
  heard = { time, steady: performance.now(), phone: Date.now() };
}
