import { lifecycle } from '#/platform/lifecycle';
import { onReconnection } from '#/platform/reconnection';

import { REPEATED_AFTER } from './api/patiently';

/** Milliseconds. */
export const FRESH_FOR = 60_000;

/** How a fetch has ended. */
interface Outcome {
  endedAt: number;
  hasFailed: boolean;
}

/** Whether something that comes back to the front is fetched again: if its last answer is old, or if it has failed. */
export const isDue = ({ endedAt, hasFailed }: Outcome): boolean =>
  Date.now() - endedAt > (hasFailed ? REPEATED_AFTER : FRESH_FOR);

/**
 * Milliseconds after waking up. The phone's network may come later than the app. The last look also repeats a request
 * that has waited for its answer in vain.
 */
const LOOKS = [0, 5000, 20_000];

/** Calls the listener when the app wakes up, and again soon after it, for what has failed. */
export function onWakingUp(look: () => void): () => void {
  let timers: ReturnType<typeof setTimeout>[] = [];
  const stop = () => timers.forEach(clearTimeout);
  const end = lifecycle.subscribe((phase) => {
    stop();
    if (phase === 'active') timers = LOOKS.map((delay) => setTimeout(look, delay));
  });
  return () => {
    stop();
    end();
  };
}

/** Keeps fresh what the start shows. All else is a query, for which `queries.ts` follows the same rule. */
export class Refresher {
  private last: Outcome = { endedAt: Date.now(), hasFailed: false };

  constructor(
    private readonly load: () => Promise<unknown>,
    private readonly isInFront: () => boolean,
  ) {}

  /** Fetches in any case. */
  fetch(): void {
    const outcome = { endedAt: Date.now(), hasFailed: false };
    this.last = outcome;
    this.load().catch(() => Object.assign(outcome, { endedAt: Date.now(), hasFailed: true }));
  }

  /** Call it when a page above this one has closed. */
  readonly comeBack = (): void => {
    if (this.isInFront() && isDue(this.last)) this.fetch();
  };

  /** Fetches when the app wakes up, and what has failed when the phone is online again. The returned function ends it. */
  watch(): () => void {
    const ends = [
      onWakingUp(this.comeBack),
      onReconnection(() => {
        if (this.isInFront() && this.last.hasFailed) this.fetch();
      }),
    ];
    return () => ends.forEach((end) => end());
  }
}
