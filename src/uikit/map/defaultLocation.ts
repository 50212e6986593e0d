import { ConfigLoader } from '#/core/config/ConfigLoader';
import type { Location } from '#/core/utils/place';

/** Where maps start if the member's position is unknown. */
export function defaultLocation(): Location {
  const { DEFAULT_LATITUDE = 0, DEFAULT_LONGITUDE = 0 } = ConfigLoader.activeEnv() ?? {};
  return { latitude: Number(DEFAULT_LATITUDE), longitude: Number(DEFAULT_LONGITUDE) };
}
