import type { StackNavigationProp } from '@react-navigation/stack';
import { createContext } from 'react';

import type { Routes } from '#/core/navigation/routes';
import type { CouponInfo } from '#/database/records/coupon';

/*
 * What the first screen of a flow shares with the other screens of the flow. Some of these records are changed in
 * place, so do not render from them.
 */

/** A tip to a friend. The scan screen uses these values for parameters that its route lacks. */
export interface TipFlow extends NonNullable<Routes['ScanQR']> {
  /** The navigation of the page that contains the flow. */
  rootNavigation: StackNavigationProp<Routes, 'TipFlow'>;
  showSearchIdButton: boolean;
}
export const TipContext = createContext<TipFlow | undefined>(undefined);

/** For using a coupon several times at once. */
export interface CouponMultipleUsage {
  coupon: CouponInfo;
  quantity: number;
  redeemCoupon: () => void;
  /** Set when the member scans a store's code. */
  storeId?: string;
}
export const CouponMultipleUsageContext = createContext<CouponMultipleUsage | undefined>(undefined);

/**
 * Counts the presses on segments of the stores tab. At each press, the segment in front goes back to its first page.
 */
export const SegmentContext = createContext(0);
