/*
 * Answers from `phoneState.position` if that is set, and from the browser's geolocation otherwise.
 * The state has three cases: coordinates are reported as they are, null counts as a position that
 * was not found, and undefined leaves the answer to the browser.
 */
import { onPhoneEvent, phoneState } from './phoneControls.web';
import type { Coordinates, Position, PositionError } from './position.types';

const NOT_FOUND: PositionError = { code: 2, message: 'The phone finds no position' };

const coordinatesOf = ({ coords: { latitude, longitude } }: GeolocationPosition): Coordinates => ({
  latitude,
  longitude,
});
const errorOf = ({ code, message }: GeolocationPositionError): PositionError => ({ code, message });

export const position: Position = {
  current: () =>
    new Promise((resolve, reject) => {
      if (phoneState.position) return resolve(phoneState.position);
      if (phoneState.position === null) return reject(NOT_FOUND);
      navigator.geolocation.getCurrentPosition(
        (found) => resolve(coordinatesOf(found)),
        (error) => reject(errorOf(error)),
      );
    }),
  watch(onPosition, onError) {
    const report = (coordinates: Coordinates | null) => (coordinates ? onPosition(coordinates) : onError(NOT_FOUND));
    const stopControls = onPhoneEvent('position', report);
    if (phoneState.position !== undefined) {
      const first = phoneState.position;
      // Waiting for a microtask lets `watch` return before the first callback runs, so the caller
      // already holds the stop function.
      queueMicrotask(() => report(first));
      return stopControls;
    }
    const watching = navigator.geolocation.watchPosition(
      (found) => {
        // A position that was set by hand since then has priority over the browser's own.
        if (phoneState.position === undefined) onPosition(coordinatesOf(found));
      },
      (error) => {
        if (phoneState.position === undefined) onError(errorOf(error));
      },
    );
    // Both sources stay subscribed, because a position set by hand can arrive while the browser is
    // watching. Stopping therefore has to end both.
    return () => {
      stopControls();
      navigator.geolocation.clearWatch(watching);
    };
  },
};
