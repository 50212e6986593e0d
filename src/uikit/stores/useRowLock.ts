import { useCallback, useEffect, useRef, useState } from 'react';

import { Timer } from '#/core/timer';

/** Time for the opened page to cover the list. */
const LOCKED_AFTER = 1000;

/** Opens one row at a time. It stays busy, and all others stay locked, until its page has had time to appear. */
export function useRowLock<Row extends { id: string }>(onPress: (row: Row, done: () => void) => void) {
  const [lockedBy, setLockedBy] = useState('');
  const latest = useRef({ onPress, isLocked: false }).current;
  latest.onPress = onPress;
  useEffect(() => () => Timer.clearTimeout(latest), [latest]);

  const press = useCallback(
    (row: Row) => {
      // Not only in the state, because two quick touches can arrive before the next render.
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
