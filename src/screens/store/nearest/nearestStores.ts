import type { PlatformStore } from '#/core/api/types/store';
import { getDistance, type Location, locationOf } from '#/core/utils/place';

export interface NearStore extends PlatformStore {
  /** Kilometres from the member. Absent while the position is unknown. */
  distance?: number;
}

/** The stores in the order of the sheet. A collapsed sheet shows only the first one. */
export interface NearestStores {
  stores: readonly NearStore[];
  selectedId: string | undefined;
}

const byDistance = (a: NearStore, b: NearStore): number => (a.distance ?? 0) - (b.distance ?? 0);

/** Puts the store first. The others keep their order. */
export function headedBy(stores: readonly NearStore[], id: string | undefined): readonly NearStore[] {
  const head = stores.find((store) => store.id === id);
  return !head || head === stores[0] ? stores : [head, ...stores.filter((store) => store !== head)];
}

/** Puts the store first and sorts the others by distance. */
export const headedByNearest = (stores: readonly NearStore[], id: string | undefined): readonly NearStore[] =>
  headedBy([...stores].sort(byDistance), id);

/** The stores that have coordinates, nearest first. Without a position, they keep the platform's order. */
function withDistances(found: readonly PlatformStore[], position: Location | undefined): NearStore[] {
  const stores = found.flatMap((store) => {
    const place = locationOf(store);
    if (!place) return [];
    const { latitude, longitude } = place;
    return position
      ? { ...store, distance: getDistance(position.latitude, position.longitude, latitude, longitude, 'K') }
      : store;
  });
  return stores.sort(byDistance);
}

interface Found {
  stores: readonly PlatformStore[];
  position: Location | undefined;
  /** The store where the member is checked in. */
  checkedInId: string | undefined;
}

/** Keeps the store at the top that the member sees there. At first, this is the store where they are checked in. */
export function arrangeNearestStores(before: NearestStores, found: Found): NearestStores {
  const stores = withDistances(found.stores, found.position);
  if (before.selectedId) return { ...before, stores: headedBy(stores, before.stores[0]?.id) };
  const arranged = headedBy(stores, found.checkedInId);
  return { stores: arranged, selectedId: arranged[0]?.id };
}
