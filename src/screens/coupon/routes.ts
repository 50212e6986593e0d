import type { FeatureRoutes } from '#/app/gate/feature';

export const couponRoutes: FeatureRoutes = {};
