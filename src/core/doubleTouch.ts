import type { GestureResponderEvent } from 'react-native';

import { touchedPlace } from '#/platform/touchedPlace';
import type { Place } from '#/platform/touchedPlace.types';

/** It may take members this long to see that something else has come up. */
const GLANCE = 1000;
/** Two touches of a shaking hand are not further apart than this. */
const SPREAD = 44;

let last: Place | undefined;
let changedAt = -Infinity;
let isOther = false;

/** Call it when a layer has closed, and what lay below it can be touched again. */
export function noteUncovered(): void {
  changedAt = performance.now();
}

/**
 * Every press is told here. Returns whether the finger touches the same place again, and a control that books, sends,
 * orders or deletes has just come up there: the touch was meant for what stood there before. `cameUpAt`: when that was.
 * Undefined for all other controls, whose presses always count.
 */
export function isDoubleTouch(press: GestureResponderEvent, cameUpAt?: number): boolean {
  const place = touchedPlace(press);
  const isSame = place && last && Math.hypot(place.x - last.x, place.y - last.y) < SPREAD;
  last = place;
  if (cameUpAt === undefined) {
    isOther = true;
    queueMicrotask(() => {
      isOther = false;
    });
    return false;
  }
  const now = performance.now();
  if (!isSame || now - Math.max(cameUpAt, changedAt) >= GLANCE) return false;
  // The wait begins again with each touch.
  changedAt = now;
  return true;
}

/** Whether a control without this protection is handling its press. What books must not start from there. */
export const isUnprotectedPress = (): boolean => isOther;
