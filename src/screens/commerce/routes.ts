import type { FeatureRoutes } from '#/app/gate/feature';

export const commerceRoutes: FeatureRoutes = {};
