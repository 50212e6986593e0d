import { useEffect, useRef, useState } from 'react';

import { Timer } from '#/core/timer';

const RELEASE_AFTER = 400;

/** Lets the next press through at once. */
export type CompletionCallback = () => void;

/**
 * Ignores further presses while the work of the first one runs. That is until the work calls `done`, or for 400 ms at
 * most unless `waitingComplete` is set.
 */
export function usePressGuard(waitingComplete = false) {
  const [loading, setLoading] = useState(false);
  // Not only in the state, because two touches can arrive before the next render.
  const guard = useRef({ held: false }).current;

  useEffect(() => () => Timer.clearTimeout(guard), [guard]);

  const release = () => {
    guard.held = false;
    setLoading(false);
  };
  const press = (work: (done: CompletionCallback) => void) => {
    if (guard.held) return;
    guard.held = true;
    setLoading(true);
    if (!waitingComplete) Timer.setTimeout(guard, 'inProcess', release, RELEASE_AFTER);
    work(release);
  };
  return { loading, press };
}
