import { getDistance, locationOf, type PlacedStore } from '#/core/utils/place';
import type { Coordinates } from '#/platform/position.types';

/** Puts the store that was visited last first, then the nearest ones, then those without a place. */
export function nearestFirst<Store extends PlacedStore & { id: string }>(
  stores: readonly Store[],
  from: Coordinates,
  lastVisited: string | undefined,
): Store[] {
  const rankOf = (store: Store): number => {
    if (store.id === lastVisited) return -1;
    const place = locationOf(store);
    return place ? getDistance(from.latitude, from.longitude, place.latitude, place.longitude, 'K') : Infinity;
  };
  return stores
    .map((store) => ({ store, rank: rankOf(store) }))
    .sort((a, b) => (a.rank === b.rank ? 0 : a.rank - b.rank))
    .map(({ store }) => store);
}
