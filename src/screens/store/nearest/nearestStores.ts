import type { PlatformStore } from '#/core/api/types/store';
import { getDistance, type Location, locationOf } from '#/core/utils/place';

export interface NearStore extends PlatformStore {
  /** From the member, in kilometres, where that is known. */
  distance?: number;
}

/** The stores in the order of the sheet. Its first row alone is seen while the sheet is collapsed. */
export interface NearestStores {
  stores: readonly NearStore[];
  selectedId: string | undefined;
}

const byDistance = (a: NearStore, b: NearStore): number => (a.distance ?? 0) - (b.distance ?? 0);

/** The store goes first, and the others keep their order. */
export function headedBy(stores: readonly NearStore[], id: string | undefined): readonly NearStore[] {
  const head = stores.find((store) => store.id === id);
  return !head || head === stores[0] ? stores : [head, ...stores.filter((store) => store !== head)];
}

/** The same with the others by their distance. */
export const headedByNearest = (stores: readonly NearStore[], id: string | undefined): readonly NearStore[] =>
  headedBy([...stores].sort(byDistance), id);

/** Those with a place on the map; without a position they stay in the platform's order. */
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
  /** Where the member is checked in. */
  checkedInId: string | undefined;
}

/** What the member looks at stays at the top; before the first choice that is where they are checked in. */
export function arrangeNearestStores(before: NearestStores, found: Found): NearestStores {
  const stores = withDistances(found.stores, found.position);
  if (before.selectedId) return { ...before, stores: headedBy(stores, before.stores[0]?.id) };
  const arranged = headedBy(stores, found.checkedInId);
  return { stores: arranged, selectedId: arranged[0]?.id };
}
