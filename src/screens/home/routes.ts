/*
 * Declares which routes the home adds to the HOME and CMS tabs. The HOME pages depend on the
 * edition's layout, while `Campaigns` has no such condition.
 */
import { all, type FeatureRoutes } from '#/app/gate/feature';
import type { RouteName } from '#/core/navigation/routes';
import { R } from '#/resource/registry';

import { MainHomeView } from './MainHomeView';

/**
 * Merges these names into the shared route types; undefined means that a route takes no
 * parameters.
 */
declare module '#/core/navigation/routes' {
  interface RouteParameters {
    MainHome: undefined;
    CheckIn: undefined;
    Campaigns: undefined;
  }
}

/** Each edition chooses the pages of its home tab. */
const chosen = (name: RouteName) => ({
  // A function, so the layout is read when someone asks, not while this module loads.
  isOffered: () => (R.Layout.mainHomeRouteConfig as readonly RouteName[]).includes(name),
});

export const homeRoutes: FeatureRoutes = {
  tabs: {
    HOME: {
      MainHome: { ...chosen('MainHome'), screen: MainHomeView, passes: all },
      CheckIn: { ...chosen('CheckIn'), passes: all },
      StoresView: { ...chosen('StoresView'), passes: all },
      TakeOut: chosen('TakeOut'),
      OnlineShoppingScreen: chosen('OnlineShoppingScreen'),
      MemberCard: { ...chosen('MemberCard'), passes: all },
      WebPage: chosen('WebPage'),
    },
    CMS: { Campaigns: { passes: all } },
  },
};
