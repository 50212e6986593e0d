import { useCallback, useEffect, useRef, useState } from 'react';

import { Timer } from '#/core/timer';

/** Time for the page that a touch has opened to cover the list. */
const LOCKED_AFTER = 1000;

/** One row opens at a time: it stays busy, and all others locked, until its page has had time to come. */
export function useRowLock<Row extends { id: string }>(onPress: (row: Row, done: () => void) => void) {
  const [lockedBy, setLockedBy] = useState('');
  const latest = useRef({ onPress, isLocked: false }).current;
  latest.onPress = onPress;
  useEffect(() => () => Timer.clearTimeout(latest), [latest]);

  const press = useCallback(
    (row: Row) => {
      // At once: two quick touches come before the next drawing.
      if (latest.isLocked) return;
      latest.isLocked = true;
      setLockedBy(row.id);
      const unlock = () => {
        latest.isLocked = false;
        setLockedBy('');
      };
      latest.onPress(row, () => Timer.setTimeout(latest, 'unlock', unlock, LOCKED_AFTER));
    },
    [latest],
  );
  return { lockedBy, press };
}
