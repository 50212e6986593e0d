import type { StoreRecord } from '#/database/records/store';
import { R } from '#/resource/registry';

/** The last visited store comes first. In some editions, stores that deliver come next. */
export function orderStores(stores: readonly StoreRecord[], lastCheckedInStoreId: string | undefined): StoreRecord[] {
  const rank = ({ id, deliveryUrl }: StoreRecord): number => {
    if (lastCheckedInStoreId && id === lastCheckedInStoreId) return 0;
    return R.Constants.prioritizeDeliveryStores && !deliveryUrl ? 2 : 1;
  };
  return [...stores].sort((a, b) => rank(a) - rank(b));
}
