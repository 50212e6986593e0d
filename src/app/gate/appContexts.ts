import type { StackNavigationProp } from '@react-navigation/stack';
import { createContext } from 'react';

import type { Routes } from '#/core/navigation/routes';
import type { CouponInfo } from '#/database/records/coupon';

/*
 * What the first screen of a flow hands to the screens of its stack. Its owner changes some of these records in place,
 * and so do the screens: they are no state to be drawn from.
 */

/** A tip to a friend. The scan screen takes from here what its route does not say. */
export interface TipFlow extends NonNullable<Routes['ScanQR']> {
  /** Of the page that holds the flow. */
  rootNavigation: StackNavigationProp<Routes, 'TipFlow'>;
  showSearchIdButton: boolean;
}
export const TipContext = createContext<TipFlow | undefined>(undefined);

/** Several uses of a coupon at once. */
export interface CouponMultipleUsage {
  coupon: CouponInfo;
  quantity: number;
  redeemCoupon: () => void;
  /** Set by the scan of a store's code. */
  storeId?: string;
}
export const CouponMultipleUsageContext = createContext<CouponMultipleUsage | undefined>(undefined);

/**
 * Counts the presses on segments of the stores tab. The segment in front goes back to its first page at each, also when
 * it was in front before.
 */
export const SegmentContext = createContext(0);
