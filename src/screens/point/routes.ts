import type { FeatureRoutes } from '#/app/gate/feature';

export const pointRoutes: FeatureRoutes = {};
