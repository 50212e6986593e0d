/*
 * Reads the device's location through expo-location, once or continuously, and reduces each result
 * to latitude and longitude. Failures of both ways go through `errorOf`, which looks up the
 * current permission to choose between two codes, so callers never have to interpret the library's
 * own errors.
 */
import * as Location from 'expo-location';

import type { Coordinates, Position, PositionError } from './position.types';

const DENIED = 1;
const UNAVAILABLE = 2;

const coordinatesOf = ({ coords: { latitude, longitude } }: Location.LocationObject): Coordinates => ({
  latitude,
  longitude,
});

const settings: Location.LocationOptions = {
  accuracy: Location.Accuracy.Balanced,
  // The app shows its own message if the location service is off.
  mayShowUserSettingsDialog: false,
};

/** The library's errors differ between systems, so the permission decides what an error means. */
async function errorOf(error: unknown): Promise<PositionError> {
  const { granted } = await Location.getForegroundPermissionsAsync();
  const message = error instanceof Error ? error.message : String(error);
  return { code: granted ? UNAVAILABLE : DENIED, message };
}

export const position: Position = {
  async current() {
    try {
      return coordinatesOf(await Location.getCurrentPositionAsync(settings));
    } catch (error) {
      throw await errorOf(error);
    }
  },
  watch(onPosition, onError) {
    let stopped = false;
    const fail = async (error: unknown) => {
      // The permission lookup takes time, so `stopped` is tested after it. A watch that ended
      // meanwhile reports nothing.
      const known = await errorOf(error);
      if (!stopped) onError(known);
    };
    const starting = Location.watchPositionAsync(
      settings,
      (location) => {
        if (!stopped) onPosition(coordinatesOf(location));
      },
      (reason) => void fail(reason),
    );
    starting.catch(fail);
    return () => {
      stopped = true;
      // The caller may stop before the subscription exists, so its removal waits for the start. A
      // failed start leaves nothing to remove.
      starting.then(
        (subscription) => subscription.remove(),
        () => undefined,
      );
    };
  },
};
