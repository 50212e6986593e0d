import type { CouponUsageDetails } from '#/core/api/types/coupon';

/** 'none': there was no draw, and the member can play again. */
export type DrawOutcome = 'won' | 'lost' | 'none';

/** Platforms on which draws can be lost send `win` as a text. A boolean false means that there was no draw. */
export function drawOutcome({ win }: CouponUsageDetails, canBeLost: boolean): DrawOutcome {
  if (!win) return 'none';
  return !canBeLost || String(win) === 'true' ? 'won' : 'lost';
}
