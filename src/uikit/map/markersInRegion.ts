import { locationOf, type PlacedStore } from '#/core/utils/place';
import type { MapRegion } from '#/platform/map.types';

/** Number of cells along each side of the region. */
const CELLS = 4;
/** A cell gets new markers until it has this many. */
const ENOUGH_IN_CELL = 5;

/** The way to the east in degrees. It is negative if the way to the west is shorter. */
const eastward = (from: number, to: number): number => ((((to - from + 180) % 360) + 360) % 360) - 180;

/** Number of the store's cell, counted from the north-west. Undefined for a store outside the region. */
function cellOf(store: PlacedStore, region: MapRegion): number | undefined {
  const place = locationOf(store);
  if (!place) return undefined;
  const column = Math.floor((eastward(region.longitude, place.longitude) / region.longitudeDelta + 0.5) * CELLS);
  const row = Math.floor((0.5 - (place.latitude - region.latitude) / region.latitudeDelta) * CELLS);
  const isInside = column >= 0 && column < CELLS && row >= 0 && row < CELLS;
  return isInside ? row * CELLS + column : undefined;
}

/**
 * The stores to draw, limited so that their markers do not cover the map. Drawn stores that are still in the region
 * stay, and each cell is filled up with others.
 */
export function markersInRegion<Store extends PlacedStore & { id: string }>(
  stores: readonly Store[],
  drawn: readonly Store[],
  region: MapRegion,
): Store[] {
  const drawnIds = new Set(drawn.map(({ id }) => id));
  const cells = Array.from({ length: CELLS * CELLS }, () => ({ kept: [] as Store[], added: [] as Store[] }));
  for (const store of stores) {
    const cell = cells[cellOf(store, region) ?? -1];
    if (drawnIds.has(store.id)) cell?.kept.push(store);
    else cell?.added.push(store);
  }
  return cells.flatMap(({ kept, added }) => [...kept, ...added.slice(0, Math.max(0, ENOUGH_IN_CELL - kept.length))]);
}
