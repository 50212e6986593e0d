import { kindOf } from './failure';
import { sleep } from './utils/waiting';

export type Answer<Result> =
  | { kind: 'done'; result: Result }
  /** Surely nothing was booked: the platform said no, or was never asked. */
  | { kind: 'refused'; error: unknown }
  /** It may have been booked. */
  | { kind: 'unknown'; error: unknown };

/**
 * Milliseconds before each retry after a lost answer. Together they last longer than four seconds: for that long
 * after a server error, the app refuses to repeat the request.
 */
export const PAUSES = [1000, 2000, 4000];
/** No retry starts later than this, because the member is waiting. */
export const PATIENCE = 25_000;

/**
 * Sends a booking again until the platform has said what became of it, or the member has waited long enough. All
 * attempts must carry the same request id, so that the platform books only once. `isInDoubt` means that an earlier
 * attempt may have been booked.
 */
export async function askUntilKnown<Result>(ask: () => Promise<Result>, isInDoubt: boolean): Promise<Answer<Result>> {
  const start = Date.now();
  for (let attempt = 0; ; attempt++) {
    try {
      return { kind: 'done', result: await ask() };
    } catch (error) {
      const kind = kindOf(error);
      isInDoubt ||= kind === 'cutOff';
      if (kind === 'refused' || !isInDoubt) return { kind: 'refused', error };
      const pause = kind === 'cutOff' || kind === 'unreachable' ? PAUSES[attempt] : undefined;
      if (pause === undefined || Date.now() - start > PATIENCE) return { kind: 'unknown', error };
      await sleep(pause);
    }
  }
}
