import type { FeatureRoutes } from '#/app/gate/feature';

export const developerRoutes: FeatureRoutes = { pages: { DeveloperMode: {}, DeveloperViewLog: {} } };
