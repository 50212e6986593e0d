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
/** Timers may fire this much too early. Without it, a second would then be shown twice. */
const TIMER_ERROR = 100;

export function createCountdown(timer: string, owner: Owner): Countdown {
  const state = { second: 0, isRunning: false, isSeen: true, isStopped: false, endsAt: 0 };
  // A scheduled end of one run must not end the next run.
  let run = 0;
  const change = (next: Partial<typeof state>) => {
    const { second, isRunning } = Object.assign(state, next);
    owner.show({ second, isRunning });
  };

  /** Looks at the clock instead of counting ticks: a phone leaves ticks out while the app is in the background. */
  const secondsLeft = () => Math.max(0, Math.ceil((state.endsAt - serverNow() - TIMER_ERROR) / 1000));
  const count = (second: number) => {
    run += 1;
    change({ second, isRunning: true, isStopped: false });
    if (second <= 0) return countdown.finish();
    owner.onStart();
    const tick = () => {
      if (!state.isSeen) return countdown.finish();
      change({ second: secondsLeft() });
      if (state.second === 0) countdown.finish(ZERO_SHOWN);
    };
    Timer.setInterval(state, timer, tick, 1000);
  };

  const countdown: Countdown = {
    start(seconds) {
      if (state.isRunning) return;
      state.endsAt = serverNow() + seconds * 1000;
      count(seconds);
    },
    stop() {
      if (!Timer.intervalExists(state, timer)) return;
      run += 1;
      Timer.clearInterval(state, timer);
      change({ isRunning: false, isStopped: true });
    },
    resume() {
      if (state.isStopped) count(secondsLeft());
    },
    finish(delay = 0) {
      const ending = run;
      setTimeout(() => {
        if (ending !== run) return;
        run += 1;
        Timer.clearInterval(state, timer);
        change({ isRunning: false, isStopped: false });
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
