import { useMemo } from 'react';

import { TakeOutScheduleHelper } from '#/action/stores/TakeOutScheduleHelper';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { StoreRecord } from '#/database/records/store';
import { R } from '#/resource/registry';
import { accountOfRetailer } from '#/store/selectors/membership';
import { markerSelector } from '#/store/selectors/storeSelectors';
import { mapStores, shoppingStoreEnableTakeout } from '#/store/selectors/StoreUtils';

/** The stores that have a position. With `forOrders`, only those that take orders. */
export function useMapStores(forOrders: boolean) {
  const stores = useAppSelector(({ store }) => store.stores);
  // Other maps do not read it, because the session poll replaces it every few seconds.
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

/** A store that takes orders only on its own web page always takes them. */
export const takesOrdersNow = (store: StoreRecord): boolean =>
  !R.Constants.takeOutWithSearchMapStore ||
  Boolean(store.receiving) ||
  (!shoppingStoreEnableTakeout(store) && Boolean(store.takeoutUrl));
