import type { GestureResponderEvent } from 'react-native';

import { touchedPlace } from '#/platform/touchedPlace';
import type { Place } from '#/platform/touchedPlace.types';

/** For so long, the member may not have seen what has come up. */
const GLANCE = 1000;
/** Two touches of a shaking hand are not further apart than this. */
const SPREAD = 44;

let last: Place | undefined;
let cameUpAt = -Infinity;

/** Call it when a page or a layer has come up. */
export function noteComing(): void {
  cameUpAt = performance.now();
}

/**
 * Whether the finger touches the same place again, and a page or a layer has just come up there. The touch was meant for
 * what stood there before. A press at another place counts at once, and so do all after it.
 */
export function isDoubleTouch(press: GestureResponderEvent): boolean {
  const place = touchedPlace(press);
  const isSame = place && last && Math.hypot(place.x - last.x, place.y - last.y) < SPREAD;
  if (isSame && performance.now() - cameUpAt < GLANCE) return true;
  last = place;
  cameUpAt = -Infinity;
  return false;
}
