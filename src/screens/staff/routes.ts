import type { FeatureRoutes } from '#/app/gate/feature';

export const staffRoutes: FeatureRoutes = {};
