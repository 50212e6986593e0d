import type { FeatureRoutes } from '#/app/gate/feature';

export const couponRoutes: FeatureRoutes = {
  pages: { CouponScreen: {}, HumanCodeCouponView: {}, LotteryScreen: {}, UseCouponMultipleFlow: {} },
  wholeTabs: ['COUPON'],
};
