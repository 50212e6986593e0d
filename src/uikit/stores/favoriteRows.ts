import type { FavoriteStore } from '#/database/records/store';

/** A favourite with what only the store list tells. */
export interface ListedFavorite extends FavoriteStore {
  receiving?: boolean;
  systemSettingEnableTakeout?: boolean;
}

export interface FavoriteRow<Store> {
  store: Store;
  outOfService: boolean;
}

/** Who looks for a store to order from sees only those that can be ordered from, and which of them is closed. */
export function favoriteRows<Store extends ListedFavorite>(
  stores: readonly Store[],
  forOrders: boolean,
): FavoriteRow<Store>[] {
  if (!forOrders) return stores.map((store) => ({ store, outOfService: false }));
  return stores
    .filter(({ systemSettingEnableTakeout, takeoutUrl }) => systemSettingEnableTakeout || takeoutUrl)
    .map((store) => ({ store, outOfService: Boolean(store.systemSettingEnableTakeout) && !store.receiving }));
}
