import type { PlacedStore } from '#/core/utils/place';
import type { Coordinates } from '#/platform/position.types';

/** Nothing for a store whose place cannot be read: no map takes such a marker. */
export function markerPosition({ mapX, mapY }: PlacedStore): Coordinates | undefined {
  const [latitude, longitude] = [mapX, mapY].map((degrees) => parseFloat(String(degrees || 0))) as [number, number];
  return Number.isFinite(latitude + longitude) ? { latitude, longitude } : undefined;
}
