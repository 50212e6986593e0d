import type { DeliveryArea } from '#/core/api/types/shopping';
import type { StoreRecord } from '#/database/records/store';
import { shoppingStoreEnableDelivery } from '#/store/selectors/StoreUtils';

/** A store that delivers to the chosen address. */
export interface DeliveryStore {
  area: DeliveryArea;
  store: StoreRecord;
  /** Members order in the app, not on a page of the store's own. */
  isInApp: boolean;
}

/** In the platform's order: those that take orders now, and those with a page of their own. */
export function deliveryStores(areas: readonly DeliveryArea[], stores: readonly StoreRecord[]): DeliveryStore[] {
  return areas.flatMap((area) => {
    const store = stores.find(({ id }) => id === area.storeId);
    if (!store) return [];
    const isInApp = shoppingStoreEnableDelivery(store);
    return (isInApp ? store.receiving : store.deliveryUrl) ? { area, store, isInApp } : [];
  });
}
