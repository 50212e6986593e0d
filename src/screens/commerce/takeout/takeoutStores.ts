/*
 * Derives the rows of the takeout list in two steps: it first picks the stores, then arranges them
 * by the schedules.
 */
import { TakeOutScheduleHelper } from '#/action/stores/TakeOutScheduleHelper';
import type { StoreShoppingSettings } from '#/core/api/types/shopping';
import type { StoreRecord, TakeoutSchedule } from '#/database/records/store';
import { R } from '#/resource/registry';

interface Shopping {
  shoppingStoreSettings: readonly StoreShoppingSettings[];
  takeoutSchedules: readonly TakeoutSchedule[];
}

/** The stores that offer takeout of this type. Those of the member's last orders come first. */
export function takeoutStores(stores: readonly StoreRecord[], shopping: Shopping, shoppingType: string): StoreRecord[] {
  const { shoppingStoreSettings: settings, takeoutSchedules: schedules } = shopping;
  // Taken out of their object, these functions are called without it and must not rely on `this`.
  const { getStatusTakeOutScheduleStore, getListStoreWithTakeoutSchedule, mapListStoresFromListSchedules } =
    TakeOutScheduleHelper;
  // With the constant off, no store is dropped. The copy protects the caller's array if the next
  // step changes its input in place.
  const offered = R.Constants.enableTakeOutByStore
    ? getListStoreWithTakeoutSchedule(stores, getStatusTakeOutScheduleStore(settings, schedules, shoppingType))
    : [...stores];
  return mapListStoresFromListSchedules(offered, schedules, shoppingType);
}
