import {
  CommonActions,
  createNavigationContainerRef,
  DrawerActions,
  StackActions,
  TabActions,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native';

import type { TabPositions } from '#/resource/enums';

import type { RouteName, Routes, RoutesWithoutParameters } from './routes';

type Snapshot = NavigationState | PartialState<NavigationState>;
type Parameters<Name extends RouteName> = Name extends RoutesWithoutParameters
  ? [parameters?: Routes[Name]]
  : [parameters: Routes[Name]];
export type RouteRecord = { [Name in RouteName]: { name: Name; params?: Routes[Name] } }[RouteName];

/** The app's one navigation container; empty until the root has mounted it. */
export const navigationRef = createNavigationContainerRef<Routes>();

/** True from the container's ready event on. */
const isReadyRef = { current: false };

let savedState: Snapshot | undefined;

function focusedRoute(state: Snapshot | undefined) {
  return state?.index === undefined ? undefined : state.routes[state.index];
}

/** Runs the step at once; before the container exists there is nothing to act on. */
function ready(step: () => void): void {
  if (navigationRef.isReady()) step();
}

function hasDrawer(state: Snapshot | undefined): boolean {
  if (!state) return false;
  return state.type === 'drawer' || state.routes.some((route) => hasDrawer(route.state));
}

export const NavigationService = {
  navigationRef,
  isReadyRef,
  ready,

  /** Opens the route, or returns to it when its screen is already open below. */
  navigate<Name extends RouteName>(name: Name, ...[parameters]: Parameters<Name>): void {
    ready(() => navigationRef.dispatch(CommonActions.navigate(name, parameters, { pop: true })));
  },

  /** A new screen on top, also when one of that name is already open. */
  push<Name extends RouteName>(name: Name, ...[parameters]: Parameters<Name>): void {
    ready(() => navigationRef.dispatch(StackActions.push(name, parameters)));
  },

  /** Takes no notice of arguments, so that buttons can have it as their handler. */
  goBack(): void {
    ready(() => {
      if (navigationRef.canGoBack()) navigationRef.dispatch(CommonActions.goBack());
    });
  },

  popToTop(): void {
    ready(() => navigationRef.dispatch(StackActions.popToTop()));
  },

  /**
   * Puts the routes on top of the focused navigator and focuses the last. Routes of the same names are
   * taken out first, all others stay beneath: this is not the kit's reset, which would drop them.
   */
  reset(routes: RouteRecord[]): void {
    ready(() =>
      navigationRef.dispatch((state) => {
        const names = new Set<string>(routes.map((route) => route.name));
        const merged = [...state.routes.filter((route) => !names.has(route.name)), ...routes];
        // The kit gives the new routes their keys.
        return CommonActions.reset({ ...state, routes: merged, index: merged.length - 1 } as NavigationState);
      }),
    );
  },

  switchTab(name: keyof TabPositions, parameters?: object): void {
    ready(() => navigationRef.dispatch(TabActions.jumpTo(name, parameters)));
  },

  toggleDrawer(): void {
    ready(() => {
      if (hasDrawer(navigationRef.getRootState())) navigationRef.dispatch(DrawerActions.toggleDrawer());
    });
  },

  saveNavigationState(state: Snapshot): void {
    savedState = state;
  },

  /** State of the outermost tab navigator among the focused ones. */
  getCurrentTabState(): Snapshot | undefined {
    let state = savedState;
    while (state && state.type !== 'tab') state = focusedRoute(state)?.state;
    return state;
  },

  /** Names of the focused routes, outermost first. */
  getArrayCurrentRouteState(): string[] {
    const names: string[] = [];
    for (let route = focusedRoute(savedState); route; route = focusedRoute(route.state)) names.push(route.name);
    return names;
  },
};
