import { useRef, useState, useEffect } from 'react';
import type { View } from 'react-native';

import { useKeyboardEvent } from '#/core/hooks/useKeyboardEvent';
import { os } from '#/platform/os';

/**
 * How much of the view at `place` the keyboard covers. iOS web views make room for their inputs themselves; on
 * Android the app draws behind the keyboard.
 */
export function useKeyboardOverlap() {
  const place = useRef<View>(null);
  const [overlap, setOverlap] = useState(0);
  const { visible, event } = useKeyboardEvent();
  useEffect(() => {
    if (os.branch === 'ios') return;
    if (!visible || !event) return setOverlap(0);
    place.current?.measureInWindow((_x, y, _width, height) =>
      setOverlap(Math.max(0, y + height - event.endCoordinates.screenY)),
    );
  }, [visible, event]);
  return { place, overlap };
}
