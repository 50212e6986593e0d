import { useEffect, useRef, useState } from 'react';

import { Timer } from '#/core/timer';

const RELEASE_AFTER = 400;

/** Ends the guard before its time. */
export type CompletionCallback = () => void;

/**
 * Lets a press through once: others are ignored until the work calls `done`, and unless `waitingComplete` is set no
 * longer than 400 ms.
 */
export function usePressGuard(waitingComplete = false) {
  const [loading, setLoading] = useState(false);
  // Two touches may come before the next drawing.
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
