import type { PlatformStore } from '#/core/api/types/store';

/** The store as the list knows it now. One that has left the list is shown as it came; without one, the first. */
export function shownStore(
  stores: readonly PlatformStore[],
  item: PlatformStore | undefined,
): PlatformStore | undefined {
  return item ? (stores.find(({ id }) => id === item.id) ?? item) : stores[0];
}
