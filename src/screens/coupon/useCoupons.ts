import { createContext, useContext, useSyncExternalStore } from 'react';

import type { CouponInfo } from '#/database/records/coupon';

import type { CouponController, CouponView } from './CouponController';

/** What all screens of a coupon stack share. */
export interface Coupons {
  controller: CouponController;
  /** The coupons that the member can use. */
  data: CouponInfo[];
  /** Used and expired coupons. */
  history: CouponInfo[];
}

export const CouponsContext = createContext<Coupons | undefined>(undefined);

/** For screens and controls inside a coupon stack. */
export function useCoupons(): Coupons {
  const coupons = useContext(CouponsContext);
  if (!coupons) throw new Error('Outside the coupon stack');
  return coupons;
}

/** Selects a value from the controller's view. Only a change of that value renders the caller again. */
export function useCouponView<Value>(select: (view: CouponView) => Value): Value {
  const { controller } = useCoupons();
  return useSyncExternalStore(controller.subscribe, () => select(controller.view));
}
