export interface Location {
  latitude: number;
  longitude: number;
}
/** Stores hold their latitude as `mapX` and their longitude as `mapY`. */
export interface PlacedStore {
  mapX?: number | string | null;
  mapY?: number | string | null;
}
type MaybeLocation = Partial<Location> | null | undefined;

/** Whether both coordinates are known. Servers send latitude 0 with longitude 0 for "no place". */
export function validateLocation(location: MaybeLocation): location is Location {
  const { latitude, longitude } = location ?? {};
  return Number.isFinite(latitude) && Number.isFinite(longitude) && !(latitude === 0 && longitude === 0);
}

/** Undefined for a store without a place on the map. */
export function locationOf(store: PlacedStore | null | undefined): Location | undefined {
  const place = { latitude: parseFloat(String(store?.mapX)), longitude: parseFloat(String(store?.mapY)) };
  return validateLocation(place) ? place : undefined;
}

export const validateStoreLocation = (store: PlacedStore | null | undefined): boolean =>
  locationOf(store) !== undefined;

const MILES_PER_DEGREE = 60 * 1.1515;
const UNITS: { [unit: string]: number } = { K: 1.609344, N: 0.8684 };

/** Great-circle distance in kilometres ("K"), nautical miles ("N") or otherwise statute miles. */
export function getDistance(
  latitude1: number,
  longitude1: number,
  latitude2: number,
  longitude2: number,
  unit?: string,
): number {
  const radians = (degrees: number) => (Math.PI * degrees) / 180;
  const cosine =
    Math.sin(radians(latitude1)) * Math.sin(radians(latitude2)) +
    Math.cos(radians(latitude1)) * Math.cos(radians(latitude2)) * Math.cos(radians(longitude1 - longitude2));
  // Rounding can lift the cosine above 1 if both points are the same.
  const degrees = (Math.acos(Math.min(1, cosine)) * 180) / Math.PI;
  return degrees * MILES_PER_DEGREE * (UNITS[unit ?? ''] ?? 1);
}

/** One of the two differences may exceed the tolerance, up to this value. */
const WIDER_TOLERANCE = 0.005;

export function locationEqualTo(a: MaybeLocation, b: MaybeLocation, tolerance = 0.001): boolean {
  if (!validateLocation(a) || !validateLocation(b)) return false;
  if (a === b) return true;
  const latitude = Math.abs(a.latitude - b.latitude);
  const longitude = Math.abs(a.longitude - b.longitude);
  return (
    (latitude <= tolerance && longitude <= Math.max(tolerance, WIDER_TOLERANCE)) ||
    (longitude <= tolerance && latitude <= Math.max(tolerance, WIDER_TOLERANCE))
  );
}
