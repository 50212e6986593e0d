/*
 * Stores a deadline and works out the time left from it at each tick, so late ticks do not add up
 * to an error. The record in `owner` stays the same over all renders and is also the key under
 * which `Timer` keeps the interval.
 */
import { useEffect, useRef, useState } from 'react';

import { Timer } from '#/core/timer';

const SECOND = 1000;
const TICKS = 'countdown';

/** Counts down in seconds, by the phone's clock. "ontime" means that the time is over. */
export function useTimer(onEvent: (event: 'ontime') => void) {
  const owner = useRef({ deadline: 0 }).current;
  const [{ timeLeft, timeTotal }, setTime] = useState({ timeLeft: 0, timeTotal: 0 });
  // The interval keeps the `tick` of the render that started it; through this ref that old `tick`
  // still reaches the newest callback.
  const latest = useRef(onEvent);
  useEffect(() => {
    latest.current = onEvent;
  });
  useEffect(() => () => Timer.clearInterval(owner), [owner]);

  const tick = () => {
    const left = Math.max(0, owner.deadline - Date.now());
    setTime((time) => ({ ...time, timeLeft: left }));
    if (left > 0) return;
    Timer.clearInterval(owner);
    latest.current('ontime');
  };
  return {
    timeLeft,
    timeTotal,
    get timeIsRunning() {
      return Timer.intervalExists(owner, TICKS);
    },
    startTimer(duration = 300 * SECOND) {
      owner.deadline = Date.now() + duration;
      setTime({ timeLeft: duration, timeTotal: duration });
      Timer.setInterval(owner, TICKS, tick, SECOND);
    },
    stopTimer: () => Timer.clearInterval(owner),
  };
}
