import type { FeatureRoutes } from '#/app/gate/feature';
import type { Environment } from '#/resource/environment';

declare module '#/core/navigation/routes' {
  interface RouteParameters {
    DeveloperMode: undefined;
    DeveloperViewLog: { name?: string } | undefined;
    ReportScreen: undefined;
    App: undefined;
    View: undefined;
    Edit: { title?: string } | undefined;
    EnvironmentDetail: { title?: string; item?: Environment } | undefined;
  }
}

export const developerRoutes: FeatureRoutes = { pages: { DeveloperMode: {}, DeveloperViewLog: {} } };
