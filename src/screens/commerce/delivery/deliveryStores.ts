import type { DeliveryArea } from '#/core/api/types/shopping';
import type { StoreRecord } from '#/database/records/store';
import { shoppingStoreEnableDelivery } from '#/store/selectors/StoreUtils';

/** A store that delivers to the chosen address. */
export interface DeliveryStore {
  area: DeliveryArea;
  store: StoreRecord;
  /** True: members order in the app. False: on the store's own web site. */
  isInApp: boolean;
}

/** The stores that take orders now, and those with a web site of their own. They keep the platform's order. */
export function deliveryStores(areas: readonly DeliveryArea[], stores: readonly StoreRecord[]): DeliveryStore[] {
  return areas.flatMap((area) => {
    const store = stores.find(({ id }) => id === area.storeId);
    if (!store) return [];
    const isInApp = shoppingStoreEnableDelivery(store);
    return (isInApp ? store.receiving : store.deliveryUrl) ? { area, store, isInApp } : [];
  });
}
