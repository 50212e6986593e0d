import type { CouponController } from './CouponController';

/* Old names for `useCouponNews.ts`. */
export type Desk = CouponController;
export const topPage = (controller: CouponController) => controller.topPage();
