/*
 * Forwards to the controller's `catchUp` without naming a use, and to `lastUseOf`, ignoring the
 * first argument.
 */
import { lastUseOf } from '#/action/coupons/uses';
import type { CouponInfo } from '#/database/records/coupon';

import type { CouponController } from './CouponController';

/* Old names for `useCouponNews.ts`. */
export const catchUp = (controller: CouponController) => controller.catchUp();
export const recordSince = (_before: object, use: CouponInfo) => lastUseOf(use);
