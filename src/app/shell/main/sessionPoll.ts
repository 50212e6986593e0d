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
 * Where a member waits for points to arrive, the session is asked for every few seconds: a run of twenty
 * calls, which begins anew whenever something may have booked points.
 */
export class SessionPoll {
  private callsLeft = 0;
  /** Tells the answer to a first call that its run has been stopped or replaced meanwhile. */
  private run = 0;
  /** In this run the member has been asked to sign in again; the next one begins with something that they do. */
  private hasAsked = false;

  constructor(
    private readonly store: StoreAccess,
    /**
     * While it is true, an ended session is not announced: the popup would cover what the member shows at the
     * till.
     */
    private readonly isQuiet: () => boolean,
  ) {}

  get isRunning(): boolean {
    return this.callsLeft > 0;
  }

  /** Takes the place of a run that is under way. Without a member there is none. */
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

  /** A failure ends nothing: the next call may get through. */
  private async fetch(isQuiet: boolean): Promise<void> {
    const { run } = this;
    await this.store.dispatch(getSessionInfo(isQuiet || this.hasAsked)).catch((error: unknown) => {
      if (run === this.run && !isQuiet && kindOf(error) === 'expired') this.hasAsked = true;
    });
  }
}
