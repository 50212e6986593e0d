import { startTransition, useCallback, useEffect, useRef, useState } from 'react';

import type { PlacedStore } from '#/core/utils/place';
import type { MapRegion } from '#/platform/map.types';

import { markersInRegion } from './markersInRegion';

/** A map that is moved on and on is not drawn anew at each stop. */
const PAUSE = 500;

/** Which of the stores the map draws, by the region where it last came to rest. */
export function useMarkersInSight<Store extends PlacedStore & { id: string }>(stores: readonly Store[]) {
  const [drawn, setDrawn] = useState<readonly Store[]>([]);
  /** There are stores, but none around here. */
  const [isElsewhere, setElsewhere] = useState(false);
  const region = useRef<MapRegion>(undefined);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  const latest = useRef({ stores, drawn });
  useEffect(() => {
    latest.current = { stores, drawn };
  });

  const redraw = useCallback(() => {
    clearTimeout(pause.current);
    pause.current = undefined;
    const { stores: all, drawn: before } = latest.current;
    if (!region.current) return;
    const now = markersInRegion(all, before, region.current);
    setElsewhere(all.length > 0 && now.length === 0);
    if (now.length !== before.length || now.some((store, index) => store !== before[index])) {
      if (before.length === 0) setDrawn(now);
      // Bit by bit, as the finger may already move the map on.
      else startTransition(() => setDrawn(now));
    }
  }, []);
  useEffect(() => () => clearTimeout(pause.current), []);

  const cameToRest = useCallback(
    (at: MapRegion) => {
      region.current = at;
      // An empty map has nothing to wait for.
      if (latest.current.drawn.length === 0) redraw();
      else pause.current ??= setTimeout(redraw, PAUSE);
    },
    [redraw],
  );
  // The stores may come after the map, and change while it is open.
  useEffect(redraw, [stores, redraw]);

  /** The markers are about to change. */
  const isWaiting = useCallback(() => pause.current !== undefined, []);
  return { drawn, isElsewhere, cameToRest, isWaiting };
}
