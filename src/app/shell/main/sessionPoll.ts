import { getSessionInfo } from '#/action/session/sessionInfo';
import { isLeaving } from '#/action/signIn/signOut';
import { kindOf } from '#/core/failure';
import { Timer } from '#/core/timer';
import type { StoreAccess } from '#/store/thunk';

const INTERVAL_SESSION_INFO = 'intervalSessionInfo';
const DELAY_OF_SESSION_INFO = 'delayGetSessionInfo';
const PERIOD = 5000;
const CALLS_IN_A_RUN = 20;

/**
 * Polls the session on pages where members wait for their points. A run makes twenty calls. It starts again whenever
 * points may have been booked.
 */
export class SessionPoll {
  private callsLeft = 0;
  /** Number of the current run. It shows whether an answer belongs to a run that was stopped or replaced. */
  private run = 0;
  /** True if this run has already asked the member to sign in again. Asking once per run is enough. */
  private hasAsked = false;

  constructor(
    private readonly store: StoreAccess,
    /** While it returns true, an expired session shows no popup, which would cover the card at the till. */
    private readonly isQuiet: () => boolean,
  ) {}

  get isRunning(): boolean {
    return this.callsLeft > 0;
  }

  /** Replaces the current run. Does nothing for visitors. */
  start(): void {
    if (this.prepare()) void this.begin(this.isQuiet());
  }

  startAfter(delay: number): void {
    if (this.prepare()) Timer.setTimeout(this, DELAY_OF_SESSION_INFO, () => void this.begin(true), delay);
  }

  stop(): void {
    this.run++;
    this.callsLeft = 0;
    Timer.clearTimeout(this);
    Timer.clearInterval(this);
  }

  private isSignedIn(): boolean {
    return this.store.getState().user.isLoggedIn && !isLeaving();
  }

  private prepare(): boolean {
    this.stop();
    this.hasAsked = false;
    if (this.isSignedIn()) this.callsLeft = CALLS_IN_A_RUN;
    return this.isRunning;
  }

  private async begin(isQuiet: boolean): Promise<void> {
    const { run } = this;
    await this.fetch(isQuiet);
    if (run === this.run) Timer.setInterval(this, INTERVAL_SESSION_INFO, () => this.tick(), PERIOD);
  }

  private tick(): void {
    if (this.callsLeft === 1 || !this.isSignedIn()) return this.stop();
    this.callsLeft--;
    void this.fetch(this.isQuiet());
  }

  /** A failure does not end the run. */
  private async fetch(isQuiet: boolean): Promise<void> {
    const { run } = this;
    await this.store.dispatch(getSessionInfo(isQuiet || this.hasAsked)).catch((error: unknown) => {
      if (run === this.run && !isQuiet && kindOf(error) === 'expired') this.hasAsked = true;
    });
  }
}
