import type { CouponUsageDetails } from '#/core/api/types/coupon';

/** 'none': there was nothing to draw for, and the coupon can be played again. */
export type DrawOutcome = 'won' | 'lost' | 'none';

/** Platforms that know lost draws say so in words; a plain false is no draw at all. */
export function drawOutcome({ win }: CouponUsageDetails, canBeLost: boolean): DrawOutcome {
  if (!win) return 'none';
  return !canBeLost || String(win) === 'true' ? 'won' : 'lost';
}
