import { useMemo } from 'react';

import { accountOfRetailer } from '#/action/required';
import { TakeOutScheduleHelper } from '#/action/stores/TakeOutScheduleHelper';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { StoreRecord } from '#/database/records/store';
import { R } from '#/resource/registry';
import { markerSelector } from '#/store/selectors/storeSelectors';
import { mapStores, shoppingStoreEnableTakeout } from '#/store/selectors/StoreUtils';

/** The stores with a place on the map; for members who want to order, only those that can be ordered from. */
export function useMapStores(forOrders: boolean) {
  const stores = useAppSelector(({ store }) => store.stores);
  // Another record every few seconds, of no interest to other maps.
  const accounts = useAppSelector(({ user }) => (forOrders ? user.accounts : undefined));
  const guestAccountId = useAppSelector(({ user }) => user.accessOnlineShopInfo.accountId);
  return useMemo(() => {
    const canOrder = (store: StoreRecord) => {
      const accountId = accountOfRetailer(accounts, store.retailerId)?.id ?? guestAccountId;
      return Boolean(store.takeoutUrl) || TakeOutScheduleHelper.checkEnableTakeOutSetting(store, accountId);
    };
    const mapped = mapStores(stores);
    return markerSelector(forOrders ? mapped.filter(canOrder) : mapped);
  }, [stores, forOrders, accounts, guestAccountId]);
}

/** A store with nothing but a page of its own always takes orders. */
export const takesOrdersNow = (store: StoreRecord): boolean =>
  !R.Constants.takeOutWithSearchMapStore ||
  Boolean(store.receiving) ||
  (!shoppingStoreEnableTakeout(store) && Boolean(store.takeoutUrl));
