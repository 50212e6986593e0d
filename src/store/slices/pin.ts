import type { Customer } from '#/core/api/types/session';

import { createSlice } from './slice';

export interface PinState {
  /** The number that the member shows at the till. */
  currentPIN?: string;
  /** Seconds. */
  maxLifeCycle: number;
  /** Milliseconds since 1970, like `expiredTime`. */
  createdTime: number;
  expiredTime: number;
  /** A store has checked the member in with this PIN. The fields below say which store. */
  isChecked: boolean;
  storeId?: string;
  retailerId?: string;
  retailerName?: string;
  customer?: Customer;
}

const DEFAULT_LIFETIME = 30;

const defaults: PinState = { maxLifeCycle: 0, createdTime: 0, expiredTime: 0, isChecked: false };

export const pin = createSlice(() => defaults, {
  PIN_GENERATED(_state, { currentPIN, maxLifeCycle, expiredTime, createdTime }) {
    const lifetime = maxLifeCycle || DEFAULT_LIFETIME;
    return {
      ...defaults,
      currentPIN,
      maxLifeCycle: lifetime,
      // Without an expiry time, the PIN counts as expired: the lifetime, read as a time, is just after 1970.
      expiredTime: expiredTime || lifetime,
      createdTime: createdTime || 0,
    };
  },
  PIN_CHECKED(state, { isChecked = false, isUnknownPin, storeId, retailerId, retailerName, customer }) {
    if (!isChecked && !isUnknownPin) return state.isChecked ? { ...state, isChecked } : state;
    return { ...defaults, isChecked, storeId, retailerId, retailerName, customer };
  },
  LOGGED_OUT: () => defaults,
  CHANGE_APP: () => defaults,
});
