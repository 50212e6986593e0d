/*
 * Types the developer routes as taking no parameters, and lists the feature's pages with empty
 * settings.
 */
import type { FeatureRoutes } from '#/app/gate/feature';

declare module '#/core/navigation/routes' {
  interface RouteParameters {
    DeveloperMode: undefined;
    DeveloperViewLog: undefined;
    ReportScreen: undefined;
  }
}

export const developerRoutes: FeatureRoutes = { pages: { DeveloperMode: {}, DeveloperViewLog: {} } };
