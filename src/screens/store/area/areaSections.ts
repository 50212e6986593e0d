import { TakeOutScheduleHelper } from '#/action/stores/TakeOutScheduleHelper';
import type { PlatformStore } from '#/core/api/types/store';
import type { AreaRecord } from '#/database/records/store';
import { groupStoresByArea } from '#/store/selectors/StoreUtils';

export interface AreaRow<Store = PlatformStore> {
  id: string;
  name?: string;
  /** The stores of the area that the member can choose from. */
  stores: Store[];
  isEnabled: boolean;
}

export interface AreaSection<Store = PlatformStore> {
  key: string;
  name?: string;
  rows: AreaRow<Store>[];
}

interface OrderFacts<Store> {
  /** The member's account with the store's retailer. */
  accountIdOf: (store: Store) => string;
  /** Lists stores that take no orders now too. The page marks them. */
  checkOutOfService: boolean;
}

/** The areas with their stores. With `orders`, an area can be chosen only if one of its stores takes orders. */
export function areaSections<Store extends PlatformStore>(
  areas: readonly AreaRecord[],
  stores: readonly Store[],
  orders?: OrderFacts<Store>,
): AreaSection<Store>[] {
  const byArea = groupStoresByArea(stores);
  const ordersInApp = (store: Store) =>
    TakeOutScheduleHelper.checkEnableTakeOutSetting(store, orders?.accountIdOf(store));
  const rowOf = ({ id, name }: AreaRecord['data'][number]): AreaRow<Store> => {
    const inArea = byArea.get(id)?.stores ?? [];
    if (!orders) return { id, name, stores: inArea, isEnabled: inArea.length > 0 };
    if (orders.checkOutOfService) return { id, name, stores: inArea, isEnabled: inArea.some(ordersInApp) };
    const open = inArea.filter((store) => ordersInApp(store) || store.takeoutUrl);
    return { id, name, stores: open, isEnabled: open.length > 0 };
  };
  return areas.map(({ id, name, data }) => ({ key: id, name, rows: data.map(rowOf) }));
}
