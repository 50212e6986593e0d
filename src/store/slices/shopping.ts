/*
 * Holds the shopping settings of the stores and their takeout schedules. The two full fetches each
 * replace one list and leave the other alone. Sign-out keeps both lists but strips the member's
 * order dates from the schedules, while a change of app empties both.
 */
import type { StoreShoppingSettings } from '#/core/api/types/shopping';
import type { TakeoutSchedule } from '#/database/records/store';

import { createSlice } from './slice';

export interface ShoppingState {
  shoppingStoreSettings: StoreShoppingSettings[];
  takeoutSchedules: TakeoutSchedule[];
}

const defaults: ShoppingState = { shoppingStoreSettings: [], takeoutSchedules: [] };

/** The schedules are the same for everybody, but the last order dates in them belong to the member. */
const withoutOrders = (schedule: TakeoutSchedule): TakeoutSchedule => ({
  ...schedule,
  data: schedule.data.map(({ lastOrderDate, ...entry }) => entry),
});

export const shopping = createSlice(() => defaults, {
  FETCH_SHOPPING_STORE_SETTINGS: (state, { shoppingStoreSettings }) => ({ ...state, shoppingStoreSettings }),
  FETCH_SHOPPING_STORE_TAKEOUT_SCHEDULE: (state, { takeoutSchedules }) => ({ ...state, takeoutSchedules }),
  // A list that the data carries replaces the stored one whole; a list that it lacks stays.
  FETCH_PARTIAL_SHOPPING_STORE: (state, data) => ({ ...state, ...data }),
  LOGGED_OUT: (state) => ({ ...state, takeoutSchedules: state.takeoutSchedules.map(withoutOrders) }),
  CHANGE_APP: () => defaults,
});
