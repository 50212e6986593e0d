import type { FavoriteStore } from '#/database/records/store';

/** A favourite store, with fields that only the store list has. */
export interface ListedFavorite extends FavoriteStore {
  receiving?: boolean;
  systemSettingEnableTakeout?: boolean;
}

export interface FavoriteRow<Store> {
  store: Store;
  outOfService: boolean;
}

/** The rows of the list. With `forOrders`, they are only the stores that take orders, and closed ones are marked. */
export function favoriteRows<Store extends ListedFavorite>(
  stores: readonly Store[],
  forOrders: boolean,
): FavoriteRow<Store>[] {
  if (!forOrders) return stores.map((store) => ({ store, outOfService: false }));
  return stores
    .filter(({ systemSettingEnableTakeout, takeoutUrl }) => systemSettingEnableTakeout || takeoutUrl)
    .map((store) => ({ store, outOfService: Boolean(store.systemSettingEnableTakeout) && !store.receiving }));
}
