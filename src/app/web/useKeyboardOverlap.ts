import { useRef, useState, useEffect } from 'react';
import type { View } from 'react-native';

import { useKeyboardEvent } from '#/core/hooks/useKeyboardEvent';
import { os } from '#/platform/os';

/**
 * How much of the view with the ref `place` is covered by the keyboard. On iOS it is always 0, because web views there
 * scroll their inputs into sight themselves.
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
