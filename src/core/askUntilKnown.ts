import { kindOf } from './failure';
import { sleep } from './utils/waiting';

export type Answer<Result> =
  | { kind: 'done'; result: Result }
  /** Surely nothing was booked: the platform said no, or was never asked. */
  | { kind: 'refused'; error: unknown }
  /** It may have been booked. */
  | { kind: 'unknown'; error: unknown };

/** Before a lost answer is asked for again. Within four seconds of a failure of the platform's no repeat is sent. */
export const PAUSES = [1000, 2000, 4000];
/** The member does not wait for a further attempt after this long. */
export const PATIENCE = 25_000;

/**
 * Asks for a booking until the platform has said what became of it. All that is asked must carry one request id, so that
 * it is booked once. `isInDoubt`: an earlier try may have been booked.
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
