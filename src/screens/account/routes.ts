import type { FeatureRoutes } from '#/app/gate/feature';

export const accountRoutes: FeatureRoutes = { pages: { Login: {}, Register: {} } };
