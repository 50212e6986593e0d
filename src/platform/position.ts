import * as Location from 'expo-location';

import type { Coordinates, Position, PositionError, PositionOptions } from './position.types';

const DENIED = 1;
const UNAVAILABLE = 2;
const TIMED_OUT = 3;

const coordinatesOf = ({ coords: { latitude, longitude } }: Location.LocationObject): Coordinates => ({
  latitude,
  longitude,
});

const settingsOf = ({ highAccuracy, distance }: PositionOptions): Location.LocationOptions => ({
  accuracy: highAccuracy ? Location.Accuracy.High : Location.Accuracy.Balanced,
  // The app has its own words for a location service that is off.
  mayShowUserSettingsDialog: false,
  ...(distance === undefined ? {} : { distanceInterval: distance }),
});

/**
 * The library's errors differ from system to system; whether the member allowed it decides what they mean.
 */
async function errorOf(error: unknown): Promise<PositionError> {
  const { granted } = await Location.getForegroundPermissionsAsync();
  const message = error instanceof Error ? error.message : String(error);
  return { code: granted ? UNAVAILABLE : DENIED, message };
}

async function read(options: PositionOptions): Promise<Coordinates> {
  try {
    if (options.maximumAge) {
      const known = await Location.getLastKnownPositionAsync({ maxAge: options.maximumAge });
      if (known) return coordinatesOf(known);
    }
    return coordinatesOf(await Location.getCurrentPositionAsync(settingsOf(options)));
  } catch (error) {
    throw await errorOf(error);
  }
}

export const position: Position = {
  servicesEnabled: () => Location.hasServicesEnabledAsync(),
  async current(options = {}) {
    if (options.timeout === undefined) return read(options);
    let timer: ReturnType<typeof setTimeout> | undefined;
    const late = new Promise<never>((_, reject) => {
      const error: PositionError = { code: TIMED_OUT, message: 'No position in time' };
      timer = setTimeout(() => reject(error), options.timeout);
    });
    try {
      return await Promise.race([read(options), late]);
    } finally {
      clearTimeout(timer);
    }
  },
  watch(onPosition, onError, options = {}) {
    let stopped = false;
    const fail = async (error: unknown) => {
      const known = await errorOf(error);
      if (!stopped) onError(known);
    };
    const starting = Location.watchPositionAsync(
      settingsOf(options),
      (location) => {
        if (!stopped) onPosition(coordinatesOf(location));
      },
      (reason) => void fail(reason),
    );
    starting.catch(fail);
    return () => {
      stopped = true;
      starting.then(
        (subscription) => subscription.remove(),
        () => undefined,
      );
    };
  },
};
