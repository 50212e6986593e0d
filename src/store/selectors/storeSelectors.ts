/*
 * Derives the lists of stores for the map, the member cards and the favourites. The first
 * functions of each selector pick the inputs, and the last one combines them. The store list is
 * the authority: an id from the subscriptions or favourites that it does not contain yields
 * nothing.
 */
import { validateStoreLocation } from '#/core/utils/place';
import type { FavoriteStore, StoreRecord } from '#/database/records/store';

import type { StoreState } from '../slices/store';
import type { SubscriptionState } from '../slices/subscription';
import type { UserState } from '../slices/user';
import { createSelector } from './createSelector';
import { parseStoresToData } from './parseStoresToData';
import { shoppingStoreEnableDelivery, shoppingStoreEnableTakeout } from './StoreUtils';

interface StoresHeld {
  store: Pick<StoreState, 'stores'>;
}
const storesSelector = ({ store }: StoresHeld) => store.stores;

/** The stores with a valid location. Two at the same place follow each other, marked left and right. */
export const markerSelector = createSelector(
  [(stores: StoreRecord[]) => stores.filter(validateStoreLocation)],
  (stores) => parseStoresToData(stores).flatMap(({ data }) => data),
);

/** The stores where member cards can be used. */
export const listStoreEnableSelector = createSelector(
  [
    storesSelector,
    ({ subscription }: { subscription: Pick<SubscriptionState, 'listStoreSubscriptionEnable'> }) =>
      subscription.listStoreSubscriptionEnable,
  ],
  (stores, enabled) => {
    // Filtering the stores, not the ids, keeps the order of the store list: enabled ids 2, 1 give
    // stores 1, 2.
    const ids = new Set(enabled);
    return stores.filter(({ id }) => ids.has(id));
  },
);

/** A favourite with the values that are up to date only in the store list. */
export interface FavoriteStoreInfo extends FavoriteStore {
  receiving: boolean;
  systemSettingEnableTakeout: boolean;
  systemSettingEnableDelivery: boolean;
}

export const listFavoriteStoreSelector = createSelector(
  [storesSelector, ({ user }: { user: Pick<UserState, 'favoriteStores'> }) => user.favoriteStores],
  (stores, favorites): FavoriteStoreInfo[] => {
    const byId = new Map(stores.map((store) => [store.id, store]));
    // The result follows the order of the favourites. An empty array drops a favourite whose store
    // is missing.
    return favorites.flatMap((favorite) => {
      const store = byId.get(favorite.id);
      if (!store) return [];
      // The spread must come first, so that the store's links replace the saved ones, even when
      // the store has none.
      return {
        ...favorite,
        receiving: store.receiving ?? false,
        systemSettingEnableTakeout: shoppingStoreEnableTakeout(store),
        systemSettingEnableDelivery: shoppingStoreEnableDelivery(store),
        takeoutUrl: store.takeoutUrl,
        deliveryUrl: store.deliveryUrl,
      };
    });
  },
);
