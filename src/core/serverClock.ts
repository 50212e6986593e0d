/**
 * The platform's time at its last answer, and what the phone's two clocks showed then. The app adds the time that has
 * passed since. What a member shows at the till must not depend on the phone's time, which members can change.
 */
let heard: { time: number; steady: number; phone: number } | undefined;

/** In milliseconds. This is the phone's own time until the platform has answered. */
export function serverNow(): number {
  if (!heard) return Date.now();
  // The steady clock may stop while the phone sleeps, and the phone's time may be set back. The larger difference
  // counts, so that a member never gains time.
  return heard.time + Math.max(performance.now() - heard.steady, Date.now() - heard.phone);
}

/** How many milliseconds the passed time may differ between the two clocks. */
export const CLOCK_ERROR = 2000;

/**
 * The same, for decisions that need the exact time. Undefined if the platform has not answered since one of the
 * clocks was set or stopped.
 */
export function certainServerNow(): number | undefined {
  if (!heard) return undefined;
  const difference = performance.now() - heard.steady - (Date.now() - heard.phone);
  return Math.abs(difference) < CLOCK_ERROR ? serverNow() : undefined;
}

/** How many milliseconds an answer may take to arrive. */
const SLOWEST_ANSWER = 30_000;

/** Takes the time from the `Date` header of an answer. */
export function noteServerTime(date: string | null | undefined): void {
  const time = Date.parse(date ?? '');
  if (Number.isNaN(time)) return;
  const behind = (certainServerNow() ?? time) - time;
  // A slow answer has an older time than the known one. It would turn the time back.
  if (behind > 0 && behind < SLOWEST_ANSWER) return;
  heard = { time, steady: performance.now(), phone: Date.now() };
}
