import type { FeatureRoutes } from '#/app/gate/feature';

export const homeRoutes: FeatureRoutes = {};
