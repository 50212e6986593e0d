import { type OpenBooking, openBookings } from '#/core/openBookings';

/** A use that was asked for and whose outcome is not known yet. */
export interface OpenUse extends OpenBooking {
  couponId: string;
  accountId: string;
  /** The coupon's last use before this one; empty for none. */
  lastUse: string;
}

export const openUses = openBookings<OpenUse>('OpenCouponUses');
