import { serverNow } from '#/core/serverClock';
import { Timer } from '#/core/timer';

export interface CountDownHandle {
  /** Does nothing while a countdown runs. */
  start(seconds: number): void;
  /** Stops until the app returns to the foreground. The time in between counts. */
  stop(): void;
  /** Ends the countdown after this delay in milliseconds, regardless of the time left. */
  finish(delay?: number): void;
}

export interface Countdown extends CountDownHandle {
  /** Replaces a running countdown. 0 lets it run to its end. */
  restart(seconds: number): void;
  resume(): void;
  /** After the screen has closed, a running countdown ends within a second, and still reports its end. */
  setSeen(isSeen: boolean): void;
}

interface Owner {
  show(shown: { second: number; isRunning: boolean }): void;
  onStart(): void;
  onFinish(second: number): void;
}

/** How long the zero stays before the end is reported. */
const ZERO_SHOWN = 500;

export function createCountdown(timer: string, owner: Owner): Countdown {
  const state = { second: 0, isRunning: false, isSeen: true, stoppedAt: undefined as number | undefined };
  // A scheduled end of one run must not end the next run.
  let run = 0;
  const change = (next: Partial<typeof state>) => {
    const { second, isRunning } = Object.assign(state, next);
    owner.show({ second, isRunning });
  };

  const countdown: Countdown = {
    start(seconds) {
      if (state.isRunning) return;
      run += 1;
      change({ second: seconds, isRunning: true, stoppedAt: undefined });
      if (seconds <= 0) return countdown.finish();
      owner.onStart();
      Timer.setInterval(
        state,
        timer,
        () => {
          if (!state.isSeen) return countdown.finish();
          change({ second: Math.max(0, state.second - 1) });
          if (state.second === 0) countdown.finish(ZERO_SHOWN);
        },
        1000,
      );
    },
    stop() {
      if (!Timer.intervalExists(state, timer)) return;
      run += 1;
      Timer.clearInterval(state, timer);
      change({ isRunning: false, stoppedAt: serverNow() });
    },
    resume() {
      if (state.stoppedAt === undefined) return;
      const passed = Math.max(0, Math.floor((serverNow() - state.stoppedAt) / 1000));
      countdown.start(Math.max(0, state.second - passed));
    },
    finish(delay = 0) {
      const ending = run;
      setTimeout(() => {
        if (ending !== run) return;
        run += 1;
        Timer.clearInterval(state, timer);
        change({ isRunning: false, stoppedAt: undefined });
        owner.onFinish(state.second);
      }, delay);
    },
    restart(seconds) {
      state.isRunning = false;
      if (seconds) countdown.start(seconds);
    },
    setSeen(isSeen) {
      state.isSeen = isSeen;
    },
  };
  return countdown;
}
