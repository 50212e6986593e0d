import { startTransition, useCallback, useEffect, useRef, useState } from 'react';

import type { PlacedStore } from '#/core/utils/place';
import type { MapRegion } from '#/platform/map.types';

import { markersInRegion } from './markersInRegion';

/** While the member keeps moving the map, its markers change no more often than this. */
const PAUSE = 500;

/** The stores that the map draws, depending on the region where it last stopped. */
export function useMarkersInSight<Store extends PlacedStore & { id: string }>(stores: readonly Store[]) {
  const [drawn, setDrawn] = useState<readonly Store[]>([]);
  /** There are stores, but none in this region. */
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
      // In a transition, because the finger may already be moving the map again.
      else startTransition(() => setDrawn(now));
    }
  }, []);
  useEffect(() => () => clearTimeout(pause.current), []);

  const cameToRest = useCallback(
    (at: MapRegion) => {
      region.current = at;
      // An empty map gets its markers at once.
      if (latest.current.drawn.length === 0) redraw();
      else pause.current ??= setTimeout(redraw, PAUSE);
    },
    [redraw],
  );
  // The stores may arrive after the map, and may change while it is open.
  useEffect(redraw, [stores, redraw]);

  /** Whether the markers are about to change. */
  const isWaiting = useCallback(() => pause.current !== undefined, []);
  return { drawn, isElsewhere, cameToRest, isWaiting };
}
