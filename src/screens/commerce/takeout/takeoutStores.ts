import { TakeOutScheduleHelper } from '#/action/stores/TakeOutScheduleHelper';
import type { StoreShoppingSettings } from '#/core/api/types/shopping';
import type { StoreRecord, TakeoutSchedule } from '#/database/records/store';
import { R } from '#/resource/registry';

interface Shopping {
  shoppingStoreSettings: readonly StoreShoppingSettings[];
  takeoutSchedules: readonly TakeoutSchedule[];
}

/** The stores that hand out orders of this type, those where the member ordered last first. */
export function takeoutStores(stores: readonly StoreRecord[], shopping: Shopping, shoppingType: string): StoreRecord[] {
  const { shoppingStoreSettings: settings, takeoutSchedules: schedules } = shopping;
  const { getStatusTakeOutScheduleStore, getListStoreWithTakeoutSchedule, mapListStoresFromListSchedules } =
    TakeOutScheduleHelper;
  const offered = R.Constants.enableTakeOutByStore
    ? getListStoreWithTakeoutSchedule(stores, getStatusTakeOutScheduleStore(settings, schedules, shoppingType))
    : [...stores];
  return mapListStoresFromListSchedules(offered, schedules, shoppingType);
}
